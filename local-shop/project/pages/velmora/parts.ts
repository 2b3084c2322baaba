/** What Velmora's own pages are put together from. */
import {block} from '../../samples/sample';

type Members = Record<string, unknown>;

/**
 * {shop} has no dollar sign, so it stays in the string as a placeholder to be filled in later. The
 * name needs its ending here.
 */
export const file = (name: string) => `{shop}/cdn/shop/files/${name}`;
/**
 * Adds the ending itself: "face-max" becomes face-max.svg.
 */
export const picture = (name: string) => ({url: file(`${name}.svg`)});
/**
 * Meant to be spread into a block's attributes. A second spread would replace the first one whole,
 * not merge with it.
 */
export const labels = (blockLabel: string, resourceName: string) => ({__corvana_analytics: {blockLabel, resourceName}});

const shelf = (number: number, title: string) => ({
  action: 'OPEN_COLLECTION',
  collectionId: `gid://shopify/Collection/${number}`,
  title,
});

/**
 * Follows from what `shelf` returns, so a field added there needs no second declaration.
 */
export type Shelf = ReturnType<typeof shelf>;

/** The action that opens each collection. */
export const shelves = {
  dogFood: shelf(2002, 'Dog food'),
  catFood: shelf(2003, 'Cat food'),
  treats: shelf(2004, 'Treats'),
  toys: shelf(2005, 'Toys'),
  beds: shelf(2006, 'Beds'),
  grooming: shelf(2007, 'Grooming'),
  pharmacy: shelf(2008, 'Pharmacy'),
  deals: shelf(2009, 'Deals'),
  dryDogFood: shelf(2014, 'Dry food'),
  wetDogFood: shelf(2015, 'Wet food'),
  puppyFood: shelf(2016, 'Puppy food'),
  dryCatFood: shelf(2017, 'Dry food'),
  wetCatFood: shelf(2018, 'Wet food'),
  kittenFood: shelf(2019, 'Kitten food'),
};

/**
 * The page to show is a web address, so it travels in `params`.
 */
export const consultAVet = {
  action: 'OPEN_INAPP_PAGE',
  pageId: 'WebViewPage',
  title: 'Consult a vet',
  params: {url: '{shop}/pages/consult-a-vet'},
};

/**
 * The title is inside `params` here, not beside the action as in consultAVet.
 */
export const healthReport = {action: 'OPEN_INAPP_PAGE', pageId: 'PetHealthReport', params: {title: 'Pet health report'}};

export const gap = (height = 16) => block('corvana/spacer', {height});

/** At the end of the home page, over which the view-cart bar floats. */
export const roomForCartBar = () => gap(88);

/** It brings the room between two sections with it. */
export const title = (text: string, more: Members = {}) =>
  block('corvana/heading', {text, fontSize: 18, bold: true, paddingLeft: 12, paddingTop: 16, paddingBottom: 8, ...more});

/**
 * With the width fixed at 1080, the height sets the proportions: 540 is half as high as wide, 360
 * a strip of a third.
 */
export const banner = (name: string, corvanaAction: Members, height = 540) =>
  block('corvana/banner', {image: picture(name), imageContainerStyle: {width: 1080, height}, corvanaAction});

/**
 * The picture's name comes without its ending. The action must have a title, because `needs`
 * prints it on the tile.
 */
export type Need = [picture: string, action: Members & {title: string}];

/**
 * Four to a line, so the eight entries of dogNeeds or catNeeds fill two lines exactly.
 */
export const needs = (entries: Need[], more: Members = {}) =>
  block(
    'corvana/grid',
    {itemsPerLine: 4, enableGap: true, ...more},
    entries.map(([name, corvanaAction]) =>
      block('corvana/grid-item', {
        text: corvanaAction.title,
        image: picture(name),
        thumbnail_meta: {width: 400, height: 400},
        corvanaAction,
      }),
    ),
  );

/**
 * Treats, toys, beds, grooming and pharmacy open the same collections as in catNeeds; the food
 * shelves and the pictures differ.
 */
export const dogNeeds: Need[] = [
  ['category-dog-food', shelves.dryDogFood],
  ['need-dog-wet', shelves.wetDogFood],
  ['need-puppy', shelves.puppyFood],
  ['category-treats', shelves.treats],
  ['category-toys', shelves.toys],
  ['need-dog-beds', shelves.beds],
  ['need-dog-grooming', shelves.grooming],
  ['category-pharmacy', shelves.pharmacy],
];

/**
 * The general cat food picture stands for wet food here, whereas dogNeeds uses its general one for
 * dry food.
 */
export const catNeeds: Need[] = [
  ['need-cat-dry', shelves.dryCatFood],
  ['category-cat-food', shelves.wetCatFood],
  ['need-kitten', shelves.kittenFood],
  ['need-cat-treats', shelves.treats],
  ['need-cat-toys', shelves.toys],
  ['category-beds', shelves.beds],
  ['category-grooming', shelves.grooming],
  ['need-cat-pharmacy', shelves.pharmacy],
];

/** The slider's "View more" moves up beside the title. */
export const titledSlider = (text: string, corvanaAction: Shelf) => [
  title(text, {marginBottom: -34}),
  block('velmora/custom-product-slider', {corvanaAction, view_more: true}),
];

/**
 * Takes nothing but the collection's id from the shelf. `more` lands beside `config`, so a
 * `config` in it would replace the collection.
 */
export const scroller = ({collectionId}: Shelf, more: Members = {}) =>
  block('corvana/shopify-prebuild-product-scroller', {config: {collectionId}, ...more});

/**
 * The same block as `scroller`, laid out as a grid, with twelve products unless the caller asks
 * for another number.
 */
export const productGrid = (of: Shelf, numberOfProducts = 12) => scroller(of, {layout: 'grid', numberOfProducts});
