/*
 * Sends cart mutations and queries as GraphQL to a storefront opened for the tests and checks what
 * comes back, from merging lines to choosing a delivery address. Before each test the shop is
 * replaced by a fresh one and the clock set back, so tests may change prices, stock and time
 * freely. Inputs are built from the shop's live products, and the answers of mutations pass
 * through one helper that selects the same fields for nearly all of them. A few tests also call
 * findCart or forgetCart directly on the same shop, to see that both ways lead to one cart.
 */
import {beforeEach, describe, expect, test} from 'vitest';
import {findCart, forgetCart} from './carts';
import {openStorefront} from './testing';

/**
 * Closes the cart before userErrors and warnings, which stand beside it in the payload. An answer
 * can therefore have errors together with a changed cart.
 */
const fields = `cart{id checkoutUrl totalQuantity note attributes{key value}
  lines(first:250){nodes{__typename id quantity attributes{key value} merchandise{... on ProductVariant{id}}
    cost{subtotalAmount{amount} totalAmount{amount}} discountAllocations{...allocation}}}
  cost{subtotalAmount{amount} totalAmount{amount} totalTaxAmount{amount}}
  discountCodes{code applicable} discountAllocations{...allocation}
  buyerIdentity{countryCode email phone customer{email}}
  delivery{addresses{id selected address{... on CartDeliveryAddress{city countryCode provinceCode formatted}}}}
  deliveryGroups(first:10){nodes{selectedDeliveryOption{title estimatedCost{amount}}}}}
  userErrors{code field} warnings{code target}`;
/**
 * A fragment, because the same selection is needed at the lines and at the cart.
 */
const allocation = `fragment allocation on CartDiscountAllocation{__typename discountedAmount{amount}
  discountApplication{allocationMethod targetSelection value{... on MoneyV2{amount} ... on PricingPercentageValue{percentage}}}
  ... on CartCodeDiscountAllocation{code} ... on CartAutomaticDiscountAllocation{title}}`;

/**
 * The variables of each mutation with their types, by mutation name. The change helper builds both
 * the declaration and the arguments from this one string, so a mutation missing here cannot be
 * sent through it.
 */
const inputs: Record<string, string> = {
  cartCreate: '$input:CartInput',
  cartLinesAdd: '$cartId:ID!,$lines:[CartLineInput!]!',
  cartLinesUpdate: '$cartId:ID!,$lines:[CartLineUpdateInput!]!',
  cartLinesRemove: '$cartId:ID!,$lineIds:[ID!]!',
  cartAttributesUpdate: '$cartId:ID!,$attributes:[AttributeInput!]!',
  cartNoteUpdate: '$cartId:ID!,$note:String!',
  cartBuyerIdentityUpdate: '$cartId:ID!,$buyerIdentity:CartBuyerIdentityInput!',
  cartDeliveryAddressesAdd: '$cartId:ID!,$addresses:[CartSelectableAddressInput!]!',
  cartDeliveryAddressesUpdate: '$cartId:ID!,$addresses:[CartSelectableAddressUpdateInput!]!',
};

let now = new Date('2026-03-01T10:00:00Z');
/**
 * The shop gets a function that reads the variable, not a date, so assigning now in a test moves
 * the shop's clock at once.
 */
let storefront = openStorefront(() => now);
beforeEach(() => {
  now = new Date('2026-03-01T10:00:00Z');
  storefront = openStorefront(() => now);
});

async function change(name: string, variables: Record<string, unknown>) {
  // Makes cartId:$cartId and note:$note out of '$cartId:ID!,$note:String!'. The template below
  // joins the array with commas by itself, which is just what an argument list needs.
  const passed = [...inputs[name]!.matchAll(/\$(\w+)/g)].map(([, variable]) => `${variable}:$${variable}`);
  const data = await storefront.ask(`mutation(${inputs[name]}){${name}(${passed}){${fields}}} ${allocation}`, variables);
  return data[name];
}

/**
 * Gives the live variant of the current shop, so setting its price or stock takes effect for the
 * next request. Looks the storefront up when called, because beforeEach replaces it.
 */
const variantOf = (handle: string, place = 0) =>
  storefront.shop.world.products.find((product) => product.handle === handle)!.variants[place]!;
const line = (handle: string, quantity = 1, place = 0, attributes: object[] = []) => ({
  merchandiseId: `gid://shopify/ProductVariant/${variantOf(handle, place).id}`,
  quantity,
  attributes,
});
const create = (...lines: object[]) => change('cartCreate', {input: {lines}});
const quantities = ({cart}: {cart: {lines: {nodes: {quantity: number}[]}}}) => cart.lines.nodes.map(({quantity}) => quantity);

describe('lines', () => {
  test('equal ones are one line, new ones stand first', async () => {
    const engraved = [{key: 'name', value: 'Max'}];
    const {cart} = await create(line('tug-rope'), line('glow-ball', 2), line('tug-rope'));
    // The two ropes, given apart, have become one line of 2.
    expect(quantities({cart})).toEqual([2, 2]);
    const added = await change('cartLinesAdd', {
      cartId: cart.id,
      lines: [
        line('tug-rope', 3),
        line('tug-rope', 1, 0, engraved),
        line('glow-ball', 0),
        {merchandiseId: line('tug-rope').merchandiseId},
      ],
    });
    // The rope grows from 2 to 6, by 3 and by the entry without a quantity, which counts as 1. A
    // quantity of 0 adds nothing, and the engraved rope is new and goes to the front.
    expect(quantities(added)).toEqual([1, 6, 2]);
    expect(added.cart.lines.nodes[0]).toMatchObject({__typename: 'CartLine', attributes: engraved});
    expect(added.cart.totalQuantity).toBe(9);

    // Without its engraving the first line equals the plain rope, so the two merge into 1 + 6 = 7.
    const alike = await change('cartLinesUpdate', {cartId: cart.id, lines: [{id: added.cart.lines.nodes[0].id, attributes: []}]});
    expect(quantities(alike)).toEqual([7, 2]);
  });

  test('the order of attributes tells lines apart, a repeated key does not', async () => {
    const [a, b] = [
      {key: 'a', value: '1'},
      {key: 'b', value: '2'},
    ];
    const added = await create(
      line('tug-rope', 1, 0, [a, b]),
      line('tug-rope', 1, 0, [b, a]),
      line('tug-rope', 1, 0, [{key: 'a', value: '0'}, b, a]),
    );
    // In the third line the key a keeps its first place but takes its last value, '1'. That makes
    // it equal to [a, b], hence 2, while [b, a] stays alone.
    expect(quantities(added)).toEqual([2, 1]);
  });

  test('the shelf cuts the quantity', async () => {
    // The two rope lines share this stock: the first takes 4, which leaves 1 for the second.
    variantOf('tug-rope').stock = 5;
    const added = await create(
      line('tug-rope', 4),
      line('tug-rope', 4, 0, [{key: 'a', value: 'b'}]),
      line('plush-duck'),
      line('cedar-bed', 50),
    );
    // The duck is sold out and gets no line. The bed goes through at 50, so not every variant is
    // held to its stock.
    expect(quantities(added)).toEqual([4, 1, 50]);
    expect(added.userErrors).toEqual([]);
    // Cut quantities are warnings, not errors. The target is the line where there is one, and the
    // merchandise where no line came about.
    expect(added.warnings).toEqual([
      {code: 'MERCHANDISE_NOT_ENOUGH_STOCK', target: added.cart.lines.nodes[1].id},
      {code: 'MERCHANDISE_OUT_OF_STOCK', target: line('plush-duck').merchandiseId},
    ]);

    variantOf('tug-rope').stock = 0;
    const [first, second] = added.cart.lines.nodes;
    // Both lines vanish, but only the first with a warning: it asked for 5 where nothing is left,
    // while 0 is a plain wish to remove the line.
    const updated = await change('cartLinesUpdate', {
      cartId: added.cart.id,
      lines: [
        {id: first.id, quantity: 5},
        {id: second.id, quantity: 0},
      ],
    });
    expect(quantities(updated)).toEqual([50]);
    expect(updated.warnings).toEqual([{code: 'MERCHANDISE_OUT_OF_STOCK', target: first.id}]);
  });

  test('bad ones are named, the others still changed', async () => {
    const unknown = {merchandiseId: 'gid://shopify/ProductVariant/1'};
    const {cart, userErrors} = await create(unknown, line('limited-kennel', 2), line('tug-rope'));
    // The path names the place in the list that was sent, as a string, and begins with input here
    // because cartCreate wraps its arguments.
    expect(userErrors).toEqual([{code: 'INVALID', field: ['input', 'lines', '0', 'merchandiseId']}]);

    const added = await change('cartLinesAdd', {cartId: cart.id, lines: [line('glow-ball'), unknown, line('limited-kennel')]});
    // The cart already holds 2 kennels, so a third goes over the limit although only 1 was asked
    // for. The limit applies to the sum.
    expect(added.userErrors).toEqual([
      {code: 'INVALID', field: ['lines', '1', 'merchandiseId']},
      {code: 'MAXIMUM_EXCEEDED', field: ['lines', '2', 'quantity']},
    ]);
    expect(quantities(added)).toEqual([1, 2, 1]);

    const [ball, kennel, rope] = added.cart.lines.nodes;
    const updated = await change('cartLinesUpdate', {
      cartId: cart.id,
      lines: [
        {id: 'gid://shopify/CartLine/1', quantity: 2},
        {id: kennel.id, quantity: 3},
        {id: ball.id, quantity: 4},
      ],
    });
    // The kennel stays at 2 instead of being cut or removed, and the ball after it still goes to
    // 4.
    expect(updated.userErrors).toMatchObject([
      {code: 'INVALID_MERCHANDISE_LINE', field: ['lines', '0', 'id']},
      {code: 'MAXIMUM_EXCEEDED'},
    ]);
    expect(quantities(updated)).toEqual([4, 2, 1]);

    const removed = await change('cartLinesRemove', {cartId: cart.id, lineIds: [rope.id, 'gid://shopify/CartLine/1', rope.id]});
    // Naming the rope a second time is no error, although its line is already gone by then; only
    // the id that was never in the cart is reported.
    expect(removed.userErrors).toEqual([{code: 'INVALID_MERCHANDISE_LINE', field: ['lineIds', '1']}]);
    expect(quantities(removed)).toEqual([4, 2]);
  });
});

describe('the id', () => {
  // What a mutation answers when the id opens no cart: the same for a wrong key as for an expired
  // or forgotten cart.
  const unknown = {cart: null, userErrors: [{code: 'INVALID', field: ['cartId']}], warnings: []};

  // Each function returns the id to ask with. Some alter the id itself, the others leave it alone
  // and change the clock or the shop instead.
  test.each([
    ['another key', (id: string) => id.replace(/key=.*/, 'key=guess')],
    ['no key', (id: string) => id.replace(/\?.*/, '')],
    [
      'an expired cart',
      (id: string) => {
        // One day more than the ten that an unchanged cart lives.
        now = new Date(now.getTime() + 11 * 24 * 60 * 60 * 1000);
        return id;
      },
    ],
    [
      'a forgotten cart',
      (id: string) => {
        forgetCart(storefront.shop, id);
        return id;
      },
    ],
  ])('%s opens no cart', async (_name, other) => {
    const {cart} = await create(line('tug-rope'));
    // The address takes over the whole rest of the id, key included, so that the checkout can open
    // the cart.
    expect(cart.checkoutUrl).toBe(`http://shop.test:4010/cart/c/${cart.id.replace('gid://shopify/Cart/', '')}`);
    const id = other(cart.id);
    // A query answers with a plain null, while the mutation below also names the field at fault.
    expect(await storefront.ask('query($id:ID!){cart(id:$id){id}}', {id})).toEqual({cart: null});
    expect(await change('cartNoteUpdate', {cartId: id, note: 'Hello'})).toEqual(unknown);
  });

  test('a cart that is changed lives on', async () => {
    const {cart} = await create();
    for (const note of ['one', 'two', '']) {
      // Three steps of 9 days make 27, far beyond the ten days, but no single gap is longer than
      // 9. This fails if a note update does not renew the cart.
      now = new Date(now.getTime() + 9 * 24 * 60 * 60 * 1000);
      // An empty note clears it and reads back as null.
      expect((await change('cartNoteUpdate', {cartId: cart.id, note})).cart.note).toBe(note || null);
    }
  });
});

test('one request changes everything in its own order', async () => {
  const {cart} = await create(line('tug-rope'));
  // GraphQL runs the top fields of a mutation one after another, so a must not yet see the note
  // that b writes, and b must already see the lines that a added.
  const {a, b, c} = await storefront.ask(
    `mutation($cartId:ID!,$lines:[CartLineInput!]!){
      a:cartLinesAdd(cartId:$cartId,lines:$lines){cart{totalQuantity note}}
      b:cartNoteUpdate(cartId:$cartId,note:"Ring twice"){cart{totalQuantity note}}
      c:cartAttributesUpdate(cartId:$cartId,attributes:[{key:"gift",value:"no"},{key:"gift",value:"yes"}]){cart{attributes{key value}}}}`,
    {cartId: cart.id, lines: [line('glow-ball', 2)]},
  );
  expect(a.cart).toEqual({totalQuantity: 3, note: null});
  expect(b.cart).toEqual({totalQuantity: 3, note: 'Ring twice'});
  // Of a repeated key only the last value remains.
  expect(c.cart.attributes).toEqual([{key: 'gift', value: 'yes'}]);
});

describe('discounts', () => {
  /** A cart of one thing at a price, with codes. */
  async function cartOf(price: number, codes: string[], handle = 'cedar-bed') {
    // Must come before the cart is created, as the answer is priced at once.
    variantOf(handle).price = price;
    const {cart} = await change('cartCreate', {input: {lines: [line(handle)], discountCodes: codes}});
    return cart;
  }

  // Price, typed codes, total and which codes apply. SAVE10 starts at 499, where it takes 49.9;
  // off 5000 it takes 200 and not 500. FLAT50 cannot take more than the 30 there are. Of two codes
  // the larger amount wins, 100 against 50, and the loser shows as not applicable. The same code
  // in another letter case is kept once, so the list has one entry.
  test.each([
    [498, ['SAVE10'], 498, [false]],
    [499, ['save10'], 449.1, [true]],
    [5000, ['SAVE10'], 4800, [true]],
    [30, ['FLAT50'], 0, [true]],
    [1000, ['FLAT50', 'SAVE10'], 900, [false, true]],
    [1000, ['OLD2020', 'NONSENSE', 'FLAT50'], 950, [false, false, true]],
    [1000, ['WELCOME'], 1000, [false]],
    [1000, ['FLAT50', 'flat50'], 950, [true]],
    [1000, ['FOOD15'], 1000, [false]],
  ])('₹%d with %j costs %d', async (price, codes, total, applicable) => {
    const cart = await cartOf(price, codes);
    // Stays at the price, since discounts of the whole order come off after the subtotal.
    expect(Number(cart.cost.subtotalAmount.amount)).toBe(price);
    expect(Number(cart.cost.totalAmount.amount)).toBe(total);
    expect(cart.cost.totalTaxAmount).toBeNull();
    expect(cart.discountCodes.map((code: {applicable: boolean}) => code.applicable)).toEqual(applicable);
  });

  test('those of the whole order stand at the cart, entitled ones at their lines', async () => {
    variantOf('brisko-chicken').price = 200;
    variantOf('cedar-bed').price = 800;
    // The food line costs 400 and loses 15 percent, 60, which leaves 340. With the bed that makes
    // 1140, and SAVE10 takes its 114 from there and not from 1200, so 1026 remain.
    const {cart} = await change('cartCreate', {
      input: {lines: [line('brisko-chicken', 2), line('cedar-bed')], discountCodes: ['FOOD15', 'SAVE10']},
    });
    expect(cart.lines.nodes[0]).toMatchObject({
      cost: {subtotalAmount: {amount: '400.0'}, totalAmount: {amount: '340.0'}},
      discountAllocations: [
        {
          __typename: 'CartCodeDiscountAllocation',
          code: 'FOOD15',
          discountedAmount: {amount: '60.0'},
          discountApplication: {allocationMethod: 'EACH', targetSelection: 'ENTITLED', value: {percentage: 15}},
        },
      ],
    });
    expect(cart.lines.nodes[1].discountAllocations).toEqual([]);
    expect(cart.discountAllocations).toMatchObject([
      {
        code: 'SAVE10',
        discountedAmount: {amount: '114.0'},
        discountApplication: {allocationMethod: 'ACROSS', targetSelection: 'ALL'},
      },
    ]);
    expect(cart.cost).toMatchObject({subtotalAmount: {amount: '1140.0'}, totalAmount: {amount: '1026.0'}});
  });

  test('are judged again after every change; two toys earn one without a code', async () => {
    // One rope stays below the 499 that SAVE10 needs. Three cost 748.5, and even after the toy
    // discount of 37.43 the rest, 711.07, is enough.
    variantOf('tug-rope').price = 249.5;
    const {cart} = await change('cartCreate', {input: {lines: [line('tug-rope')], discountCodes: ['SAVE10']}});
    expect(cart.discountCodes).toEqual([{code: 'SAVE10', applicable: false}]);
    const more = await change('cartLinesAdd', {cartId: cart.id, lines: [line('tug-rope', 2)]});
    expect(more.cart.discountCodes).toEqual([{code: 'SAVE10', applicable: true}]);
    expect(more.cart.lines.nodes[0].discountAllocations).toMatchObject([
      {__typename: 'CartAutomaticDiscountAllocation', title: expect.any(String), discountedAmount: {amount: '37.43'}},
    ]);
  });

  test('the free biscuit needs something that is paid for', async () => {
    // A biscuit alone cannot pay for itself, so the code is kept but does not apply until the bed
    // joins.
    const {cart} = await change('cartCreate', {input: {lines: [line('bxgy-biscuit')], discountCodes: ['TREATFREE']}});
    expect(cart.discountCodes[0].applicable).toBe(false);
    const more = await change('cartLinesAdd', {cartId: cart.id, lines: [line('cedar-bed')]});
    expect(more.cart.discountCodes[0].applicable).toBe(true);
    // The bed is new and stands first, so the biscuit is now the second line.
    expect(more.cart.lines.nodes[1].cost.totalAmount.amount).toBe('0.0');
  });
});

test('the buyer: known by token, details as sent', async () => {
  const signIn =
    'mutation{customerAccessTokenCreate(input:{email:"new@velmora.example",password:"paws-and-claws"}){customerAccessToken{accessToken}}}';
  const token = (await storefront.ask(signIn)).customerAccessTokenCreate.customerAccessToken.accessToken;
  const {cart} = await change('cartCreate', {input: {lines: [line('cedar-bed')], discountCodes: ['WELCOME']}});
  // The country is filled in although none was sent. WELCOME is typed but cannot apply as long as
  // the customer is unknown.
  expect(cart.buyerIdentity).toEqual({countryCode: 'IN', email: null, phone: null, customer: null});

  const known = await change('cartBuyerIdentityUpdate', {
    cartId: cart.id,
    buyerIdentity: {customerAccessToken: token, email: 'other@velmora.example', countryCode: 'AE'},
  });
  // The email sent along stays beside the customer's own and replaces neither it nor the account.
  expect(known.cart.buyerIdentity).toEqual({
    countryCode: 'AE',
    email: 'other@velmora.example',
    phone: null,
    customer: {email: 'new@velmora.example'},
  });
  // Now the customer is known and has no orders, so the code that was kept from the start applies.
  expect(known.cart.discountCodes).toEqual([{code: 'WELCOME', applicable: true}]);
  expect(findCart(storefront.shop, cart.id)?.buyer.customer?.email).toBe('new@velmora.example');

  const ended = {customerAccessToken: 'ended'};
  // A refused token leaves the customer of an existing cart in place. With cartCreate, below,
  // there is no cart to fall back on and none is made.
  const refused = await change('cartBuyerIdentityUpdate', {cartId: cart.id, buyerIdentity: ended});
  expect(refused.userErrors).toEqual([{code: 'INVALID', field: ['buyerIdentity', 'customerAccessToken']}]);
  expect(refused.cart.buyerIdentity.customer).toEqual({email: 'new@velmora.example'});
  expect(await change('cartCreate', {input: {buyerIdentity: ended}})).toMatchObject({
    cart: null,
    userErrors: [{code: 'INVALID', field: ['input', 'buyerIdentity', 'customerAccessToken']}],
  });
});

test('delivery: one address is selected, and with it a way to send things', async () => {
  const to = (zip: string, selected: boolean) => ({
    selected,
    address: {deliveryAddress: {firstName: 'Asha', city: 'Bengaluru', countryCode: 'IN', provinceCode: 'KA', zip}},
  });
  variantOf('cedar-bed').price = 100;
  const {cart} = await create(line('cedar-bed'));
  const unselected = await change('cartDeliveryAddressesAdd', {cartId: cart.id, addresses: [to('560001', false)]});
  // An address that is not selected offers no way to send things.
  expect(unselected.cart.deliveryGroups.nodes).toEqual([]);

  // The second postcode is too short for India; its address is refused while the first is still
  // added and selected.
  const added = await change('cartDeliveryAddressesAdd', {cartId: cart.id, addresses: [to('560002', true), to('56', false)]});
  expect(added.userErrors).toEqual([
    {code: 'INVALID_ZIP_CODE_FOR_COUNTRY', field: ['addresses', '1', 'address', 'deliveryAddress', 'zip']},
  ]);
  // The goods cost 100, too little for free delivery, so the fee is charged.
  expect(added.cart.deliveryGroups.nodes).toEqual([
    {selectedDeliveryOption: {title: 'Standard', estimatedCost: {amount: '49.0'}}},
  ]);

  const [first] = added.cart.delivery.addresses;
  // Selecting the first address takes the selection from the second, without the second being
  // named in the request.
  const updated = await change('cartDeliveryAddressesUpdate', {cartId: cart.id, addresses: [{id: first.id, selected: true}]});
  expect(updated.cart.delivery.addresses).toMatchObject([
    {selected: true, address: {provinceCode: 'KA', formatted: ['560001 Bengaluru Karnataka', 'India']}},
    {selected: false},
  ]);
  // Only the selected address comes back here, and the fee of 49 stands beside the total of 100,
  // not in it.
  expect(findCart(storefront.shop, cart.id)).toMatchObject({address: {zip: '560001'}, total: 100, delivery: 49});
});
