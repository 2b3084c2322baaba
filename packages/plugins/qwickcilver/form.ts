/** Who gives a gift card to whom: the form on its page, and the attributes that its cart line gets from it. */
import type {Attribute} from '#/commerce/types';
import type {AnyRecord, Block} from '#/corvana-core/types';

/**
 * Compared with === against the product type of the open page and of a cart line, so case and
 * spelling must match the store's exactly.
 */
export const GIFT_CARD = 'qwikcilver_gift_card';

/** Line attribute → label, in the order of the form. */
const labels = {
  _recipient_name: "Recipient's Name*",
  '_Gift to Email': "Recipient's Email*",
  _sender_name: "Sender's Name*",
  _sender_email: "Sender's Email*",
  '_QC Message': 'Message ( Optional) ',
};
/**
 * Ties the lists below to the labels: a key that the form doesn't have fails to compile.
 */
type Key = keyof typeof labels;

/**
 * Its order becomes the order of the line's attributes, which differs from that of the form.
 */
const required: Key[] = ['_Gift to Email', '_recipient_name', '_sender_email', '_sender_name'];
/**
 * Both are required too, so a blank one is refused as missing before its shape is tested.
 */
const emails: Key[] = ['_Gift to Email', '_sender_email'];
/**
 * The inputs are named by this and the typed values are read back by it, so '_sender_name' travels
 * as 'properties[_sender_name]'. Change both sides together.
 */
const fieldName = (key: string) => `properties[${key}]`;

export const giftCardFormBlock = (): Block => ({
  name: 'corvana/blocksView',
  clientId: 'form-field-qwickcilver',
  attributes: {
    __display: `{{blockItem.node.productType === "${GIFT_CARD}"}}`,
    headerShown: false,
    renderType: 'normal',
    rootContainerStyle: {paddingTop: 12, paddingHorizontal: 12, backgroundColor: '#fff'},
  },
  innerBlocks: Object.entries(labels).map(([key, label]) => ({
    name: 'corvana/floating-label-input',
    clientId: `gift-card${key}`,
    attributes: {label, name: fieldName(key), status: 'grey'},
  })),
});

/**
 * Looks at the key alone; an empty recipient counts as present.
 */
export const hasRecipient = (attributes: Attribute[]): boolean => attributes.some(({key}) => key === '_recipient_name');

export const validateIsEmail = (text: string): boolean => /^\w+(?:[.-]\w+)*@\w+(?:[.-]\w+)*\.\w{2,}$/.test(text);

/**
 * Missing fields are reported before malformed addresses, and one refusal is given at a time.
 */
export function giftCardDetails(form: AnyRecord | undefined): {attributes: Attribute[]} | {refusal: string} {
  // An absent form or field becomes '', which is falsy, so this reader also serves as the test in
  // every and filter.
  const typed = (key: Key) => String(form?.[fieldName(key)] ?? '');
  if (!required.every(typed)) return {refusal: 'Please fill all the fields'};
  if (!emails.map(typed).every(validateIsEmail)) return {refusal: 'Invalid email'};
  // An empty message is left out, so the line gains four attributes without it and five with it.
  const filled = [...required, '_QC Message' as const].filter(typed);
  return {attributes: filled.map((key) => ({key, value: typed(key)}))};
}
