/*
 * Builds three pages as plain nested objects and exports them with a row for each. Nothing is
 * drawn here: `block` makes the pieces, `page` gives them ids from their places, and a row's
 * action carries just the id of the page to open. That id is an ordinary string, so the text in a
 * row has to match the first argument of `page` exactly. The tabs lean on the same rule, for they
 * name the page of cards by its id instead of containing it.
 */
import {block, openPage, page, type Samples, withIds} from './sample';

/**
 * The braces around shop have no dollar sign, so they stay in the text: 'face-max' gives
 * '{shop}/cdn/shop/files/face-max.svg', and an address has to replace {shop} before the picture
 * can be fetched.
 */
const picture = (name: string) => `{shop}/cdn/shop/files/${name}.svg`;
/**
 * The title goes in twice, beside the action and inside its params. Template texts such as
 * '{{blockItem.node.handle}}' pass through unchanged, so one helper serves fixed shelves and
 * repeated cards alike.
 */
const openShelf = (collectionHandle: string, title: string) => ({
  action: 'OPEN_COLLECTION',
  title,
  params: {collectionHandle, title},
});
const title = (content: string) => block('corvana/text', {content, size: 'lg', style: {padding: 12}});
const promise = (iconName: string, name: string, subTitle: string) =>
  block('core/column', {}, [block('corvana/feature-card', {iconName, iconSize: 24, title: name, subTitle})]);
const FILL = {flex: 1};
const WHOLE_SCREEN = {renderType: 'normal', rootContainerStyle: FILL, contentContainerStyle: FILL};

/**
 * The footer calls `withIds` itself because `page` numbers the blocks of its third argument and
 * copies the fourth as it stands. The longer prefix keeps the ids apart: the button becomes
 * 'sample-components-footer-1', while the first block of the page is 'sample-components-1'.
 */
const components = page(
  'sample-components',
  'Filters and buttons',
  [
    block('shopify/address-chooser-modal'),
    block('corvana/quick-filters'),
    block('corvana/frequently-used-filters', {themeColor: '#EF6C00'}),
    block('corvana/block-card', {
      title: 'Toys for rainy days',
      accessButton: 'View all',
      corvanaAction: openShelf('toys', 'Toys'),
    }),
    block('corvana/layout-icon', {
      iconName: 'shopping-cart',
      itemCount: 3,
      iconContainerStyle: {alignSelf: 'flex-start'},
      corvanaAction: {action: 'OPEN_CART'},
    }),
    block('corvana/app-image'),
    block('core/column'),
  ],
  {
    stickyFooter: {
      blocks: withIds(
        [
          block('corvana/floating-button', {
            label: 'Need help?',
            iconName: 'help-circle',
            visibilityStatus: true,
            corvanaAction: openPage('help'),
          }),
        ],
        'sample-components-footer',
      ),
    },
  },
);

/**
 * Ids grow with the nesting: the columns are the second block, so the first feature card, inside
 * its own column, gets 'sample-content-2-1-1'. The first of the cards takes its texts from a data
 * source, and its '{{blockItem...}}' strings must fit one entry of the collection edges; the cards
 * after it carry fixed texts.
 */
const content = page('sample-content', 'Why Velmora', [
  title('Good care, close at hand'),
  block('core/columns', {}, [
    promise('truck', 'Fast delivery', 'In 1 to 6 days'),
    promise('heart', 'Our vets', 'Ask for free'),
    promise('refresh-cw', 'Easy returns', 'For 30 days'),
  ]),
  block('corvana/card', {
    dataSource: {
      source: 'shopify',
      repeatable: 'Yes',
      repeatItem: 'DataSource',
      attributes: {mapping: {items: 'data.data.collections.edges'}, methodName: 'collections', params: {}},
    },
    hasPages: false,
    title: '{{blockItem.node.title}}',
    featureImg: '{{blockItem.node.image.url}}',
    corvanaAction: openShelf('{{blockItem.node.handle}}', '{{blockItem.node.title}}'),
  }),
  block('corvana/card', {
    type: 'type-1',
    featureImg: picture('category-beds'),
    titleMeta: 'Guide',
    title: 'Choosing a bed',
    excerpt: 'Measure your dog asleep, from nose to tail, and add a hand.',
    meta: [
      {id: 1, iconName: 'clock', title: '3 min'},
      {id: 2, iconName: 'user', title: 'Dr. Rao'},
    ],
    corvanaAction: openShelf('beds', 'Beds'),
  }),
  block('corvana/card', {
    type: 'type-2',
    featureImg: picture('category-treats'),
    title: 'Treats for training',
    excerpt: 'From ₹149',
    strikeText: '₹199',
    message: {title: 'Only this week'},
    corvanaAction: openShelf('treats', 'Treats'),
  }),
  block('corvana/card', {
    type: 'review',
    featureImg: picture('face-max'),
    title: 'Asha and Max',
    excerpt: '4.5',
    extraText: 'The parcel came a day early, and Max opened it himself.',
  }),
  block('corvana/html', {
    content: '<h3>Our story</h3><p>We began with <b>one shelf</b> of dog food, and still taste-test with the same dogs.</p>',
  }),
  block('corvana/expandable-text-block', {
    blockTitle: 'Where we buy',
    content: '<p>Straight from the makers, never from resellers.</p>',
    expandable: true,
    expanded: true,
  }),
  block('corvana/expandable-text-block', {
    blockTitle: 'How we pack',
    content: '<p>In paper and card, with nothing that a pet could swallow.</p>',
    expandable: true,
  }),
  block('corvana/blocksView', {renderType: 'normal'}, [block('corvana/social-link-bar'), block('corvana/skeleton-placeholder')]),
]);

/**
 * Just the id of a page is kept, not its blocks. 'sample-content' is defined above, whereas
 * 'delivery-note' is not among the pages of this group.
 */
const tab = (label: string, pageId: string) => block('corvana/tab', {label, pageId});
const tabs = page(
  'sample-tabs',
  'About us',
  [block('corvana/tab-block', {buttonTab: true}, [tab('Why Velmora', 'sample-content'), tab('Delivery', 'delivery-note')])],
  {attributes: WHOLE_SCREEN},
);

/**
 * A page has to stand in `pages` as well as in a row, because the row holds no more than its id.
 */
export const librarySamples: Samples = {
  title: 'Content',
  rows: [
    {title: 'Filters and buttons', action: openPage('sample-components')},
    {title: 'Cards and texts', action: openPage('sample-content')},
    {title: 'Tabs over pages', action: openPage('sample-tabs')},
  ],
  pages: [components, content, tabs],
};
