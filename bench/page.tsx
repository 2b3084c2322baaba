/*
 * Builds what the benches of the cart line and the product list share: registered views, product
 * data, and a page of blocks inside the providers. Views have to be registered before a Page with
 * their blocks is drawn. A product's number runs through its ids, handle and title, and the list's
 * bench finds its first and last tile by the handle.
 */
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {AppStateProvider, createAppStateStore} from '#/corvana-core/state/app-state';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {Block, BlockType} from '#/corvana-core/types';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {QueryClientProvider, queryClient} from '#/platform/query';

export function registerViews(views: Record<string, BlockType['View']>): void {
  registerBlockTypes(Object.entries(views).map(([name, View]) => ({name, View})));
  // Comes after the registration, so that the new types are there to be synced.
  syncBlockStore();
}

/**
 * A product's one variant shares its number: product 7 has ProductVariant/7, at 300 instead of
 * 400.
 */
const variant = (number: number) => ({
  id: `gid://shopify/ProductVariant/${number}`,
  title: 'Default Title',
  availableForSale: true,
  selectedOptions: [{name: 'Title', value: 'Default Title'}],
  price: {amount: '300.0', currencyCode: 'INR'},
  compareAtPrice: {amount: '400.0', currencyCode: 'INR'},
});

/** A product as the store's lists bring it. */
export const product = (number: number) => ({
  node: {
    id: `gid://shopify/Product/${number}`,
    handle: `treats-${number}`,
    availableForSale: true,
    tags: [],
    options: [{name: 'Title', values: ['Default Title']}],
    variants: {edges: [{node: variant(number)}]},
    title: `Treats of kind ${number}`,
    images: {edges: [{node: {url: 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>', width: 400, height: 400}}]},
    priceRange: {minVariantPrice: {amount: '300.0', currencyCode: 'INR'}},
  },
});

/**
 * The containers fill the height they are given, so that a long list can scroll within the screen.
 */
const FILL = {flex: 1};

/** A screen with these blocks, without the app around it. */
export function Page({blocks}: {blocks: Block[]}) {
  const attributes = {rootContainerStyle: FILL, contentContainerStyle: FILL};
  return (
    <AppStateProvider createStore={createAppStateStore()}>
      <PageStateProvider createStore={createPageStateStore({pageId: 'bench'})}>
        <QueryClientProvider client={queryClient}>
          <BlocksView inAppPage={{attributes, blocks}} />
        </QueryClientProvider>
      </PageStateProvider>
    </AppStateProvider>
  );
}
