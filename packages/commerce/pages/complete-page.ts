/** Every page passes here on its way to the screen, before plugins and theme see it. */
import {addFilter, applyFilters} from '#/corvana-core/hooks/hooks';
import {workingCopy} from '#/corvana-core/pages/working-copy';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {isEmpty} from '#/corvana-core/settings/readings';
import type {AnyRecord, InAppPageDefinition} from '#/corvana-core/types';
import {defaultPageMetadata} from './defaults';

/** Blocks that draw nothing and set the bars around a page, each behind its setting. */
const barHandlers: [setting: string, name: string, attributes: (pageId: string) => AnyRecord][] = [
  ['enable_header_icon_handler', 'corvana/header-icon-handler', () => ({iconName: 'APP_TITLE_IMAGE'})],
  [
    'enable_bottom_bar_handler',
    'corvana/bottom-tabs-handler',
    (pageId) => ({source: 'default', isVisible: !['CheckoutPaymentWebview', 'ZoomableImage'].includes(pageId)}),
  ],
  [
    'enable_top_bar_handler',
    'corvana/top-bar-handler',
    (pageId) => ({isVisible: !applyFilters<string[]>('custom-top-bar-pageId-hide', []).includes(pageId)}),
  ],
];

/**
 * Works on copies: the given page and its footer stay as they were, and the given object itself
 * comes back when no handler is added.
 */
function withBarHandlers(given: InAppPageDefinition, pageId: string): InAppPageDefinition {
  let page = given;
  try {
    for (const [setting, name, attributes] of barHandlers) {
      if (!getExtensionAsBoolean('app-settings', setting)) continue;
      const footer = page.stickyFooter?.blocks ?? [];
      // A handler that the page brings itself wins, wherever it stands in the footer or the
      // blocks. Blocks nested inside others are not searched.
      if ([...footer, ...(page.blocks ?? [])].some((block) => block.name === name)) continue;
      page = {...page, stickyFooter: {...page.stickyFooter, blocks: [...footer, {name, attributes: attributes(pageId)}]}};
    }
  } catch (error) {
    // `page` is replaced after each handler, so those added before the failure stay.
    console.error(`Page "${pageId}" is shown without some handlers of its bars:`, error);
  }
  return page;
}

/**
 * Changes the given object in place when no handler was added, as `page` is then that same object.
 */
export function completePage(given: InAppPageDefinition, {pageId}: {pageId: string}): InAppPageDefinition {
  const page = withBarHandlers(given, pageId);
  // Without the check for an own member, an id such as `constructor` would find what every object
  // inherits.
  const defaults = Object.hasOwn(defaultPageMetadata, pageId) ? defaultPageMetadata[pageId] : undefined;
  const takesDataSource = applyFilters<unknown>('corvana-default-page-datasource', true, {pageId, pageData: page});
  // Members are filled whole, not merged: a product page with its own `dataSource` keeps it and
  // still gains `pageTypes` and `pageVariants`.
  for (const [member, value] of Object.entries(defaults ?? {})) {
    // Plugins edit pages in place, and must not reach the defaults through them.
    if (isEmpty(page[member]) && (member !== 'dataSource' || takesDataSource)) page[member] = workingCopy(value);
  }
  return page;
}

export function registerPageDefaults(): void {
  addFilter('inapp-page-data-response', 'shopify-pages-custom-attributes', completePage);
}
