/*
 * Exercises the variant choice on whole product pages: what the cards say, which variant a page
 * begins with, and what reaches the cart. One shop is opened for the file, and tests edit its
 * products in place before they open or read a page again. The helpers read the selection back
 * from the DOM, so a test compares what looks chosen with the price section, the page's state or
 * the cart. The last tests cover the chips of the old look and the earlier picker.
 */
import {act, fireEvent, screen, waitFor, within} from '@testing-library/react';
import {expect, test} from 'vitest';
import {variantId} from '#/commerce/cart/testing';
import {setSettings} from '../../settings/settings';
import {tap, tracked} from '../../tile/testing';
import {bought, openBuyingShop, openProduct, pageDataOf, tapId, textOf, USUAL} from '../test-page';

const shop = await openBuyingShop();

/**
 * Gives the card titles in the order of the DOM, and an empty list when the page has no cards.
 */
const cards = () => screen.queryAllByTestId(/^variant-card-/).map((card) => card.dataset.testid?.replace('variant-card-', ''));
/**
 * Flavours and sizes are both radios, so a page with both rows gives the flavour first and the
 * size second. The old chips have no test id and are named by their text. It throws when nothing
 * is checked.
 */
const chosen = () => screen.getAllByRole('radio', {checked: true}).map((chip) => chip.dataset.testid ?? chip.textContent);
/**
 * Returns the shop's own array, not a copy, so a write to one of its variants changes what the
 * page reads next.
 */
const variantsOf = (handle: string) => shop.context().world.products.find((one) => one.handle === handle)!.variants;

/**
 * Lamb has to be awaited, because the family appears after the page has opened. The 3 kg card is
 * then pressed at once and belongs to the lamb product.
 */
async function chooseLamb() {
  const opened = await openProduct('brisko-chicken');
  await screen.findByText('Lamb');
  tap('Lamb');
  tapId('variant-card-3 kg');
  return opened;
}

test('the cards tell prices per 100 g in grams, the scarcest pack and the gift, and no MRP that reads like the price', async () => {
  // Both 299.5 and 300.4 round to ₹300, so an MRP would repeat the price and is left out. One
  // kilogram is 1000 g, and 299.5 / 10 = 29.95 is shown as ₹29, cut down rather than rounded.
  Object.assign(variantsOf('brisko-chicken')[0]!, {price: 299.5, compareAtPrice: 300.4, weight: 1, weightUnit: 'KILOGRAMS'});
  await openProduct('brisko-chicken');
  expect(cards()).toEqual(['15 kg', '1 kg', '3 kg']);
  expect(textOf('variant-card-1 kg')).toBe('1 kg₹300(₹29/100g)');
  expect(textOf('variant-card-15 kg')).toMatch(/^Best offer15 kg.*MRP.*% OFF1 unit left$/);
  const gift = variantsOf('brisko-chicken')[1]!.metafields.find(({key}) => key === 'free_gift')!.value;
  await waitFor(() => expect(textOf('variant-card-3 kg')).toContain(gift));
});

// The 10 kg pack is not among the cards, so the page falls back to the first variant for sale.
// That is 1 kg, although the best offer of 15 kg stands first in the row.
test.each([
  ['3 kg', '3 kg'],
  ['10 kg', '1 kg'],
])('a page that is opened for %s begins with %s', async (named, first) => {
  const params = {variantId: variantId(shop, `brisko-chicken/${named}`)};
  await openProduct('brisko-chicken', undefined, {action: 'OPEN_PRODUCT', params});
  expect([chosen(), textOf('price-section')]).toEqual([[`variant-card-${first}`], expect.stringMatching(`^${first}`)]);
});

test('of two options, each card is a whole variant, and the one that looks chosen is sold', async () => {
  const {page} = await openProduct('trail-harness');
  expect(cards().slice(0, 5)).toEqual(['S / Blue', 'S / Red', 'S / Green', 'M / Red', 'M / Green']);
  expect([chosen(), textOf('price-section')]).toEqual([['variant-card-S / Blue'], expect.stringMatching(/^S \/ Blue/)]);
  tapId('variant-card-M / Red');
  expect([chosen(), textOf('price-section')]).toEqual([['variant-card-M / Red'], expect.stringMatching(/^M \/ Red/)]);
  // For this product the button opens a sheet with its own choice. Picking L / Green there also
  // changes the page's variant, so that one is bought and not M / Red.
  tapId('add-to-cart-button');
  const sheet = within(await screen.findByRole('dialog'));
  fireEvent.click(await sheet.findByText('L / Green'));
  expect(page.getState().variant).toMatchObject({node: {title: 'L / Green'}});
  fireEvent.click(sheet.getByText(/^add to cart$/i));
  await waitFor(() => expect(bought()).toEqual(['1 × trail-harness/L / Green']));
});

test('the chosen flavour and size are what is added, also after the page has read its product again', async () => {
  const {page} = await chooseLamb();
  const again = await pageDataOf('brisko-chicken');
  // The page is handed the data of the opened chicken product again while lamb is chosen. The
  // chosen flavour and size must both outlast that.
  act(() => page.getState().setBlockData(again));
  expect(chosen()).toEqual(['multivariant-selection-1', 'variant-card-3 kg']);
  tapId('add-to-cart-button');
  await waitFor(() => expect(bought()).toEqual(['1 × brisko-lamb/3 kg']));
  await waitFor(() => expect(tracked('variant_switch')).toMatchObject([{previous_variant_id: again.node.id}]));
  // The list must match in length too: only the press on 3 kg is tracked, not the size that lamb
  // started with.
  expect(tracked('variant_select')).toMatchObject([{variant_type: 'weight', variant_value: '3 kg'}]);
});

test('the way back to the opened flavour keeps the row, and each flavour has its own offers', async () => {
  const {page} = await chooseLamb();
  await screen.findByText('Check offers');
  // The heading is cut off, so that the rest of the row can be compared after the way back.
  const row = textOf('multivariant-selection').replace('Flavour: Lamb', '');
  tap('Chicken');
  await screen.findByText('Check offers');
  expect(page.getState().blockData).toMatchObject({node: {handle: 'brisko-chicken'}, product: {handle: 'brisko-chicken'}});
  // Chicken starts anew with 1 kg; the 3 kg chosen for lamb is not carried over.
  expect([textOf('multivariant-selection'), chosen()[1]]).toEqual([`Flavour: Chicken${row}`, 'variant-card-1 kg']);
  const skus = shop.requests('*/offers/v2/personalize/app').map(({body}) => (body as {sku: string}).sku);
  // Offers are asked for once per switch, the return to chicken included, with the sku of the
  // product's first variant.
  expect(skus).toEqual(['brisko-chicken', 'brisko-lamb', 'brisko-chicken'].map((handle) => variantsOf(handle)[0]!.sku));
});

test.each([
  [40, 'variant-card-3 kg'],
  [0, 'variant-card-1 kg'],
])('read again with %i of the chosen size in stock, the page holds %s', async (stock, card) => {
  const {page} = await openProduct('brisko-chicken');
  tapId('variant-card-3 kg');
  // Index 1 is the 3 kg pack. With 40 in stock the choice stands, and with 0 the page moves to 1
  // kg.
  variantsOf('brisko-chicken')[1]!.stock = stock;
  const again = await pageDataOf('brisko-chicken');
  act(() => page.getState().setBlockData(again));
  expect(chosen().at(-1)).toBe(card);
  expect(textOf('price-section')).toContain(card.replace('variant-card-', ''));
});

test.each([
  ['an id without a product is skipped', (ids: string[]) => JSON.stringify(['gid://shopify/Product/1', ids[1]]), 2],
  ['a broken list is no family', () => '[oops', 0],
])('%s', async (_name, family, chips) => {
  const product = shop.context().world.products.find(({handle}) => handle === 'brisko-chicken')!;
  const field = product.metafields.find(({key}) => key === 'variant_family')!;
  field.value = family(JSON.parse(field.value));
  const {page} = await openProduct('brisko-chicken');
  // Wait for the field itself first, or the case that expects no chips would pass before the
  // family had been read.
  await waitFor(() => expect(page.getState().metafields).toHaveProperty('variant_family'));
  await waitFor(() => expect(screen.queryAllByTestId(/^multivariant-selection-\d/)).toHaveLength(chips));
});

test('a family of anything but "Food" is chosen by picture', async () => {
  for (const {metafields} of shop.context().world.products) {
    // The lower-case value differs from "Food" in case alone, which is enough to bring up the
    // pictures and the heading "Colour".
    for (const field of metafields) if (field.key === 'category') field.value = 'food';
  }
  await openProduct('brisko-chicken');
  await screen.findByLabelText('Fish');
  tap('Fish');
  expect(textOf('multivariant-selection')).toBe('Colour: Fish');
});

test('the callout follows the chosen size and opens the chart', async () => {
  await openProduct('park-harness');
  expect(screen.getByTestId('variant-callout-top')).toBeTruthy();
  tapId('variant-card-L');
  expect(screen.getByTestId('variant-callout-end')).toBeTruthy();
  tap('Size chart');
  expect(await screen.findByRole('dialog', {name: 'Size chart'})).toBeTruthy();
});

test('the old look has chips, without prices or stock', async () => {
  // With the sibling row switched off as well, the radios on the page are the sizes alone.
  setSettings({...USUAL, showNewVariantUI: '0', isMultiVariantEnabled: '0'});
  await openProduct('brisko-chicken');
  tap('3 kg');
  expect(screen.getAllByRole('radio').map(({textContent}) => textContent)).toEqual(['15 kgBest offer', '1 kg', '3 kg']);
  expect([chosen(), screen.queryByText('1 unit left')]).toEqual([['3 kg'], null]);
});

test.each([
  ['brisko-chicken', '1 kg3 kg1 unit left15 kgBest offer', '3 kg'],
  ['park-harness', 'SML', 'L'],
  ['trail-harness', 'S / BlueS / RedS / GreenM / RedM / GreenL / BlueL / Green', 'M / Red'],
])('the earlier picker offers %s as %s', async (handle, chips, choice) => {
  await openProduct(handle, ['shopify/product-options', 'corvana/buttons']);
  // The texts are joined without a separator. This picker leaves the best offer in its place at
  // the end, where the cards put it first.
  expect(screen.getByRole('radiogroup').textContent).toBe(chips);
  tap(choice);
  expect(textOf('price-section')).toMatch(new RegExp(`^${choice}₹`));
});
