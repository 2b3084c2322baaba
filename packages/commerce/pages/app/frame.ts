/** The pages around the shop: menu, tabs, settings, and those that stand where something is missing. */
import {getOption, getOptionAsBoolean} from '#/corvana-core/settings/build-config';
import {isSignedIn} from '#/corvana-core/state/user';
import type {AnyRecord, AppUser, InAppPageDefinition} from '#/corvana-core/types';
import {windowSize} from '#/platform/device';
import {anchored, around, block, FILL, FULL_SCREEN, ON_WHITE, type Pages} from '../parts';
import {pictures} from '../pictures';

/**
 * The rows come from the getNavigationMenu source and reach the drawer menu as blockData.data. The
 * header names the stored user as a dependency, because what it shows has to follow signing in and
 * out. The options are read while the menu is being built: hide_login is turned round into
 * showLoginRegister, and the settings row at the foot is displayed when at least one of the two
 * switchers is on, so currency off and language on still shows it.
 */
const menu = (): InAppPageDefinition => ({
  attributes: {insideSafeAreaView: true, removeClippedSubviewsForIOS: false, ...FULL_SCREEN},
  dataSource: {source: 'shopify', attributes: {methodName: 'getNavigationMenu'}, readsParamsAlone: true},
  blocks: [
    anchored(
      'drawer-header',
      'shopify/drawer-header',
      {viewSingle: true, showLoginRegister: !getOptionAsBoolean('hide_login'), textColor: getOption('drawer_header_title_color')},
      {dependencies: {appStorageState: ['user']}},
    ),
    anchored('normal-btn', 'corvana/drawer-menu', {
      items: '{{blockData.data}}',
      title: 'Thank you page',
      viewSingle: true,
      drawerItem: true,
      featureImg: pictures.list(),
      imageResize: 'contain',
      __corvanaAttributes: {errorViewAttribute: {message: 'Oops !'}, emptyViewAttribute: {message: 'Empty'}},
    }),
  ],
  stickyFooter: {
    blocks: [
      anchored('corvana-app-settings', 'corvana/actionbar', {
        title: 'App Settings',
        leftIcon: 'settings',
        drawerItem: true,
        corvanaAction: {action: 'OPEN_APP_SETTINGS'},
        __display: getOptionAsBoolean('enable_currency_switcher') || getOptionAsBoolean('show_language_switcher'),
      }),
    ],
  },
});

/**
 * Visibility is a function of the user, not a value fixed at building time, so a tab can come and
 * go with signing in. My Account and Login below use opposite tests, which leaves one of the two
 * for a given user. The cart's test ignores the user but reads hide_cart whenever it is called,
 * and the wishlist's answers false for everyone. The tab's content is a single action block that
 * opens the page named in params.value.
 */
const tab = (title: string, icon: string, __visibility: (user: AppUser | null) => boolean, params: AnyRecord) =>
  around('corvana/tab-item', {title, icon, __visibility}, [
    block('corvana/actionBlock', {action: {action: 'OPEN_INAPP_PAGE', params}}),
  ]);

/** For configurations that bring a view of tabs of their own. */
const tabs = (): InAppPageDefinition => ({
  attributes: {renderType: 'normal'},
  blocks: [
    around('corvana/tabs', {tabBarPosition: 'bottom', swipeEnabled: false}, [
      tab('Home', 'home', () => true, {value: 'home', category: getOption('open_category_id')}),
      tab('Cart', 'shopping-cart', () => !getOptionAsBoolean('hide_cart'), {value: 'cartPageV2'}),
      tab('Wishlist', 'heart', () => false, {value: 'WishList'}),
      tab('My Account', 'user', isSignedIn, {value: 'MyAccount'}),
      tab('Login', 'user', (user) => !isSignedIn(user), {value: 'LoginOptions'}),
    ]),
  ],
});

/**
 * The language row stays in the list of blocks even when show_language_switcher is off; __display
 * then hides it.
 */
const settings = (): InAppPageDefinition => ({
  title: 'Settings',
  attributes: {renderType: 'normal', ...ON_WHITE},
  blocks: [
    around('corvana/blocksView', {}, [
      block('corvana/actionbar', {
        title: 'Change App Language',
        leftIcon: 'globe',
        corvanaAction: {action: 'OPEN_LANGUAGES_PAGE'},
        __display: getOptionAsBoolean('show_language_switcher'),
      }),
    ]),
  ],
});

/**
 * Both templates read the page's blockData: languages is the list to choose from, language the one
 * in use. LanguageChooser compares the latter with the id of each entry, so the two have to use
 * the same kind of id or no row is ticked.
 */
const languages = (): InAppPageDefinition => ({
  title: 'Change Language',
  attributes: {
    renderType: 'normal',
    backgroundColor: '#FFFFFF',
    rootContainerStyle: FILL,
    contentContainerStyle: {flex: 1, paddingHorizontal: 6, paddingTop: 8},
  },
  blocks: [
    anchored('my-account-menu', 'corvana/LanguageChooser', {
      items: '{{blockData.languages}}',
      selectedItem: '{{blockData.language}}',
      corvanaAction: {action: 'SET_LANGUAGE', params: {language: 'en'}},
      containerStyle: FILL,
    }),
  ],
});

/**
 * Both actions out of this page ask for replacePage, since a splash screen is no place to come
 * back to. The timeout is passed on as the option gives it, with no default of its own here.
 */
const splash = (): InAppPageDefinition => ({
  title: '',
  attributes: {headerShown: false, ...FULL_SCREEN},
  blocks: [
    anchored('splash-image', 'corvana/splashScreen', {
      corvanaAction: {action: 'OPEN_INITIAL_INAPPPAGE', params: {replacePage: true}},
      homeAction: {action: 'OPEN_HOME', params: {replacePage: true}},
      timeout: getOption('splash_screen_timeout'),
    }),
  ],
});

function newVersion(): InAppPageDefinition {
  // A size of 0 has to be replaced as well, hence || and not ??: a window of 0 by 0 gives a
  // picture of 360 by 720, while 390 by 844 is kept. The size is taken once, when the definition
  // is built, and does not follow a later rotation.
  const {width, height} = windowSize();
  return {
    title: 'New Page',
    attributes: {},
    blocks: [
      block('corvana/remoteTouchableImage', {
        name: 'newversionavailable',
        resizeMode: 'contain',
        style: {width: width || 360, height: height || 720, alignSelf: 'center'},
        accessibilityLabel: 'Update the app',
        corvanaAction: {action: 'OPEN_APP_STORE_PLAYSTORE'},
      }),
    ],
  };
}

/**
 * The page's own title is empty because the block below it carries the words.
 */
const notFound = (title: string, description: string): InAppPageDefinition => ({
  title: '',
  blocks: [block('shopify/page-not-found', {type: 'not-found', title, description, buttonText: 'Go Back'})],
});

/**
 * Calling this reads the options and the window size, so the configuration has to be in place
 * before. Values changed afterwards need a new call, apart from those that the tabs' visibility
 * functions read for themselves.
 */
export const framePages = (): Pages => ({
  DrawerMenu: menu(),
  TabHome: tabs(),
  AppSettings: settings(),
  languageSwitcher: languages(),
  SplashScreen: splash(),
  ForceUpdateScreen: newVersion(),
  PageNotFound: notFound('Page Not Found', 'The page you are looking for does not exist.'),
  ProductNotFound: notFound('Product Not Found', 'The Product you are looking for does not exist.'),
  OrderNotFound: notFound('Order Not Found', 'The order you are looking for does not exist.'),
  CollectionNotFound: notFound('Collection Not Found', 'The collection you are looking for does not exist.'),
});
