/** Single changes of a checkout of the store's older interface. */
import {changeMethod} from '../data-source/change';
import {getCheckoutFields} from '../data-source/field-trees/checkout';
import type {ShopifySource} from '../data-source/frame';
import type {Attribute} from '../types';

/**
 * Requested with each change, so a refusal by the store comes back inside the answer beside the
 * checkout.
 */
const ERRORS = 'checkoutUserErrors { code field message }';
const answer = () => `checkout { ${getCheckoutFields()} } ${ERRORS}`;

/**
 * Builds a change for a checkout that exists. The id is declared for all of them and the given
 * types are added: for the email change that makes checkoutId 'ID!' and email 'String!'.
 */
const checkoutChange = (field: string, types: Record<string, string>) =>
  changeMethod({field, types: {checkoutId: 'ID!', ...types}, answer});

/**
 * Goes to changeMethod directly, because a new checkout has no id to send yet.
 */
const create = changeMethod({field: 'checkoutCreate', types: {input: 'CheckoutCreateInput!'}, answer});
const setAttributes = checkoutChange('checkoutAttributesUpdateV2', {input: 'CheckoutAttributesUpdateV2Input!'});

interface NewCheckout {
  lineItems?: unknown[];
  customAttributes?: Attribute[];
}

interface CheckoutDetails {
  checkoutId?: string;
  attributes?: Attribute[];
  note?: string;
}

export const checkoutChangeMethods = {
  checkoutCreate(this: ShopifySource, {lineItems, customAttributes}: NewCheckout) {
    // The attributes key is left out when none are given, rather than being sent as undefined. An
    // empty list still counts as given.
    return create.call(this, {input: {lineItems, ...(customAttributes && {customAttributes})}});
  },
  checkoutSetAttributes(this: ShopifySource, {checkoutId, attributes, note}: CheckoutDetails) {
    // Only what was given goes into the input, so a note alone leaves out customAttributes. An
    // empty note is left out too, while an empty list of attributes is sent.
    const given = {...(attributes && {customAttributes: attributes}), ...(note && {note})};
    // The id stays beside the input instead of inside it, matching the two variables declared for
    // this mutation.
    return setAttributes.call(this, {checkoutId, input: {allowPartialAddresses: true, ...given}});
  },
  checkoutLineItemsAdd: checkoutChange('checkoutLineItemsAdd', {lineItems: '[CheckoutLineItemInput!]!'}),
  checkoutLineItemsUpdate: checkoutChange('checkoutLineItemsUpdate', {lineItems: '[CheckoutLineItemUpdateInput!]!'}),
  checkoutLineItemsRemove: checkoutChange('checkoutLineItemsRemove', {lineItemIds: '[ID!]!'}),
  checkoutShippingAddressUpdateV2: checkoutChange('checkoutShippingAddressUpdateV2', {shippingAddress: 'MailingAddressInput!'}),
  checkoutEmailUpdateV2: checkoutChange('checkoutEmailUpdateV2', {email: 'String!'}),
  checkoutDiscountCodeApplyV2: checkoutChange('checkoutDiscountCodeApplyV2', {discountCode: 'String!'}),
  checkoutDiscountCodeRemove: checkoutChange('checkoutDiscountCodeRemove', {}),
  checkoutGiftCardsAppend: checkoutChange('checkoutGiftCardsAppend', {giftCardCodes: '[String!]!'}),
  checkoutCustomerAssociateV2: checkoutChange('checkoutCustomerAssociateV2', {customerAccessToken: 'String!'}),
  checkoutShippingLineUpdate: changeMethod({
    field: 'checkoutShippingLineUpdate',
    types: {checkoutId: 'ID!', shippingRateHandle: 'String!'},
    // Asks for the id alone, so unlike the other changes this answer carries none of the fields
    // from getCheckoutFields.
    answer: () => `checkout { id } ${ERRORS}`,
  }),
};
