/*
 * Makes sure that a gift card enters the cart with its recipient and sender, by guarding two ways
 * in. The product page gets the form, and a filter on the add-to-cart request copies what was
 * typed into the first line or cancels the request. A second hook goes through the lines of a cart
 * change, whatever page they come from, and holds back gift cards without a recipient. Both take
 * the typed values from the page state's _formData and leave the checks to giftCardDetails.
 */
import {productsStore} from '#/commerce/caches/products';
import {nodeOf} from '#/commerce/catalogue/product-analytics';
import type {Attribute, CartLineChange} from '#/commerce/types';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {insertBlock} from '#/corvana-core/pages/edit-blocks';
import {asList} from '#/corvana-core/templates/values';
import type {ActionContext, AnyRecord, PluginDefinition} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {getPath} from '#/platform/values';
import {attachFunction} from '../attach-function';
import type {RuledChange} from '../cart-rules/lines';
import {editPage} from '../edit-page';
import {GIFT_CARD, giftCardDetails, giftCardFormBlock, hasRecipient} from './form';

/** Absent once a filter has refused it. */
type AddRequest = {lineItems: {customAttributes?: Attribute[]}[]} | undefined;

/**
 * Milliseconds between the refusal of a request and its message.
 */
const MESSAGE_DELAY = 200;

/**
 * Products of another type pass through untouched. For a gift card the result is either the
 * request with its details or undefined, which stops the adding.
 */
async function withGiftCardDetails(
  given: AddRequest | Promise<AddRequest>,
  {pageState, handleAction}: ActionContext,
): Promise<AddRequest> {
  // An earlier filter may hand over a promise, or undefined when it has already refused.
  const request = await given;
  if (!request || getPath(pageState, 'blockData.node.productType') !== GIFT_CARD) return request;
  const details = giftCardDetails(pageState?._formData as AnyRecord | undefined);
  if ('refusal' in details) {
    // The message is not awaited, so the refusal returns at once and the message follows it.
    setTimeout(() => void tell(handleAction, details.refusal), MESSAGE_DELAY);
    return undefined;
  }
  // Only the first line takes the form's details; attributes it already had stay in front of them.
  const [line, ...others] = request.lineItems;
  const customAttributes = [...(line?.customAttributes ?? []), ...details.attributes];
  return {...request, lineItems: [{...line, customAttributes}, ...others]};
}

/**
 * The cache is asked only when the product at hand has an id but no type. An empty type counts as
 * known and means no gift card.
 */
async function isGiftCard({product}: CartLineChange): Promise<boolean> {
  const {id, productType} = nodeOf(product);
  const type = productType ?? ((id && (await productsStore.getProduct(id))) || undefined)?.productType;
  return type === GIFT_CARD;
}

/** Lists, bundles and links add products too. On the card's own page its form may be filled; from elsewhere that page opens. */
async function holdBackNamelessCards(
  pending: RuledChange | Promise<RuledChange>,
  {pageState, navigationRoute}: Partial<ActionContext> = {},
): Promise<RuledChange> {
  // Called before the first await, with the route that the change came from; the answer is asked
  // for only once a line has been refused.
  const isInFront = pageInFront(navigationRoute);
  // This object is altered in place and returned, so messages that earlier rules put on it are
  // kept.
  const change = await pending;
  const ready: CartLineChange[] = [];
  for (const line of change.lineItemsToAdd ?? []) {
    const given = asList<Attribute>(line.customAttributes);
    // Lines that already name a recipient pass first, which spares the product lookup and keeps
    // the details from being added twice.
    if (hasRecipient(given) || !(await isGiftCard(line))) {
      ready.push(line);
      continue;
    }
    const {id: productId} = nodeOf(line.product);
    const isOnPage = getPath(pageState, 'blockData.node.id') === productId;
    // The typed values belong to the product of the open page. For any other product the form is
    // taken as empty, which yields the refusal about unfilled fields.
    const details = giftCardDetails(isOnPage ? (pageState?._formData as AnyRecord | undefined) : undefined);
    if ('attributes' in details) ready.push({...line, customAttributes: [...given, ...details.attributes]});
    else {
      change.messages = [...(change.messages ?? []), {message: details.refusal}];
      // Opens the card's page only if the shopper is still on the page where the adding began, and
      // doesn't wait for it.
      if (!isOnPage && isInFront()) void handleAction({action: 'OPEN_PRODUCT', params: {productId, variantId: line.variantId}});
    }
  }
  return Object.assign(change, {lineItemsToAdd: ready});
}

function addWidgetinProductDetail(): void {
  editPage('productDetail', 'qwickcilver', ({blocks = []}) => {
    // The form goes in right before the variation block; a page without that block at its top
    // level gets no form.
    const at = blocks.findIndex(({name}) => name === 'corvana/shopify-product-variation');
    if (at >= 0) insertBlock(blocks, {at}, giftCardFormBlock());
  });
  addFilter('shopify-add-to-cart-params', 'qwickcilver', withGiftCardDetails);
  attachFunction('manage-cart-before-update', 'qwickcilver-recipient', holdBackNamelessCards);
}

/** A gift card joins the cart only with its recipient and sender. */
export const qwickcilverPlugin: PluginDefinition = {id: 'qwickcilver', name: 'Qwickcilver', activate: addWidgetinProductDetail};
