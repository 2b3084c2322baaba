/*
 * Draws two menu blocks against a small data source and checks that the menu appears once, drawn
 * by the block that the page names.
 */
import {screen} from '@testing-library/react';
import {beforeAll, expect, test} from 'vitest';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {asList} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {Text} from '#/platform/views';
import {block, drawPage} from '../test-page';

const MenuBlock = ({attributes}: BlockViewProps<{menuItems: {title: string}[]}>) => (
  <Text>
    {asList<{title: string}>(attributes.menuItems)
      .map(({title}) => title)
      .join()}
  </Text>
);

beforeAll(() => {
  class Menus {
    isAsync = true;
    /**
     * The method name and the `data` field match what the menu block asks for: it maps its items
     * from `data`, so the two records become the menu items.
     */
    getNavigationMenu() {
      return {data: [{title: 'Dogs'}, {title: 'Cats'}]};
    }
  }
  corvana.dataStore.registerDataSourceClass('Menus', Menus);
  corvana.dataSourceConfig.registerDataSource('shopify', {source: 'Menus', config: {}});
  registerBlockTypes([{name: 'test/menu', View: MenuBlock}]);
  syncBlockStore();
});

test('the named block draws the menu of the shop; without one there is no menu', async () => {
  const {container} = drawPage([block('core-menu'), block('core-menu', {menuBlock: 'test/menu'})]);
  // The data source is asynchronous, so the text is awaited before the container is compared. The
  // exact match shows that the first block, whose default name is not registered here, adds no
  // text.
  await screen.findByText('Dogs,Cats');
  expect(container.textContent).toBe('Dogs,Cats');
});
