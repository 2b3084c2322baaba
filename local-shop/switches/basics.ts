/*
 * Strips the shop to its basic plugins and pages, or sets the browser's system; switches elsewhere
 * name these under "on".
 */
import {basicPlugins} from '../project/basic-shop';
import home from '../project/pages/basic/home.json';
import tabHome from '../project/pages/basic/tab-home.json';
import type {Switch} from './switch';

export const basicSwitches: Record<string, Switch> = {
  'default-theme': {
    shows: 'The shop without a theme of its own, on every page.',
    apply({configuration, page, plugin}) {
      configuration.theme.tag = undefined;
      // Replaces the whole list, so the edits of plugins below must come after it; done earlier,
      // their settings could be lost with the old list.
      configuration.plugins = basicPlugins(configuration.plugins);
      plugin('shopify', {enable_wishlist_floating_button: '1'});
      page('home', home);
      page('tabHome', tabHome);
    },
  },
  'as-android': {
    shows: 'The browser answers as an Android phone wherever the shop decides by system.',
    apply: ({builtIn}) => builtIn({browser_os: 'android'}),
  },
  'as-ios': {
    shows: 'The browser answers as an iPhone wherever the shop decides by system.',
    apply: ({builtIn}) => builtIn({browser_os: 'ios'}),
  },
};
