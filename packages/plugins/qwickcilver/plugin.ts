import {tell} from '#/commerce/customer/tell';
import type {Attribute} from '#/commerce/types';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {insertBlock} from '#/corvana-core/pages/edit-blocks';
import type {ActionContext, AnyRecord, PluginDefinition} from '#/corvana-core/types';
import {getPath} from '#/platform/values';
import {editPage} from '../edit-page';
import {GIFT_CARD, giftCardDetails, giftCardFormBlock} from './form';

/** Absent once a filter has refused it. */
type AddRequest = {lineItems: {customAttributes?: Attribute[]}[]} | undefined;

const MESSAGE_DELAY = 200;

async function withGiftCardDetails(
  given: AddRequest | Promise<AddRequest>,
  {pageState, handleAction}: ActionContext,
): Promise<AddRequest> {
  const request = await given;
  if (!request || getPath(pageState, 'blockData.node.productType') !== GIFT_CARD) return request;
  const details = giftCardDetails(pageState?._formData as AnyRecord | undefined);
  if ('refusal' in details) {
    setTimeout(() => void tell(handleAction, details.refusal), MESSAGE_DELAY);
    return undefined;
  }
  const [line, ...others] = request.lineItems;
  const customAttributes = [...(line?.customAttributes ?? []), ...details.attributes];
  return {...request, lineItems: [{...line, customAttributes}, ...others]};
}

function addWidgetinProductDetail(): void {
  editPage('productDetail', 'qwickcilver', ({blocks = []}) => {
    const at = blocks.findIndex(({name}) => name === 'corvana/shopify-product-variation');
    if (at >= 0) insertBlock(blocks, {at}, giftCardFormBlock());
  });
  addFilter('shopify-add-to-cart-params', 'qwickcilver', withGiftCardDetails);
}

/** A gift card joins the cart only with its recipient and sender. */
export const qwickcilverPlugin: PluginDefinition = {id: 'qwickcilver', name: 'Qwickcilver', activate: addWidgetinProductDetail};
