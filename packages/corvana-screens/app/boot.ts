/*
 * Starts the app by calling the registration functions of its parts one after another. The build's
 * settings and keys are adopted first, because the platform setup already reads options. The app's
 * own screens, blocks and data sources follow, and after them commerce, the kit, plugins and
 * themes, whose entries can thus take the place of earlier ones. The project is set when all of
 * them are known.
 */
import {registerCommerce} from '#/commerce/register';
import {getProjectId} from '#/corvana-core/configuration/addresses';
import {corvana} from '#/corvana-core/registry/corvana';
import {registerLaterModule} from '#/corvana-core/remote-code/bundles';
import {registerCoreModules} from '#/corvana-core/remote-code/core-modules';
import {adoptBuildConfig, getOption} from '#/corvana-core/settings/build-config';
import {adoptKeys} from '#/corvana-core/settings/keys';
import {keepLaunchScreen} from '#/platform/app';
import {type Insets, type OsName, setBrowserInsets, setBrowserOs} from '#/platform/device';
import {setPublicAddress} from '#/platform/links';
import {setMapTiles} from '#/platform/map/tiles';
import {setGatewayAddress} from '#/platform/payment/stand-in';
import {setFramedHosts} from '#/platform/web-view';
import {setAppLinks} from '#/platform/web-view/to-system';
import {registerInstalledPackages, registerPlugins, setProject} from '#/plugins/registry';
import {registerStoreTheme} from '#/shopify-core-theme/register';
import {registerQuillbyTheme} from '#/theme-quillby/theme';
import {registerVelmoraTheme} from '#/theme-velmora/theme';
import {registerMessageAction} from '#/uikit/message/show-message';
import {registerKitBlocks} from '#/uikit/register';
import {keysOfThisBuild, settingsOfThisBuild} from '../../../settings/this-build';
import {ONBOARDING_SKIP} from '../actions/onboarding';
import {BlocksView} from '../blocks/blocks-view';
import {registerCoreBlocks} from '../core-blocks/register';
import {registerInstallTracking} from '../installs/installs';
import {setLayoutBlocksView} from '../layout/layout';
import {registerDataSources} from '../local-data/register';
import {registerCoreRoutes} from '../navigation/core-routes';
import {registerPendingReplay} from '../navigation/pending-replay';
import {followAppLink} from '../web-view/app-links';
import {activateHooks} from '../web-view/url-rules';
import {offerControls} from './controls';

/** What of this device and browser the settings of the build decide. */
function setUpPlatform() {
  keepLaunchScreen();
  const os = getOption<OsName>('browser_os');
  // Without this setting the setter is not called, and whatever the platform holds by itself stays
  // in force.
  if (os) setBrowserOs(os);
  // From here on each option has an empty default, so a build that leaves one out still hands its
  // setter an empty value of the right type and not undefined.
  setBrowserInsets(getOption<Partial<Insets>>('browser_insets', {}));
  setFramedHosts(getOption<string[]>('framed_hosts', []));
  setMapTiles({url: getOption('map_tile_url', ''), credit: getOption('map_tile_credit', '')});
  setGatewayAddress(getOption('paymentGatewayBaseUrl', ''));
  setPublicAddress(getOption('URL', ''));
}

/** The shell and the page renderer. */
function registerScreens() {
  setLayoutBlocksView(BlocksView);
  registerPendingReplay();
  registerInstallTracking();
  registerCoreRoutes();
  registerCoreBlocks();
  registerDataSources();
  // The shorthand makes the constant's own name the key of the action, so renaming the import
  // would also rename the action that pages ask for.
  corvana.actions.registerActions({ONBOARDING_SKIP});
  activateHooks();
  setAppLinks(followAppLink);
}

/**
 * Everything that the app consists of makes itself known here, before any view exists. The order counts: of two entries
 * with the same name the later one is used. Nothing of it runs until the shop's configuration, asked for last, has come.
 */
export function boot(): void {
  // Has to stay ahead of `setUpPlatform`, which reads the browser's system, the framed hosts, the
  // map tiles and more through `getOption`.
  adoptBuildConfig(settingsOfThisBuild());
  adoptKeys(keysOfThisBuild());
  setUpPlatform();
  registerCoreModules();
  // The import stands inside a function, so the module and what it pulls in are not loaded at this
  // point but when the function is called.
  registerLaterModule('@corvana/react-native', () => import('./for-bundles.later'));
  registerScreens();
  registerMessageAction();
  registerCommerce();
  registerKitBlocks();
  registerPlugins();
  registerStoreTheme();
  registerQuillbyTheme();
  registerVelmoraTheme();
  registerInstalledPackages();
  // Depending on the variant of the module that the build takes, this adds one more root component
  // through a filter or does nothing.
  offerControls();
  // A new registration belongs above this line, since the configuration asked for here sets the
  // registered parts to work.
  setProject({id: getProjectId()});
}
