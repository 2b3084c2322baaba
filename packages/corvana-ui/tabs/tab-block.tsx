/*
 * Turns the inner blocks into tabs and lets TabView draw the page of each by its key. The index
 * lives here and is shared by the bar and the pages, so a press and a swipe go through the same
 * setter.
 */
import {memo, useMemo, useState} from 'react';
import type {Action, Block, BlockViewProps} from '#/corvana-core/types';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {recordOf, textOf} from '#/corvana-screens/core-blocks/attributes';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {useWindowSize} from '#/platform/device';
import {TabView} from '#/platform/tab-view';
import {TabBar, type TabBarAttributes, type TabBarLook} from './tab-bar';

/** Tabs over pages that can be swiped. Each inner block is a tab, with a `label` and the `pageId` of its page. */
export function TabBlock({
  attributes,
  innerBlocks,
  onAction,
  currentAction,
  look,
}: BlockViewProps<TabBarAttributes & {swipeEnabled?: unknown}> & {look?: TabBarLook}) {
  const {width} = useWindowSize();
  const [index, setIndex] = useState(0);
  const tabs = useMemo(
    () =>
      listedBlocks(innerBlocks).map((block) => ({
        key: String(block.attributes?.pageId),
        title: textOf(block.attributes?.label) ?? '',
        block,
      })),
    [innerBlocks],
  );
  if (!tabs.length) return null;
  // The list may shrink while a later tab is chosen: with index 4 and three tabs left, the last
  // one, 2, is taken.
  const chosen = Math.min(index, tabs.length - 1);
  const {swipeEnabled = true} = attributes;
  return (
    <TabView
      tabs={tabs}
      index={chosen}
      onIndex={setIndex}
      swipe={Boolean(swipeEnabled)}
      width={width}
      bar={<TabBar look={look} attributes={attributes} tabs={tabs} index={chosen} onIndex={setIndex} />}
      draw={(key) => (
        <TabContent block={tabs.find((tab) => tab.key === key)?.block} onAction={onAction} currentAction={currentAction} />
      )}
    />
  );
}

const TabContent = memo(function TabContent({
  block,
  onAction,
  currentAction,
}: Pick<BlockViewProps, 'onAction' | 'currentAction'> & {block?: Block}) {
  const {pageId, actionParams} = block?.attributes ?? {};
  // A new object is made only when pageId changes, so a redraw for another reason hands BlocksView
  // the same page.
  const page = useMemo(
    () => ({blocks: [{name: 'corvana/in-app-page', clientId: 'product-list', attributes: {pageId}, innerBlocks: []}]}),
    [pageId],
  );
  // The tab's own actionParams win over the action passed in from outside, which serves when they
  // give no record.
  return <BlocksView inAppPage={page} onAction={onAction} currentAction={recordOf<Action>(actionParams) ?? currentAction} />;
});
