/*
 * Links the block names that pages refer to with the views that draw them. Pages find a block by
 * its exact name, so the spelling "summery" has to stay as it is. The two add-review names lead to
 * different forms.
 */
import {blockType, registerBlockTypes, STILL} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';

export function registerReviewBlocks(): void {
  registerBlockTypes([
    blockType('shopify/review-item', later('ReviewListItem')),
    blockType('shopify/review-list', later('ShopifyReviewList')),
    blockType('shopify/review-summery', later('ReviewSummary')),
    blockType('shopify/review-summery-wrapper', later('ShopifyReviewSummaryWrapper')),
    blockType('shopify/shopify-review-list-preview', later('ShopifyReviewListSummery')),
    blockType('shopify/show-all-review', later('ShowAllReviewButton')),
    blockType('shopify/product-review-add', later('AddReview')),
    blockType('corvana/shopify-add-review', later('OlderAddReview'), STILL),
  ]);
}
