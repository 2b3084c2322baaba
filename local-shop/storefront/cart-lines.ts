/*
 * Adds, updates and removes the lines of a cart. New quantities pass through `allowedQuantity`,
 * which refuses what is over the product's limit and cuts down to what the stock leaves. Lines
 * with the same variant and attributes are merged into one. A quantity of 0 marks a line as gone,
 * and `dropEmptyLines` clears such lines once a request's entries are done. Entries are handled in
 * order, so a later one sees what earlier ones did.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {Product, ShopContext, Variant} from '../types';
import type {Attribute, Cart, CartLine} from './cart-state';
import {globalId, numberOf} from './ids';
import {findVariant} from './shelf';

/** What went wrong with a change, and what the shop did differently. The rest of the change still happens. */
export interface Outcome {
  /**
   * The path leads to the input at fault, such as `lines`, `0`, `quantity`.
   */
  userErrors: {code: string; field: string[]; message: string}[];
  warnings: {code: string; message: string; target: string}[];
}

/**
 * A function, because each change fills arrays of its own.
 */
export const noTrouble = (): Outcome => ({userErrors: [], warnings: []});

export const lineId = (line: CartLine, cart: Cart) => `${globalId('CartLine', line.id)}?cart=${cart.token}`;

/** Of a repeated key the last value stays. */
export const attributeList = (attributes: readonly Attribute[] | null | undefined): Attribute[] =>
  [...new Map(attributes?.map(({key, value}) => [key, value]))].map(([key, value]) => ({key, value}));

/**
 * The order of attributes counts: the same pairs in another order make another line.
 */
const isSameLine = (one: CartLine, other: CartLine) =>
  one.variantId === other.variantId && JSON.stringify(one.attributes) === JSON.stringify(other.attributes);

/** What a quantity may become: the shop's limit refuses, the shelf cuts. Undefined when it is refused. */
function allowedQuantity(
  wanted: number,
  {product, variant}: {product: Product; variant: Variant},
  line: CartLine,
  cart: Cart,
  field: string[],
  {userErrors, warnings}: Outcome,
) {
  // The line itself is left out, as `wanted` is its whole new quantity and not an addition.
  const others = cart.lines.filter(({id}) => id !== line.id);
  const inOthers = (isCounted: (other: CartLine) => boolean) =>
    others.filter(isCounted).reduce((count, {quantity}) => count + quantity, 0);

  if (wanted < 0) {
    userErrors.push({code: 'INVALID', field, message: 'The quantity must be 0 or more.'});
    return undefined;
  }
  const limit = product.limitPerCart ?? Number.POSITIVE_INFINITY;
  const isOfProduct = ({variantId}: CartLine) => product.variants.some(({id}) => id === variantId);
  // Lowering a quantity passes even above the limit. A line that is switching from another product
  // holds nothing of this one yet.
  const held = isOfProduct(line) ? line.quantity : 0;
  if (wanted > held && inOthers(isOfProduct) + wanted > limit) {
    userErrors.push({code: 'MAXIMUM_EXCEEDED', field, message: `You can only add ${limit} of ${product.title} to the cart.`});
    return undefined;
  }
  const shelf = variant.backOrder ? Number.POSITIVE_INFINITY : (variant.stock ?? Number.POSITIVE_INFINITY);
  // With 5 in stock and 3 in other lines, 2 are left, so a wish for 4 becomes 2 with a warning.
  // Missing stock counts as unlimited.
  const left = Math.max(0, shelf - inOthers(({variantId}) => variantId === variant.id));
  if (wanted <= left) return wanted;
  // A new line with nothing left will not stay in the cart, so the warning then points at the
  // variant.
  warnings.push({
    code: left > 0 ? 'MERCHANDISE_NOT_ENOUGH_STOCK' : 'MERCHANDISE_OUT_OF_STOCK',
    message: left > 0 ? `Only ${left} of ${product.title} are available.` : `${product.title} is sold out.`,
    target: left > 0 || line.quantity > 0 ? lineId(line, cart) : globalId('ProductVariant', variant.id),
  });
  return left;
}

function findMerchandise(id: string, shop: ShopContext, field: string[], {userErrors}: Outcome) {
  const found = findVariant(shop.world, numberOf('ProductVariant', id));
  if (!found) userErrors.push({code: 'INVALID', field, message: `The merchandise with id ${id} does not exist.`});
  return found;
}

export function addLines(
  shop: ShopContext,
  cart: Cart,
  lines: readonly Storefront.CartLineInput[],
  outcome: Outcome,
  path: string[] = [],
) {
  // Fixed before the loop to place new lines: with A and B in the cart, C goes to index 2 - 2 = 0
  // and D to 3 - 2 = 1, giving C, D, A, B.
  const before = cart.lines.length;
  lines.forEach(({merchandiseId, quantity, attributes}, place) => {
    const field = [...path, 'lines', String(place)];
    const found = findMerchandise(merchandiseId, shop, [...field, 'merchandiseId'], outcome);
    if (!found) return;
    // Serves for the comparison, which ignores ids; a real id is taken when no equal line exists.
    const wish: CartLine = {id: 0, variantId: found.variant.id, quantity: 0, attributes: attributeList(attributes)};
    const equal = cart.lines.find((line) => isSameLine(line, wish));
    const line = equal ?? {...wish, id: shop.nextId('cartLine')};
    const added = quantity ?? 1;
    // A negative addition is passed on as it is and refused: -1 on a line of 3 does not make 2.
    const wanted = added < 0 ? added : line.quantity + added;
    const allowed = allowedQuantity(wanted, found, line, cart, [...field, 'quantity'], outcome);
    if (allowed === undefined) return;
    line.quantity = allowed;
    // Behind the lines of the same request, before all older ones.
    if (!equal) cart.lines.splice(cart.lines.length - before, 0, line);
  });
  // Has to wait for the end of the loop, since the insertion index counts on no line having left.
  dropEmptyLines(cart);
}

const dropEmptyLines = (cart: Cart) => {
  cart.lines = cart.lines.filter(({quantity}) => quantity > 0);
};

const unknownLine = (id: string, field: string[]) => ({
  code: 'INVALID_MERCHANDISE_LINE',
  field,
  message: `The merchandise line with id ${id} does not exist.`,
});

const findLine = (cart: Cart, id: string) => cart.lines.find((line) => line.id === numberOf('CartLine', id));

export function updateLines(shop: ShopContext, cart: Cart, lines: readonly Storefront.CartLineUpdateInput[], outcome: Outcome) {
  lines.forEach(({id, merchandiseId, quantity, attributes}, place) => {
    const field = ['lines', String(place)];
    const line = findLine(cart, id);
    if (!line) {
      outcome.userErrors.push(unknownLine(id, [...field, 'id']));
      return;
    }
    // Without a new variant the current one is looked up again, as its limit and stock are needed.
    const found = findMerchandise(
      merchandiseId ?? globalId('ProductVariant', line.variantId),
      shop,
      [...field, 'merchandiseId'],
      outcome,
    );
    const allowed = found && allowedQuantity(quantity ?? line.quantity, found, line, cart, [...field, 'quantity'], outcome);
    // A refusal leaves variant, quantity and attributes as they were.
    if (!found || allowed === undefined) return;
    line.variantId = found.variant.id;
    line.quantity = allowed;
    // An empty list clears the attributes; null or a missing list keeps them.
    if (attributes) line.attributes = attributeList(attributes);
    // The change may have made this line equal to others, so it takes over their pieces: 2 here
    // and 3 there become 5.
    for (const equal of cart.lines.filter((other) => other !== line && isSameLine(other, line))) {
      line.quantity += equal.quantity;
      equal.quantity = 0;
    }
  });
  dropEmptyLines(cart);
}

export function removeLines(cart: Cart, lineIds: readonly string[], {userErrors}: Outcome) {
  // Lines leave after all ids are looked up, so an id named twice is no error.
  const removed = new Set<CartLine>();
  lineIds.forEach((id, place) => {
    const line = findLine(cart, id);
    if (line) removed.add(line);
    else userErrors.push(unknownLine(id, ['lineIds', String(place)]));
  });
  cart.lines = cart.lines.filter((line) => !removed.has(line));
}
