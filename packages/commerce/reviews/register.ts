import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {ShopifyReviewList, ShopifyReviewListSummery, ShopifyReviewSummaryWrapper, ShowAllReviewButton} from './blocks/lists';
import {ReviewListItem} from './blocks/review-item';
import {ReviewSummary} from './blocks/summary';
import {AddReview} from './forms/add-review';
import {AddReview as OlderAddReview} from './forms/older-form';

export function registerReviewBlocks(): void {
  registerBlockTypes([
    blockType('shopify/review-item', () => ReviewListItem),
    blockType('shopify/review-list', () => ShopifyReviewList),
    blockType('shopify/review-summery', () => ReviewSummary),
    blockType('shopify/review-summery-wrapper', () => ShopifyReviewSummaryWrapper),
    blockType('shopify/shopify-review-list-preview', () => ShopifyReviewListSummery),
    blockType('shopify/show-all-review', () => ShowAllReviewButton),
    blockType('shopify/product-review-add', () => AddReview),
    blockType('corvana/shopify-add-review', () => OlderAddReview),
  ]);
}
