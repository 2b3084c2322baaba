import {block, page, withIds} from '../samples/sample';

/** What the search box of the home page opens, by this odd id. */
export const homeSearch = page(
  'dddemo',
  'Search',
  [block('shopify/search-terms', {viewSingle: true}), block('corvana/recent-search-wrapper'), block('corvana/trending-search')],
  {
    attributes: {backgroundColor: '#fff', headerShown: false},
    stickyHeader: {blocks: withIds([block('shopify/search-block')], 'dddemo-header')},
  },
);
