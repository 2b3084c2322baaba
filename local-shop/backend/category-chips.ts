/*
 * Serves a fixed table of filter chips for a collection, found by the collection's name or by a
 * search keyword, with picture addresses built on the host that was asked.
 */
import {Hono} from 'hono';

/**
 * The picture is a file name without its ending: the route adds "_200x.svg". A chip without a tag
 * is sent with an empty one.
 */
type Chip = [name: string, collection: string, picture: string, tag?: string];

/** The collection itself stands first. */
const chips = new Map<string, Chip[]>([
  [
    'dog-food',
    [
      ['All dog food', 'dog-food', 'category-dog-food'],
      ['Dry food', 'dry-dog-food', 'brisko-chicken-1', 'Bestseller'],
      ['Wet food', 'wet-dog-food', 'tandoo-fish-supper-1'],
      ['Puppy food', 'puppy-food', 'oakpup-puppy-chicken-kibble-1'],
      ['Treats', 'treats', 'jollo-peanut-crunchies-1'],
      ['Diets and care', 'pharmacy', 'renal-diet-1'],
    ],
  ],
  [
    'cat-food',
    [
      ['All cat food', 'cat-food', 'category-cat-food'],
      ['Dry food', 'dry-cat-food', 'miolo-salmon-kibble-1'],
      ['Wet food', 'wet-cat-food', 'miolo-tuna-in-jelly-1', 'Bestseller'],
      ['Kitten food', 'kitten-food', 'miolo-kitten-kibble-1'],
      ['Treats', 'treats', 'miolo-catnip-pillows-1'],
      ['Diets and care', 'pharmacy', 'nuvvet-hairball-paste-1'],
    ],
  ],
]);

/** The shelves between which a collection's page lets the shopper switch. */
export function categoryChipRoutes() {
  return new Hono().get('/collection/category-filter/app', (context) => {
    const {collectionName, searchKeyword = ''} = context.req.query();
    // The keyword counts only when collectionName is absent, not when it is empty. "Dog Food"
    // becomes "dog-food" and finds its chips; an unknown name gives an empty list, not an error.
    const found = chips.get(collectionName ?? searchKeyword.toLowerCase().replaceAll(' ', '-')) ?? [];
    return context.json({
      categoryFilters: found.map(([filterName, fetchedCollectionName, picture, tag = '']) => ({
        filterName,
        filterImage: `${new URL(context.req.url).origin}/cdn/shop/files/${picture}_200x.svg`,
        fetchedCollectionName,
        tag,
      })),
    });
  });
}
