/** What sets a cart line apart from an ordinary one. */
import {amountOf} from '#/commerce/cart/amounts';
import type {ShopifyCartLine} from '#/commerce/types';

const GIFT_TAGS = ['free_gift_new', 'surprise_gift'];
const TAGS_WITHOUT_PAGE = [...GIFT_TAGS, 'surprise-gift', 'free-gift-new', 'rewards', 'Sample_Product'];

export function lineKind({merchandise, attributes}: ShopifyCartLine, isFree: boolean) {
  const hasAny = (tags: string[]) => tags.some((tag) => merchandise.product?.tags?.includes(tag));
  const surpriseLabel = attributes?.find(({key}) => key === 'CartSupriseGift')?.value || undefined;
  const price = amountOf(merchandise.price);
  const isGiftTagged = hasAny(GIFT_TAGS);
  return {
    surpriseLabel,
    isGiftTagged,
    isBxgy: hasAny(['bxgy']),
    /** One rupee is a token, not a price. */
    readsAsFree: Boolean(surpriseLabel) || price <= 1,
    hasNoPrice: price < 1,
    /** The shopper chooses how many. */
    isOrdinary: !isFree && !isGiftTagged && !surpriseLabel,
    hasPage: !hasAny(TAGS_WITHOUT_PAGE),
  };
}

export type LineKind = ReturnType<typeof lineKind>;
