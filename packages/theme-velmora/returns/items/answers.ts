/** What the shopper tells about each item, and what the shop offers them to choose from. */
import {categoryOf, fetchProductReturnable, fetchReturnReasons, type ReturnReasonOption} from '../eligibility/service';
import {type ByVariant, joinLines, type ReturnLineItem} from '../lines';
import type {ReturnImageRecord} from '../photos/use-photo-upload';

export interface ChosenItems {
  selectedItems: ReturnLineItem[];
  itemCount: ByVariant<number>;
  sizes: ByVariant<string>;
  skus: ByVariant<string>;
  /** Of the rejected return that is tried again. */
  return_request_id: string | number | null;
}

export interface ItemAnswer {
  /** Kept through "CHANGE", as is all the rest. */
  reason?: ReturnReasonOption;
  isReasonSelected: boolean;
  description?: string;
  images: ReturnImageRecord[];
}

export const NO_ANSWER: ItemAnswer = {isReasonSelected: false, images: []};

export interface ItemTerms {
  /** As the store has it. */
  returnable?: unknown;
  reasons?: ReturnReasonOption[];
}

/** Where lines were joined, the count that came with them is only that of one. */
export function joinChosenItems({selectedItems = [], itemCount}: Partial<ChosenItems>) {
  const lines = joinLines(selectedItems.filter(({variant}) => variant?.id));
  const joined = lines.filter((line) => !selectedItems.includes(line));
  return {
    selectedItems: lines,
    itemCount: {...itemCount, ...Object.fromEntries(joined.map(({variant, quantity}) => [variant.id, quantity]))},
  };
}

async function termsOf({variant}: ReturnLineItem): Promise<[string, ItemTerms]> {
  const terms: ItemTerms = {};
  try {
    terms.returnable = await fetchProductReturnable(variant.product?.id ?? '');
    terms.reasons = (await fetchReturnReasons(categoryOf(terms.returnable))).data;
  } catch (error) {
    console.error('Error fetching data for item:', error);
  }
  return [variant.id, terms];
}

/** An item whose reads fail keeps what had come until then, and holds up no other. */
export const fetchDataForItems = async (lines: ReturnLineItem[]): Promise<ByVariant<ItemTerms>> =>
  Object.fromEntries(await Promise.all(lines.map(termsOf)));

export const isFormValid = (lines: ReturnLineItem[], answers: ByVariant<ItemAnswer>): boolean =>
  lines.length > 0 &&
  lines.map(({variant}) => answers[variant.id]).every((one) => one?.isReasonSelected && one.images.length > 0);

/** The answers as the review takes them: one record a kind. */
export function answersForReview(answers: ByVariant<ItemAnswer>) {
  const each = <Value>(read: (answer: ItemAnswer) => Value): ByVariant<Value> =>
    Object.fromEntries(Object.entries(answers).map(([id, answer = NO_ANSWER]) => [id, read(answer)]));
  return {
    clickPostReasonId: each(({reason}) => reason?.clickpostReasonId),
    reasons: each(({reason}) => reason?.name),
    descriptions: each(({description}) => description),
    images: each(({images}) => images),
  };
}
