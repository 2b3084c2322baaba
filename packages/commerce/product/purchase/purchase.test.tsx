/*
 * Runs the product page's buying hooks against a test shop and looks at the cart lines, the
 * messages and the actions sent. The first group holds both models to the same behaviour; most
 * later tests concern the newer one alone. Settings and money format are reset before each test,
 * so a test that needs the stock check switches it on itself.
 */
import {act} from '@testing-library/react';
import {beforeEach, describe, expect, test} from 'vitest';
import type {BlockViewProps} from '#/corvana-core/types';
import {getCart} from '../../cart/stored-cart';
import {variantId} from '../../cart/testing';
import {heard, openTestShop} from '../../cart-changes/testing';
import {shopConfig} from '../../shop/shop-config';
import {variantById} from '../product';
import {cartLines, onProductPage, productNamed, setShopSettings} from '../testing';
import {useProductQuantity} from './cart-quantity';
import {useProductDetail} from './use-product-detail';
import {useProductDetailV2} from './use-product-detail-v2';

/**
 * Calls both models within one drawing, so that their prices can be compared for the same variant.
 */
const useBoth = (props: BlockViewProps) => [useProductDetailV2(props), useProductDetail(props)];

const shop = await openTestShop();
beforeEach(() => {
  setShopSettings({});
  shopConfig.set({shop: {moneyFormat: '₹{{amount_with_comma_separator}}'}});
});

// The type names just the members that both models share, which lets one set of tests run on
// either.
describe.each<
  [
    string,
    (props: BlockViewProps) => {
      addToCart(): Promise<unknown>;
      buyNow(): Promise<unknown>;
      updateCart(change: {quantity: number}): Promise<void>;
      count: number;
    },
  ]
>([
  ['the model', useProductDetailV2],
  ['the older model', useProductDetail],
])('%s', (_, useModel) => {
  test('adds the picked variant in the quantity of the page, and takes it out again', async () => {
    const product = await productNamed('brisko-chicken');
    const {result, page} = onProductPage(useModel, product);
    // The pick alone is set here, not the variant; the page's variant has to follow from it before
    // the add.
    act(() => page.setState({filter: {[product.node.options![0]!.name]: '3 kg'}, quantity: 2}));
    await act(() => result.current.addToCart());
    expect([cartLines(), result.current.count, heard.messages]).toEqual([['2 × 3 kg'], 2, ['Added to cart']]);
    // A quantity of 0 takes the line out. The next change then finds no line to work on, which is
    // why the last message is the general failure.
    await act(() => result.current.updateCart({quantity: 0}));
    await act(() => result.current.updateCart({quantity: 1}));
    expect([cartLines(), result.current.count, heard.messages.at(-1)]).toEqual([[], 0, 'Something went wrong']);
  });

  test('buys nothing in place of a combination that does not exist', async () => {
    const {result, page, sent} = onProductPage(useModel, await productNamed('trail-harness'));
    // The harness has both values among its options but no variant that joins them. The page still
    // holds some variant, and that one must not be bought instead.
    act(() => page.setState({filter: {Size: 'L', Colour: 'Red'}}));
    await act(() => result.current.addToCart());
    await act(() => result.current.buyNow());
    // The two messages are all that was sent: neither an add nor a checkout went out.
    expect(sent.map(({params}) => params?.title)).toEqual(Array(2).fill('This combination is not available'));
  });

  test("buys a variant that a theme's block has put on the page, whatever is picked", async () => {
    const product = await productNamed('trail-harness');
    const variant = product.node.variants!.edges.find(({node}) => node.availableForSale)!;
    const {result, page} = onProductPage(useModel, product);
    act(() => page.setState({filter: {Size: 'L', Colour: 'Red'}}));
    // Set in a step of its own, after the pick, so that the block's variant is the last one put on
    // the page. It carries no `variationSelected`, which marks it as a choice of its own, so the
    // impossible pick no longer blocks the purchase.
    act(() => page.setState({variant}));
    await act(() => result.current.addToCart());
    expect(cartLines()).toEqual([`1 × ${variant.node.title}`]);
  });
});

test('stock is counted for the variant that is added, with what the cart holds of it', async () => {
  setShopSettings({enable_variant_level_quantity_check: true});
  const product = await productNamed('brisko-chicken');
  const last = variantById(product.node, variantId(shop, 'brisko-chicken/15 kg'));
  const {result} = onProductPage(useProductDetailV2, product);
  // The first add takes the page's variant, 1 kg. The second takes the one 15 kg bag in stock,
  // since 0 + 1 is not above 1. The third would make 1 + 1 and is refused. The counts must be kept
  // per variant for this to come out.
  for (const variant of [undefined, last, last]) await act(() => result.current.addToCart({variant}));
  expect(cartLines().sort()).toEqual(['1 × 1 kg', '1 × 15 kg']);
  expect(heard.messages.at(-1)).toBe('Not enough items available. Only 1 left.');

  // The check is still on and the earlier lines are still in the cart, so this only asks that the
  // bed's line is among them.
  const bed = onProductPage(useProductDetailV2, await productNamed('cedar-bed'));
  await act(() => bed.result.current.addToCart());
  expect(cartLines()).toContain('1 × M');
});

test('extra lines come in the quantity of the product, which carries what the shopper typed', async () => {
  const {result, page} = onProductPage(useProductDetailV2, await productNamed('brisko-chicken'));
  const extra = {variantId: variantId(shop, 'tug-rope'), customAttributes: {For: 'Bruno'}};
  // The extra line names its own attributes as a record, while the page's typed ones belong to the
  // product alone. Both lines take the page's quantity of 3, and both sets of attributes reach the
  // cart as lists.
  act(() => page.setState({quantity: 3, lineItemsToAdd: [extra], _lineItemAttributes: {Engraving: 'A'}}));
  await act(() => result.current.addToCart());
  const lines = getCart()!.lines.nodes.map(({merchandise, quantity, attributes}) => [merchandise.id, quantity, attributes]);
  expect(lines).toContainEqual([extra.variantId, 3, [{key: 'For', value: 'Bruno'}]]);
  expect(lines).toContainEqual([variantId(shop, 'brisko-chicken/1 kg'), 3, [{key: 'Engraving', value: 'A'}]]);
});

test("the store's refusal is told, and buying now still opens the cart", async () => {
  const {result, page, sent} = onProductPage(useProductDetailV2, await productNamed('limited-kennel'));
  // The app's own stock check is off here, so the refusal comes from the store, after the add has
  // been sent.
  act(() => page.setState({quantity: 3}));
  const answer = await act(() => result.current.addToCart({buynow: true}));
  expect(answer?.status).toBe('fail');
  // The order matters: the add, then the store's message, then the cart.
  expect(sent.map(({action, params}) => params?.title ?? action)).toEqual(['ADD_TO_CART_V2', answer?.message, 'OPEN_CART']);
  expect(result.current.buyNowLoading).toBe(false);
});

// Two marks stop a sale: a tag, and a hidden status whose value is the text "true". Either one
// ends the add before anything is sent.
test.each([[{tags: ['_corvana_disable_purchase']}], [{corvana_hide_product_status: {value: 'true'}}]])(
  '%j is not for sale',
  async (mark) => {
    const {node} = await productNamed('tug-rope');
    const {result} = onProductPage(useProductDetailV2, {node: {...node, ...mark}});
    await act(() => result.current.addToCart());
    expect([cartLines(), heard.messages]).toEqual([[], ['This product is not available for purchase']]);
  },
);

// 300 less 199 saves 101, which is 33.7 percent and shows as "34 %". With equal prices, or no
// earlier one, the formatted earlier price is empty in both models.
test.each([
  [
    '199.0',
    '300.0',
    {onSale: true, salePercentage: '34 %', regularPriceWithCurrency: '₹300'},
    {regularPrice: '₹300', savedAmount: '₹101'},
  ],
  ['300.0', '300.0', {onSale: false, salePercentage: null, regularPriceWithCurrency: ''}, {regularPrice: ''}],
  ['300.0', undefined, {onSale: false, regularPrice: 0, salePriceWithCurrency: '₹300'}, {regularPrice: '', salePrice: '₹300'}],
])('a price of %s that was %s', (amount, earlier, model, olderModel) => {
  const money = (amount: string) => ({amount, currencyCode: 'INR'});
  const variant = {id: 'v', price: money(amount), compareAtPrice: earlier ? money(earlier) : null};
  const {result} = onProductPage(useBoth, {node: {id: 'p', variants: {edges: [{node: variant}]}}});
  expect(result.current).toMatchObject([model, olderModel]);
});

test('the bounded quantity takes only numbers within its bounds', () => {
  const {result} = onProductPage(() => useProductQuantity({maxQuantity: 5}), {node: {id: 'p'}});
  // 5 is the upper bound itself and is taken. 6 is too many, 0 is below the default minimum of 1,
  // and "3" is text, so each of these leaves the 5 in place.
  for (const wanted of [5, 6, 0, '3']) act(() => result.current.setProductQuantity(wanted));
  expect(result.current.productQuantity).toBe(5);
});
