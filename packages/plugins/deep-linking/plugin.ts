import {addFilter} from '#/corvana-core/hooks/hooks';
import type {PluginDefinition} from '#/corvana-core/types';
import {getActionForWebviewUrl, getActionFromSettingsRedirectUrls} from './rows';

/** Leads links, and pages that a web view is about to load, to the actions that the shop has configured. */
export const deepLinkingPlugin: PluginDefinition = {
  id: 'deep-linking',
  name: 'Deeplinking',
  activate() {
    addFilter(
      'deeplink-url-custom-action',
      'deeplink-custom-action',
      (action: unknown, link: {url: string}) => action || getActionFromSettingsRedirectUrls(link),
    );
    addFilter('webview-custom-url-filters', 'shopify-filters', getActionForWebviewUrl);
  },
};
