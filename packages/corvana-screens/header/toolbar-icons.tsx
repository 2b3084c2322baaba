/*
 * Chooses the icon blocks for a page's header and draws them in a row. The hook keeps the choice
 * in state, so a caller can replace it until the page or its id changes.
 */
import {useLayoutEffect, useState} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {corvana} from '#/corvana-core/registry/corvana';
import type {Block, InAppPageDefinition, OnAction} from '#/corvana-core/types';
import {StyleSheet, View} from '#/platform/views';
import {BlockItem} from '../blocks/block-item';

/**
 * One shared array, so that choosing nothing twice yields the same state and no further render.
 */
const NONE: Block[] = [];

/** Icons registered for a page come before its own, and these before the ones for all pages. */
function iconsOf(inAppPage: InAppPageDefinition | false | undefined, pageId: string): Block[] {
  const page = inAppPage || undefined;
  if (page?.attributes?.showToolbarIcons === false) return NONE;
  if (applyFilters<string[]>('corvana-hide-toolbar-icons-on-pages', []).includes(pageId)) return NONE;
  const registered = corvana.toolBarIcons.getToolbarIcons();
  // A page's own entry ends the search even when it holds no icons. Checking own keys keeps an id
  // like 'constructor' from matching something inherited.
  if (Object.hasOwn(registered, pageId)) return registered[pageId]?.icons ?? NONE;
  if (Array.isArray(page?.toolBarItems) && page.toolBarItems.length) return page.toolBarItems;
  return registered['*']?.icons ?? NONE;
}

/** The icon blocks at the end of a page's header. */
export function useToolBarIcons({
  inAppPage,
  pageId,
}: {
  inAppPage?: InAppPageDefinition | false;
  pageId: string;
}): [icons: Block[], setIcons: (icons: Block[]) => void] {
  const [icons, setIcons] = useState(() => iconsOf(inAppPage, pageId));
  // The first run sets the array chosen at the start again, which React ignores if it is the same
  // one.
  useLayoutEffect(() => setIcons(iconsOf(inAppPage, pageId)), [inAppPage, pageId]);
  return [icons, setIcons];
}

export function ToolbarIcons({handleAction, blocks}: {handleAction: OnAction; blocks: Block[]}) {
  return (
    <View style={styles.row}>
      {blocks.map((block, position) => (
        <BlockItem key={position} block={block} onAction={handleAction} skipPageState />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({row: {flexDirection: 'row', alignItems: 'center', marginEnd: 8}});
