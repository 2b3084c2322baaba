/*
 * Draws nothing of its own: it builds a block that carries the menu's data source and hands it to
 * BlockItem, which the page supplies along with BlocksView.
 */
import {useMemo} from 'react';
import type {Block, BlockViewProps} from '#/corvana-core/types';

const navigationMenu = {
  source: 'shopify',
  attributes: {mapping: {items: 'data'}, methodName: 'getNavigationMenu'},
  repeatable: 'Yes',
  repeatItem: 'DataSource',
};

/** The shop's navigation menu, drawn by whichever block the page names. */
export function CoreMenu(props: BlockViewProps<{menuBlock?: string}>) {
  const {attributes, innerBlocks, BlockItem, BlocksView, currentAction, onAction} = props;
  // An empty name falls back to the default as well.
  const name = attributes.menuBlock || 'corvana/core-drawer-menu';
  // Memoised so that the block stays the same object until its name or inner blocks change.
  // menuItems is a template text here, filled in with the items of the data source when the block
  // is drawn.
  const menu = useMemo(
    (): Block => ({
      name,
      innerBlocks,
      clientId: 'menu-item',
      isValid: true,
      attributes: {viewSingle: true, menuItems: '{{blockItem}}', dataSource: navigationMenu},
    }),
    [name, innerBlocks],
  );
  return <BlockItem block={menu} BlocksView={BlocksView} currentAction={currentAction} onAction={onAction} />;
}
