/*
 * Lists blocks for a photo feed and a payment widget; they are exported without a page, to be
 * placed in one.
 */
import {block, heading} from './sample';

/**
 * Each post found under data.data becomes one grid item, which reads its caption, image and link
 * from blockItem.
 */
const posts = {
  source: 'instagram',
  repeatable: true,
  attributes: {methodName: 'getInstaFeedPosts', mapping: {items: 'data.data'}},
};

/** Part of the page "plugin-samples". */
export const integrationBlocks = [
  heading('From our Instagram'),
  block('corvana/grid-item', {
    numColumns: 3,
    dataSource: posts,
    text: '{{blockItem.caption}}',
    image: {url: '{{blockItem.image}}'},
    thumbnail_meta: {width: 400, height: 400},
    corvanaAction: {action: 'OPEN_INSTA_FEED_POST', url: '{{blockItem.link}}'},
  }),
  heading('A bed for ₹2,400'),
  block('corvana/sezzle-in-widget', {totalPrice: 2400, merchant_uuid: 'local-merchant'}),
];
