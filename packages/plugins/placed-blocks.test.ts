import {beforeEach, expect, test, vi} from 'vitest';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {setSettings} from '#/corvana-core/settings/build-config';
import {parse} from '#/corvana-core/templates/parse';
import type {AnyRecord, Block} from '#/corvana-core/types';
import {t} from '#/platform/i18n';
import {blocksWithIds, edited, idsOf, startPlugins} from './testing';

/** Filters cannot be taken off again, so here a plugin's edits of pages end with the test that has started it. */
const tests = vi.hoisted(() => ({current: 0}));
beforeEach(() => void tests.current++);
vi.mock('#/corvana-core/hooks/hooks', async (original) => {
  const hooks = await original<typeof import('#/corvana-core/hooks/hooks')>();
  const addFilter: typeof hooks.addFilter = (name, namespace, callback, priority) => {
    const own = tests.current;
    const whileItLasts = (page: unknown, loaded: unknown) => (own === tests.current ? callback(page, loaded) : page);
    hooks.addFilter(name, namespace, name === 'inapp-page-data-response' ? whileItLasts : callback, priority);
  };
  return {...hooks, addFilter};
});
vi.spyOn(console, 'log').mockImplementation(() => {});

const blocks = (count: number) => blocksWithIds(...Array.from({length: count}, (_, place) => `block ${place}`));
const placesOfNew = (list: Block[] = []) => list.flatMap(({name}, place) => (name === 'corvana/slot' ? [] : place));

test.each<[string, string, AnyRecord, number, number[]]>([
  ['pdp-bundle', 'productDetail', {block_position: 0}, 13, [10]],
  ['pdp-bundle', 'productDetail', {block_position: '3'}, 13, [4]],
  ['pdp-bundle', 'productDetail', {}, 5, [5]],
  ['pdp-bundle', 'home', {}, 5, []],
  ['countdown-timer', 'productDetail', {}, 13, [5]],
  ['reorder-items', 'cartPageCheckout', {block_position: '0'}, 9, [5]],
  ['reorder-items', 'cartPageCheckout', {hide_block_on_cart: true}, 9, []],
  ['wishlist-product-scroller', 'cartPageCheckout', {block_position: 2, hide_block_on_cart: 'false'}, 9, [3]],
  ['in-app-notification-modal', 'home', {}, 2, [0]],
  ['corvana-recently-viewed', 'productDetail', {}, 4, [4]],
  ['corvana-recently-viewed', 'productDetail', {hide_recently_viewed_in_pdp: '0'}, 4, []],
  ['sesami-booking', 'productDetail', {}, 3, [2]],
  ['sesami-booking', 'productDetail', {}, 2, []],
])('%s on %s with %j puts its block among %i at %j, once', async (id, pageId, settings, count, places) => {
  await startPlugins({[id]: settings});
  expect(placesOfNew(edited(pageId, {blocks: blocks(count)}).blocks)).toEqual(places);
});

test.each<[string, AnyRecord, string, number[], number[]]>([
  ['home-float-button', {button_position: 'topRight'}, 'home', [0], []],
  ['home-float-button', {button_position: 'top'}, 'home', [], [0]],
  ['home-float-button', {}, 'search', [], []],
  ['sticky-slider', {sliderType: 'stickyHeader'}, 'home', [0], []],
  ['sticky-slider', {}, 'home', [], [0]],
])('%s with %j on %s stands in the header at %j and in the footer at %j', async (id, settings, pageId, header, footer) => {
  await startPlugins({[id]: {pages: [{value: 'home'}], ...settings}});
  const page = edited(pageId, {stickyHeader: {blocks: blocks(1)}, stickyFooter: {blocks: blocks(1)}});
  expect([placesOfNew(page.stickyHeader?.blocks), placesOfNew(page.stickyFooter?.blocks)]).toEqual([header, footer]);
  expect(edited(pageId, {stickyHeader: {}})).toEqual({stickyHeader: {}});
});

test('"Edit Order" needs the header of the order and the domain of the store', async () => {
  const order = (...ids: string[]) => idsOf(edited('orderDetail', {blocks: blocksWithIds(...ids)}));
  await startPlugins({orderify: {}});
  expect(order('order-detail-header', 'lines')).toEqual(['order-detail-header', 'lines']);
  await startPlugins({shopify: {shopifyStoreDomain: 'paws.example'}});
  expect(order('order-detail-header', 'lines')).toEqual(['order-detail-header', 'orderify-action-bar', 'lines']);
  expect(order('lines')).toEqual(['lines']);

  setSettings({orderEditorBaseUrl: 'https://edit.example'});
  const template = edited('orderDetail', {blocks: blocksWithIds('order-detail-header')}).blocks![1]!.attributes!;
  const data = {shopifyIdHelper, blockItem: {node: {id: btoa('gid://shopify/Order/8009?key=secret')}}};
  expect(parse({template, data})).toMatchObject({
    corvanaAction: {params: {url: 'https://edit.example/order-editor/paws.example/8009'}},
  });
});

test('extra fields fill their slot and no other', async () => {
  const pdp_extra_fields = [
    {block_title: 'Care', ui_type: 'accordion', data: 'Wash\\nDry'},
    {ui_type: 'accordion', html: true, data: 'C:\\new', disableNextLineSplitting: true},
    {block_title: 'Since', data: 2019},
    {block_title: 'Empty'},
  ];
  await startPlugins({'product-extra-fields': {pdp_extra_fields}});
  expect(applyFilters('corvana-slot-blocks', undefined, {key: 'product_extra_fields'})).toMatchObject([
    {name: 'corvana/accordion', attributes: {title: 'Care', type: 'text', data: 'Wash\nDry'}},
    {name: 'corvana/accordion', attributes: {title: '', type: 'html', data: 'C:\\new'}},
    {name: 'corvana/text-block', attributes: {blockTitle: 'Since', content: '2019'}},
    {name: 'corvana/text-block', attributes: {content: ''}},
  ]);
  expect(applyFilters('corvana-slot-blocks', undefined, {key: 'other'})).toBeUndefined();
});

test('configured texts replace earlier ones but blank none; one foreign entry spoils the list', async () => {
  const english = (...pairs: string[][]) => ({languageCode: 'en', translation: pairs.map(([key, value]) => ({key, value}))});
  await startPlugins({'corvana-language-parser': {language: [english(['Cart', 'Trolley']), {name: 'Hindi'}]}});
  expect(t('Cart')).toBe('Cart');
  const language = [{translation: []}, english(['Cart', 'Bag'], ['Home', 'Start']), english(['Cart', 'Basket'], ['Home', ''])];
  await startPlugins({'corvana-language-parser': {language}});
  expect([t('Cart'), t('Home')]).toEqual(['Basket', 'Start']);
});
