/*
 * Puts together four pages of blocks and derives the rows from those pages. Small helpers turn a
 * collection handle into a picture and an action, so one handle decides both what is shown and
 * what a tap opens. The pages are finished objects as soon as the module loads, with ids given by
 * `page`, and the rows at the end read id and title back from them.
 */
import {block, cartSource, heading, openPage, page, type Samples} from './sample';

const file = (name: string) => `{shop}/cdn/shop/files/${name}`;
/**
 * Here the title goes into the params alone, not beside the action name as well.
 */
const openShelf = (collectionHandle: string, title: string) => ({action: 'OPEN_COLLECTION', params: {collectionHandle, title}});

/**
 * The handle has to exist both as a collection and as a picture: 'toys' needs the file
 * 'banner-toys.svg'.
 */
const banner = (handle: string, title: string) =>
  block('corvana/banner', {
    image: {url: file(`banner-${handle}.svg`)},
    imageContainerStyle: {width: 1080, height: 540},
    corvanaAction: openShelf(handle, title),
  });

/**
 * Uses the 'category-' pictures, not those of the banners. `numColumns` equals the number of tiles
 * in the guide's layout block, so adding a tile there means looking at this number too.
 */
const tile = (handle: string, text: string) =>
  block('corvana/grid-item', {
    text,
    uri: file(`category-${handle}.svg`),
    numColumns: 4,
    enableGap: true,
    corvanaAction: openShelf(handle, text),
  });

/**
 * Shared by the first and the last image of the guide. The last one spreads it and adds a label
 * and an action, so a change here reaches both.
 */
const logo = {
  name: 'APP_TITLE_IMAGE',
  resizeMode: 'contain',
  style: {width: 160, height: 48, alignSelf: 'center', marginVertical: 12},
};

/**
 * The two schedule blocks differ in their dates so that one period is long and the other ended in
 * January 2020. Blocks inside them are numbered from the place of the parent: the banner in the
 * first, tenth on the page, is 'sample-guide-10-2'. The data of the repeat block are bare strings,
 * which is why its cell reads '{{blockItem}}' without a path behind it.
 */
const guide = page('sample-guide', 'Harness guide', [
  block('corvana/top-bar-handler', {isVisible: true}),
  block('corvana/bottom-tabs-handler', {isVisible: true}),
  block('corvana/header-icon-handler'),
  block('corvana/remoteImage', logo),
  heading('Measure first'),
  block('corvana/row', {justify: 'space-around', advancedStyle: {width: '100%'}, paddingBottom: 12}, [
    block('corvana/heading', {fontSize: 14, text: 'Neck'}),
    block('corvana/heading', {fontSize: 14, text: 'Chest'}),
    block('corvana/heading', {fontSize: 14, text: 'Back'}),
  ]),
  block('corvana/video', {url: file('how-to-measure.mp4'), height: 220, controls: true, repeat: true, muted: true}),
  block('corvana/slot'),
  block('corvana/slot-block', {key: 'guide'}),
  block('corvana/schedule-block', {startTime: '2020/01/01', endTime: '2099/12/31'}, [
    heading('On offer now'),
    banner('toys', 'Toys'),
  ]),
  block('corvana/schedule-block', {startTime: '2020/01/01', endTime: '2020/01/31'}, [
    heading('Last winter'),
    banner('beds', 'Beds'),
  ]),
  heading('For the walk and after'),
  block('corvana/layout-block', {displayType: {type: 'horizontal'}}, [
    tile('treats', 'Treats'),
    tile('toys', 'Toys'),
    tile('grooming', 'Grooming'),
    tile('beds', 'Beds'),
  ]),
  block('corvana/menu', {}, [
    block('corvana/actionbar', {title: 'Dog food', corvanaAction: openShelf('dog-food', 'Dog food')}),
    block('corvana/actionbar', {title: 'Pharmacy', corvanaAction: openShelf('pharmacy', 'Pharmacy')}),
  ]),
  block('corvana/repeat-item', {data: ['Measure twice', 'Between two sizes, take the larger']}, [
    block('corvana/table-cell', {title: '{{blockItem}}'}),
  ]),
  block('corvana/auto-height-webview', {
    source: {html: '<p style="font: 15px sans-serif">Two fingers should fit under each strap.</p>'},
  }),
  block('corvana/remoteTouchableImage', {...logo, accessibilityLabel: 'Home', corvanaAction: {action: 'GO_TO_HOME'}}),
]);

/**
 * `menuBlock` is the name of a block as text, not a nested block, so `withIds` does not see it and
 * gives it no id.
 */
const forBuilders = page('sample-for-builders', 'For page builders', [
  heading('What a menu block is given'),
  block('corvana/core-menu', {menuBlock: 'corvana/sample-core-menu'}),
]);

const playground = page('sample-playground', 'Layout playground', [block('corvana/sal-play')], {
  attributes: {renderType: 'normal', rootContainerStyle: {flex: 1}, contentContainerStyle: {flex: 1}},
});

const shortCart = page('sample-short-cart', 'A short cart', [block('shopify/cart-message'), block('shopify/cart-line-items')], {
  dataSource: cartSource,
  stickyFooter: {blocks: [block('shopify/checkout-button')]},
});

/**
 * Taking id and title from the pages keeps the rows in step with them. `String` is needed because
 * a title is typed as unknown in `SamplePage`. A new page belongs in both arrays: the first gives
 * it a row, the second adds the page itself.
 */
export const rendererSamples: Samples = {
  title: 'Blocks of the renderer',
  rows: [guide, shortCart, forBuilders, playground].map(({inAppPageId, title}) => ({
    title: String(title),
    action: openPage(inAppPageId),
  })),
  pages: [guide, shortCart, forBuilders, playground],
};
