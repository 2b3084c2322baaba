/*
 * Draws product tiles through `BlockItemRender` and checks what a shopper would notice: the text
 * in reading order, the picture, the cart lines and the page that opens. The filters are added
 * once and read the shared `shop` variable when they are called, so a test sets `shop` first and
 * draws afterwards. Simple cases build their product with `bed`, while those about sizes and chips
 * load one by its handle with `productNamed`. Cart changes arrive later than the tap, so they are
 * awaited.
 */
import {act, fireEvent, render, screen, waitFor, within} from '@testing-library/react';
import {beforeEach, expect, test} from 'vitest';
import {heard, quietMoment} from '#/commerce/cart-changes/testing';
import type {ProductBadgeConfig} from '#/commerce/product/badges/rules';
import {type ProductEdge, variantEdges} from '#/commerce/product/product';
import {registerProductBlocks} from '#/commerce/product/register';
import {cartLines, productNamed} from '#/commerce/product/testing';
import {openListShop, testPage} from '#/commerce/product-lists/testing';
import {shopConfig} from '#/commerce/shop/shop-config';
import {wishlistStoreApi} from '#/commerce/wishlist/store';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {syncBlockStore} from '#/corvana-core/plugins/blocks';
import {insertToSlot} from '#/corvana-core/slots/slots';
import type {AnyRecord, Block, BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {BlockItemRender} from '#/corvana-screens/blocks/block-item';
import {isCovered} from '#/platform/overlays/testing';
import {registerStoreTheme} from '../register';

// Runs once when the module loads and not before each test, so what is registered here holds for
// all the tests below.
await openListShop(registerProductBlocks);
registerStoreTheme();
syncBlockStore();

/**
 * The filters below close over this variable and not over one object, so a test may assign a whole
 * new object. With no `design` set, `ProductGridBlock` ends at layout one.
 */
let shop: {design?: string; button?: string; noChips?: boolean; badges?: ProductBadgeConfig[]; special?: string} = {};
addFilter('product-list-type', 'test', () => shop.design);
addFilter('product-grid-cta-button', 'test', () => shop.button);
addFilter('disable_plp_variation_display', 'test', () => shop.noChips);
addFilter('product-list-special-price', 'test', () => shop.special);
// Only one corner gets the badges. If each slot answered with them, a label could appear more than
// once in the text that the tests compare.
addFilter('shopify-product-badges', 'test', (_, {slot}) => (slot === 'top-right' ? shop.badges : []));

/** The products whose tiles were drawn. */
const drawn = new Set<string>();
// Draws nothing, so the text of a tile stays the same, but notes the product's id whenever the
// place below a price is drawn. As a set, it tells which tiles were drawn and not how often.
insertToSlot('grid-item-below-price', ({blockData}: BlockViewProps) => {
  drawn.add((blockData as ProductEdge).node.id);
  return null;
});

// The wishlist store and the shop's settings outlive a test, so hearts or a money format left by
// one would show up in the next.
beforeEach(() => {
  shop = {};
  shopConfig.set({shop: {moneyFormat: '₹{{amount}}'}});
  wishlistStoreApi().getState().clearWishlist();
});

function drawTiles(products: unknown[], attributes: AnyRecord = {}, innerBlocks?: Block[]) {
  // All tiles of one drawing share this block, and so the id 'tile'. `getAllByTestId('tile')`
  // therefore gives them in the order of `products`.
  const block = {name: 'corvana/product-grid-item', clientId: 'tile', attributes, innerBlocks};
  // The index is the key because several beds in one drawing can have the same product id.
  const tiles = products.map((one, key) => <BlockItemRender key={key} block={block} blockData={one} onAction={handleAction} />);
  return render(tiles, testPage());
}

const range = (amount: string) => ({minVariantPrice: {amount, currencyCode: 'INR'}});
const price = range('300.0').minVariantPrice;
/**
 * `more` is spread last, so it can override the price or the stock of the single variant. The
 * variant's id, '2', differs from the product's, '1', so the two cannot be mixed up unnoticed.
 */
const oneSize = (more: object) => ({variants: {edges: [{node: {id: '2', availableForSale: true, price, ...more}}]}});
/**
 * `more` replaces whole fields and does not merge into them: a `variants` given here takes the
 * place of the default size altogether.
 */
const bed = (more: object = {}) => ({node: {id: '1', title: 'Bed', priceRange: range('300.0'), ...oneSize({}), ...more}});
/**
 * Sets the earlier price on the product's range and on its variant alike, so both tell the same
 * story whichever of them a tile reads.
 */
const earlier = (amount: string) => ({
  compareAtPriceRange: range(amount),
  ...oneSize({compareAtPrice: range(amount).minVariantPrice}),
});
/**
 * Down from 400 to 300 is 100 / 400, hence the 25 % in the expected texts.
 */
const cheaper = earlier('400.0');
const soldOut = oneSize({availableForSale: false});
const tap = (text: string) => fireEvent.click(screen.getByText(text));

// Each expected string is the tile's text run together in document order. In '25 % OFFBed₹300₹400'
// these are the badge, the title, the price and the earlier price. An earlier price of 200 is
// below 300, so neither it nor a badge appears, and a rating of '-1' is left out too.
test.each([
  ['a plain product', {}, {}, 'Bed₹300'],
  ['one that has become cheaper', {}, cheaper, '25 % OFFBed₹300₹400'],
  ['one that has become dearer', {}, {...earlier('200.0'), reviews_average_rating: '-1'}, 'Bed₹300'],
  [
    'a rated one that is sold out',
    {button: 'grocery-mode'},
    {...soldOut, reviews_average_rating: '4.5'},
    '4.5Out of StockBed₹300ADD TO WISHLIST',
  ],
  ['one that is not for sale', {button: 'add-cart-button'}, {tags: ['_corvana_disable_purchase']}, 'Bed₹300'],
  ['one without a price', {}, {priceRange: undefined, ...oneSize({price: undefined})}, 'Bed'],
  ['the last ones in layout two', {design: 'type-2'}, {...cheaper, totalInventory: 4}, 'Last Few RemainingBed₹300₹40025 %'],
  [
    'a sold-out one in layout three',
    {design: 'type-3', button: 'add-cart-button'},
    soldOut,
    'Out of StockBed₹300ADD TO WISHLIST',
  ],
])('%s', (_, settings, more, shown) => {
  shop = settings;
  expect(drawTiles([bed(more)]).container.textContent).toBe(shown);
});

test('what is no product takes no room', () => {
  // `{cards: []}` has no `node`, so `ProductGridBlock` finds no product id and returns null.
  expect(drawTiles([{cards: []}]).container.textContent).toBe('');
});

test('a sign stands in for a picture that does not come, until the network is back', () => {
  drawTiles([bed({images: {edges: [{node: {url: 'https://shop.example/lost.png'}}]}})]);
  const picture = () => document.querySelector('img')!;
  const signs = () => document.querySelectorAll('svg').length;
  // Keeps the first element, so that the test can tell afterwards whether a new one has taken its
  // place.
  const lost = picture();
  fireEvent.error(lost);
  // The failed picture stays in the document, made invisible, while a single sign is drawn.
  expect([signs(), lost.style.opacity]).toEqual([1, '0']);
  fireEvent(window, new Event('online'));
  // Coming online must mount a fresh image element, as that is what makes the picture load again.
  // The sign stays until the new one reports that it has loaded.
  expect(picture()).not.toBe(lost);
  fireEvent.load(picture());
  expect([signs(), picture().style.opacity]).toEqual([0, '']);
});

test('layout two offers its plus only for what may be bought', () => {
  shop = {design: 'type-2', button: 'add-cart-button'};
  // One that can be bought, one whose tag forbids buying and one that is sold out: only the first
  // may have a plus, hence 1, 0, 0.
  drawTiles([bed(), bed({tags: ['_corvana_disable_purchase']}), bed(soldOut)]);
  expect(screen.getAllByTestId('tile').map((tile) => within(tile).queryAllByLabelText('Add to Cart').length)).toEqual([1, 0, 0]);
});

test("a corner of layout three shows the first of the page's slots for it, which reads the tile's product", () => {
  shop = {design: 'type-3'};
  const slot = (text: string) => ({
    name: 'any',
    attributes: {slotId: 'top-left'},
    innerBlocks: [{name: 'test/text', attributes: {text}}],
  });
  // The first inner block names no slot and is passed over, the next one fills the corner, and
  // 'Second' is ignored although it names the same corner. The template's title becomes 'Bed'.
  const {container} = drawTiles([bed()], {}, [{name: 'any'}, slot('New {{blockItem.node.title}}!'), slot('Second')]);
  expect(container.textContent).toBe('New Bed!Bed₹300');
});

// The pairs are read against the product drawn in the test. Its tag 'newest' merely contains
// 'new', which is not a match. A metafield counts by being there, even with the value 'false', and
// its namespace 'my-shop' is found under `my_shop_eco`. Visibility that works out to the string
// 'true' shows the badge, but a plain boolean `true` does not. A countdown that has ended and a
// rule without `display_when` show nothing.
test.each<[ProductBadgeConfig, string]>([
  [{display_when: 'is_on_sale', label: 'Save {{percentageValue}}'}, 'Save 25 %'],
  [{display_when: 'tags', display_value: 'new', label: 'New'}, ''],
  [{display_when: 'in_stock', label: 'Here'}, ''],
  [{display_when: 'meta_field', metafield_values: {namespace: 'my-shop', key: 'eco'}, label: 'Eco'}, 'Eco'],
  [{display_when: 'always', visibility: '{{product.node.title === "Bed" ? "true" : ""}}', label: 'Soft'}, 'Soft'],
  [{display_when: 'always', visibility: true, label: 'Soft'}, ''],
  [{display_when: 'always', type: 'countdown', countdown_end_date: '2020-01-01'}, ''],
  [{label: 'Never'}, ''],
])('the badge %j shows "%s"', (rule, shown) => {
  shop = {badges: [rule]};
  const {container} = drawTiles([bed({...cheaper, tags: ['newest'], my_shop_eco: {value: 'false'}})]);
  // '25 % OFF' is there in every case, because the tile draws it apart from the configured badges.
  expect(container.textContent).toBe(`25 % OFF${shown}Bed₹300₹400`);
});

test('the chips name the variant that is added, or opened by a tap beside the controls', async () => {
  shop = {button: 'add-cart-button'};
  const harness = await productNamed('trail-harness');
  drawTiles([harness]);
  // The size is tapped before the colour, and `chosen` is read from the checked chips afterwards,
  // so it holds what the tile has really settled on.
  for (const chip of ['L', 'Red']) tap(chip);
  const chosen = screen.getAllByRole('radio', {checked: true}).map(({textContent}) => textContent);
  tap('ADD TO CART');
  await waitFor(() => expect(cartLines()).toEqual([`1 × ${chosen.join(' / ')}`]));
  // Adding must not open the product as well, although the button lies inside the tile that opens
  // on a tap.
  expect([chosen[1], heard.opened]).toEqual(['Red', []]);
  fireEvent.click(screen.getByTestId('tile'));
  // A variant's title is its option values joined with ' / ', so the checked chips are enough to
  // find its id.
  const variantId = variantEdges(harness.node).find(({node}) => node.title === chosen.join(' / '))!.node.id;
  await waitFor(() => expect(heard.opened).toMatchObject([{pageId: 'productDetail', params: {variantId}}]));
});

test("the picture is that of the chosen colour, also in a search provider's list", () => {
  shop = {button: 'add-cart-button'};
  // These variants carry `image.src` and no `image.url`. The bed has no pictures of its own, so an
  // address with 'Blue.png' can only come from the chosen variant.
  const colours = ['Red', 'Blue'].map((value) => ({
    node: {
      id: value,
      availableForSale: true,
      price,
      image: {src: `https://shop.example/${value}.png`},
      selectedOptions: [{name: 'Colour', value}],
    },
  }));
  drawTiles([bed({options: [{name: 'Colour', values: ['Red', 'Blue']}], variants: {edges: colours}})]);
  tap('Blue');
  expect(document.querySelector('img')?.src).toContain('Blue.png');
});

// The first size of Parrot Mix is sold out, the dearest one of Finch Mix stands first, and the smallest Millet Sprays never cost more.
const sizeOf = ({node}: ProductEdge, title: string) => variantEdges(node).find((size) => size.node.title === title)!.node;
/**
 * The label is filled with the rounded saving of the size on the tile: from ₹539 to ₹439 is 100 /
 * 539, which gives 'Save 19 %'.
 */
const sale: ProductBadgeConfig = {display_when: 'is_on_sale', label: 'Save {{percentageValue}}'};

// The price, the picture and the cart line must all belong to one size. Finch Mix shows 3 kg at
// ₹889, since that is what its button adds, and not its cheaper 500 g.
test.each([
  ['parrot-mix', 'type-1', 'grocery-mode', 'ADD', '19 % OFFSave 19 %Jollo Parrot Mix₹439₹539ADD', '1 kg'],
  ['parrot-mix', 'type-2', 'add-cart-button', 'Add to Cart', 'Jollo Parrot Mix₹439₹53919 %', '1 kg'],
  ['finch-mix', 'type-3', 'grocery-mode', 'ADD', 'Jollo Finch Mix₹889₹98910 %ADD', '3 kg'],
])('the tile of %s in layout %s shows the size that "%s" adds', async (handle, design, button, control, shown, size) => {
  shop = {design, button, noChips: true, badges: [sale]};
  const product = await productNamed(handle);
  const {container} = drawTiles([product]);
  expect([container.textContent, document.querySelector('img')?.src]).toEqual([shown, sizeOf(product, size).image?.url]);
  // Layout two's plus has only a label and the others have visible words, so the label is tried
  // first. `getByText` then throws if neither is there.
  fireEvent.click(screen.queryByLabelText(control) ?? screen.getByText(control));
  await waitFor(() => expect(cartLines()).toEqual([`1 × ${size}`]));
});

// Here a tap opens the product, so the tile may price the cheapest size that is left: 500 g of
// Finch Mix at ₹179, down from ₹279, which is 36 %. With everything sold out, it falls back to the
// first size, 3 kg at ₹889.
test.each([
  ['finch-mix', 'none', 'for sale', '36 % OFFSave 36 %Jollo Finch Mix₹179₹279', '500 g'],
  ['finch-mix', 'add-cart-button', 'for sale', '36 % OFFSave 36 %Jollo Finch Mix₹179₹279SELECT OPTION', '500 g'],
  ['millet-sprays', 'none', 'for sale', 'Jollo Millet Sprays₹149', '250 g'],
  ['parrot-mix', 'none', 'for sale', '19 % OFFSave 19 %Jollo Parrot Mix₹439₹539', '1 kg'],
  ['finch-mix', 'none', 'sold out', '10 % OFFSave 10 %Out of StockJollo Finch Mix₹889₹989', '3 kg'],
])('the tile of %s with the button "%s", %s, opens the size that it prices', async (handle, button, stock, shown, size) => {
  shop = {button, noChips: true, badges: [sale]};
  const {node} = await productNamed(handle);
  // Copies each variant instead of changing it, so the product from `productNamed` stays as it
  // was.
  const soldOut = variantEdges(node).map((one) => ({node: {...one.node, availableForSale: false}}));
  const product = stock === 'sold out' ? {node: {...node, variants: {edges: soldOut}}} : {node};
  expect(drawTiles([product]).container.textContent).toBe(shown);
  tap(node.title!);
  await waitFor(() => expect(heard.opened).toMatchObject([{params: {variantId: sizeOf(product, size).id}}]));
});

test.each([
  ['type-1', 'ADD TO CART', '19 % OFFJollo Parrot Mix₹439₹539ADD TO CART'],
  ['type-2', 'Add to Cart', 'Jollo Parrot Mix₹439₹53919 %'],
  ['type-3', 'ADD TO CART', 'Jollo Parrot Mix₹439₹53919 %ADD TO CART'],
])('of a search provider that lists only the size that is left, layout %s shows that', async (design, control, shown) => {
  shop = {design, button: 'add-cart-button', noChips: true};
  const {node} = await productNamed('parrot-mix');
  // Keeps one variant while the product's options still name every size, so a tile has to go by
  // the variants and not by the options.
  const left = variantEdges(node).filter(({node: {title}}) => title === '1 kg');
  const {container} = drawTiles([{node: {...node, variants: {edges: left}}}]);
  expect([container.textContent, document.querySelector('img')?.src]).toEqual([shown, left[0]!.node.image?.url]);
  fireEvent.click(screen.queryByLabelText(control) ?? screen.getByText(control));
  await waitFor(() => expect(cartLines()).toEqual(['1 × 1 kg']));
});

test('a chip of a size that a search provider leaves out names no price', async () => {
  shop = {button: 'add-cart-button'};
  const {node} = await productNamed('parrot-mix');
  const left = variantEdges(node).filter(({node: {title}}) => title === '1 kg');
  const {container} = drawTiles([{node: {...node, variants: {edges: left}}}]);
  const chips = 'Jollo Parrot Mix500 g1 kg3 kg';
  tap('3 kg');
  // No listed variant matches 3 kg, so the tile has neither a price nor anything to add, and
  // offers the wishlist. Choosing 1 kg again brings the price back.
  expect(container.textContent).toBe(`${chips}ADD TO WISHLIST`);
  tap('1 kg');
  expect(container.textContent).toContain('₹439');
});

test('what members pay is reckoned from the size on the tile', async () => {
  shop = {
    design: 'type-2',
    button: 'add-cart-button',
    special: '{{currencyHelper(blockItem.node.priceRange.minVariantPrice.amount - 9)}}',
  };
  drawTiles([await productNamed('finch-mix')], {specialPrice: shop.special});
  // The template reads the price of the size on the tile: 889 - 9 = 880. Taken from the cheapest
  // size, at ₹179, it would be ₹170.
  expect(screen.getByText('members').parentElement?.textContent).toBe('₹880members');
});

test('what is only sold by itself opens with the size on its tile, also in the order of a search provider', async () => {
  shop = {design: 'type-2', button: 'add-cart-button'};
  const {node} = await productNamed('finch-mix');
  // Spread into a new array first, because `reverse` works in place and would turn round the list
  // it was given.
  const edges = [...variantEdges(node)].reverse();
  drawTiles([{node: {...node, tags: ['_corvana_buy_now_only'], variants: {edges}}}]);
  fireEvent.click(screen.getByLabelText('Add to Cart'));
  await waitFor(() => expect(heard.opened).toMatchObject([{params: {variantId: edges[0]!.node.id}}]));
});

test('a stepper adds, raises and takes out', async () => {
  shop = {button: 'grocery-mode'};
  drawTiles([await productNamed('tug-rope')]);
  tap('ADD');
  // The second of two quick taps does nothing, so the product that lies around the controls does not open either.
  fireEvent.click(await screen.findByTestId('cover'));
  expect(heard.opened).toEqual([]);
  // Each pair is the quantity to wait for and the tap that follows: 1 goes up to 2, down to 1, and
  // the last tap takes the line out.
  for (const [quantity, step] of [
    ['1', 'Increase'],
    ['2', 'Decrease'],
    ['1', 'Decrease'],
  ]) {
    await screen.findByText(quantity!);
    // Keeps the taps apart, since one that comes too soon after another is swallowed.
    await act(quietMoment);
    fireEvent.click(screen.getByLabelText(`${step} quantity`));
  }
  await screen.findByText('ADD');
  expect(cartLines()).toEqual([]);
});

test('of 40 tiles, an add or a heart draws only its own', async () => {
  shop = {button: 'add-cart-button', noChips: true};
  const rope = await productNamed('tug-rope');
  drawTiles([rope, ...Array.from({length: 39}, (_, id) => bed({id: `bed ${id}`}))], {wishList: true});
  // Forgets the first drawing of all 40, so only what the taps cause is counted.
  drawn.clear();
  const tile = within(screen.getAllByTestId('tile')[0]!);
  fireEvent.click(tile.getByText('ADD TO CART'));
  fireEvent.click(tile.getByLabelText('Add to wishlist'));
  await tile.findByLabelText('Remove from wishlist');
  // Both the heart and the cart have to be done before `drawn` is read, or a late drawing of
  // another tile would go unnoticed.
  await waitFor(() => expect(heard.messages).toContain('Added to cart'));
  expect([...drawn]).toEqual([rope.node.id]);
});

test('the wishlist follows the hearts', async () => {
  const [rope, bowl] = [(await productNamed('tug-rope')).node, (await productNamed('plain-bowl')).node];
  act(() => wishlistStoreApi().getState().addToWishlistInBatch('default', [rope.id, bowl.id]));
  render(<BlockItemRender block={{name: 'corvana/shopify-wishlist'}} onAction={handleAction} />, testPage());
  await screen.findByText(rope.title!);
  fireEvent.click(screen.getAllByLabelText('Remove from wishlist')[0]!);
  // `queryAllByText` gives an empty list where `getBy` would throw, so the count can show that the
  // rope is gone and the bowl still there.
  await waitFor(() => expect([rope, bowl].map(({title}) => screen.queryAllByText(title!).length)).toEqual([0, 1]));
  expect(isCovered(screen.getByLabelText('Remove from wishlist'))).toBe(true);
  fireEvent.click(screen.getByLabelText('Remove from wishlist'));
  await screen.findByText('No items');
});
