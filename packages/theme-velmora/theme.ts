/** Velmora's own look. The shop's configuration switches it on; its pages and blocks then replace those of the same names. */
import type {ComponentType} from 'react';
import {onOrderCounted} from '#/commerce/orders/after-order';
import {CoreEvents, onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {registerTheme} from '#/corvana-core/plugins/themes';
import {getOption} from '#/corvana-core/settings/build-config';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import type {ThemeDefinition} from '#/corvana-core/types';
import {activatePlugin} from './activation/filters';
import {addMetaFields, addProducFieldstToCartLineItems} from './activation/product-fields';
import {registerToolBarIcons} from './activation/toolbar-icons';
import {AddressOpening} from './addresses/map-flow/opening';
import {updateAppsFlyerEvents} from './analytics/providers/appsflyer';
import {activateClevertapAppsflyerIntegeration, CustomizeAnalyticsEvents} from './analytics/providers/install';
import {themeBlocks} from './blocks';
import {askAgainForReorders} from './buy-again/use-reorder';
import {registerPayments} from './checkout/attempt/register';
import {OrderStatusModal} from './checkout/status/order-status-modal';
import {PickerSheetRoot} from './design/picker-sheet';
import {injectPincode, injectStickyFooter} from './pages/injections';
import {themePages} from './pages/table';
import {askForOpenedProduct} from './product/ask-ahead';
import {setSettings, type ThemeSettings} from './settings/settings';
import {NudgeRootComponent} from './shell/engagement-root';
import {PetDetailsRootComponent} from './shell/pet-details-root';
import {SplashScreen} from './shell/splash-screen';
import {BottomTabBar} from './shell/tab-bar';

/**
 * Every filter in this file is added under this name, which is also the id of the theme itself.
 */
const THEME = 'theme-velmora';
const SPLASH_TIME = 2000;

/**
 * Hooks the theme into the core in one pass without waiting for anything. The entry may carry no
 * settings at all, so each read of them has to cope with undefined.
 */
function activate(entry: {settings?: ThemeSettings}): void {
  // Without this setting the theme adds no splash component, though registerVelmoraTheme sets the
  // splash timeout in either case.
  if (isLooselyTrue(entry.settings?.showSplashScreen)) addFilter('corvana-splash-screen-component', THEME, () => SplashScreen);
  // The || also passes over an empty key in the settings, which ?? would keep.
  CustomizeAnalyticsEvents(entry.settings?.unboxdSiteKey || getOption('fallbackSearchSiteKey', ''));
  addProducFieldstToCartLineItems();
  setSettings(entry.settings);
  activatePlugin(entry);
  activateClevertapAppsflyerIntegeration();
  updateAppsFlyerEvents();
  addMetaFields();
  registerToolBarIcons();
  addFilter('inapp-page-data-response', THEME, injectStickyFooter);
  addFilter('inapp-page-data-response', THEME, injectPincode);
  // The outer function is the filter: it ignores the value handed to it and answers the component
  // itself, not a drawn element.
  addFilter('home-custom-bottom-tab', THEME, () => BottomTabBar);
  onEvent(CoreEvents.ACTION_HANDLER, askForOpenedProduct);
  // Wrapped, unlike the handler above, so that nothing the order event passes along reaches
  // askAgainForReorders.
  onOrderCounted(() => askAgainForReorders());
}

export const velmoraTheme: ThemeDefinition = {
  id: THEME,
  activate,
  // Read when the theme is activated, which the first frame does not wait for.
  get blocks() {
    return themeBlocks;
  },
  get pages() {
    // Called anew on every read of the property, not once when the module loads.
    return themePages();
  },
};

/** Root components and the splash come before the configuration, so these two do not wait for it. */
export function registerVelmoraTheme(): void {
  // The theme's five roots go behind those already there, in a new array, so one root becomes six.
  // Without a list the filter hands the missing value on instead of starting one.
  addFilter(
    'app-custom-root-components',
    THEME,
    (roots?: ComponentType[]) =>
      roots && [...roots, NudgeRootComponent, PetDetailsRootComponent, OrderStatusModal, AddressOpening, PickerSheetRoot],
  );
  addFilter('corvana-splash-screen-timeout', THEME, () => SPLASH_TIME);
  registerPayments();
  // This only makes the theme known; activate is not called here.
  registerTheme(velmoraTheme);
}
