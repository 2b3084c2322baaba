/*
 * Defines the search page: a search field that stays at the top, and suggestions below it, of
 * which the collections can be hidden by a setting.
 */
import type {InAppPageDefinition} from '#/corvana-core/types';
import {osName, windowSize} from '#/platform/device';
import {block, WHITE} from './parts';

/** On iOS the keyboard lies over the page, and would hide the last suggestions. */
function roomForKeyboard(): number {
  if (osName() !== 'ios') return 0;
  // A window 844 high reserves 320 and one 667 high reserves 260. The size is read when the page
  // is made.
  return windowSize().height >= 800 ? 320 : 260;
}

export const searchPage = (): InAppPageDefinition => ({
  title: 'Search',
  attributes: {headerShown: false, ...WHITE, rootContainerStyle: {flex: 1, paddingBottom: roomForKeyboard()}},
  stickyHeader: {blocks: [block('shopify/search-block', 'search-block')]},
  blocks: [
    block('shopify/search-suggest', 'search-suggest'),
    block('shopify/collection-suggest', 'collection-suggest', {
      __display: '{{!checkIfTrueFalse(plugins.shopify.settings.hide_collection_suggest)}}',
    }),
  ],
});
