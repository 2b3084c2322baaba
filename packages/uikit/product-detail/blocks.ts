/** The smaller blocks of the kit's product page, by their public names. */

export {ExpandableTextBlock} from './expandable-text';
export {PinCheck} from './pin-check';
export {ProductReview} from './reviews/product-review';
export {ShopifyReview} from './reviews/review-summary';
export {CounterBlock, DatePicker, ExtraPaymentInfo, LinkCloud} from './small-blocks';
export {ProductVariationBlock, ProductVariations} from './variations/product-variations';
