import type {Action} from '#/corvana-core/types';

/** Opens the results over the present page. */
export const listProductsFor = (text: string): Action => ({
  action: 'LIST_PRODUCT',
  params: {searchResult: true, title: text, searchQuery: text, search: text},
});

/** The results take the place of the search page, so that "back" leads to where the shopper came from. */
export function searchAction(text: string): Action {
  const {action, params} = listProductsFor(text);
  return {action, params: {replacePage: true, ...params}};
}
