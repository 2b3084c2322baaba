/*
 * Works out a page's title or logo, its icons and its buttons, and hands them to the navigator as
 * screen options. usePageTitle gathers the values while rendering; its callback fillHeader then
 * builds the options, with titleOptions for the middle and rightElement for the end. An effect
 * runs that callback again whenever one of the values changes. The scrolling header is set up
 * separately and reports back the scroll handler and the height the page has to leave free. The
 * file also passes on the public names of its neighbours.
 */
import {type ComponentProps, type ReactNode, useCallback, useEffect, useLayoutEffect} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {appSettings} from '#/corvana-core/settings/build-config';
import {usePageState} from '#/corvana-core/state/page-state';
import type {Action, Block, InAppPageDefinition, OnAction} from '#/corvana-core/types';
import {type HeaderBackButton, useRoute} from '#/platform/navigation';
import {StyleSheet, View} from '#/platform/views';
import {useTexts} from '../texts/translations';
import {BackIcon, MenuIcon} from './buttons';
import {useHeaderIcon} from './header-icon';
import type {ScreenHandle} from './screen-handle';
import {type HeaderAttributes, useAnimatedHeader} from './scrolling-header';
import {Logo, TitleText} from './title';
import {ToolbarIcons, useToolBarIcons} from './toolbar-icons';

export {useHeaderIcon} from './header-icon';
export type {ScreenHandle} from './screen-handle';
export {useAnimatedHeader} from './scrolling-header';
export {ToolbarIcons, useToolBarIcons} from './toolbar-icons';
export {SHOW_CUSTOM_TOP_BAR, useTopBar} from './top-bar';

/**
 * Page attributes are merely cast to this shape and not checked, so the loosely typed ones are
 * compared by value where they are used.
 */
interface PageHeaderAttributes {
  headerAttributes?: HeaderAttributes;
  headerShown?: boolean | null;
  showTitle?: unknown;
  showToolbarLogo?: unknown;
  backButtonIconName?: string;
}

const attributesOf = (inAppPage: InAppPageDefinition | undefined) => (inAppPage?.attributes ?? {}) as PageHeaderAttributes;

interface TitleSources {
  inAppPage?: InAppPageDefinition;
  action?: Action;
  pageStateTitle?: string;
}

/**
 * The first usable title wins: page state, then the action that opened the page, then the page
 * itself. Empty texts, 0 and null are passed over, a number such as 42 becomes '42', and without
 * any candidate the result is undefined.
 */
export function getTitle({inAppPage, action, pageStateTitle}: TitleSources): string | undefined {
  // The header is drawn outside of its page, where a title that is no text would take the whole app down.
  const titles: unknown[] = [pageStateTitle, action?.params?.title, inAppPage?.title];
  return titles.find((title) => title && typeof title !== 'object')?.toString();
}

/**
 * A missing or null attribute does not hide the title; just these four values do.
 */
const hidesTitle = (showTitle: unknown) => showTitle === false || showTitle === 0 || showTitle === '0' || showTitle === '';

interface HeaderParts {
  inAppPage?: InAppPageDefinition;
  pageId: string;
  title: string;
  logoName: string;
  icons: Block[];
  handleAction: OnAction;
}

function titleOptions({inAppPage, pageId, title, logoName, handleAction}: HeaderParts) {
  // The method is called without its object from here on, so it must not depend on `this`.
  const isOn = appSettings.getOptionAsBoolean;
  const isLogoAllowed = applyFilters('app-toolbar-logo-display', true, {pageId});
  const isLogoPage = (pageId === 'DrawerMenu' || isOn('toolbar_logo_all_pages')) && isLogoAllowed;
  // The page's own showToolbarLogo is enough by itself: neither the build options nor the filter's
  // veto are asked then.
  const showsLogo = (isOn('show_app_title_image') && isLogoPage) || attributesOf(inAppPage).showToolbarLogo;
  const isCentred = (isLogoPage && isOn('centered_toolbar_logo')) || getExtensionConfig('app-settings', 'centeredToolbarTitle');

  let element: ReactNode = null;
  if (!applyFilters('disable-toolbar-logo-and-title-on-topbar', false)) {
    element = showsLogo ? <Logo name={logoName} pageId={pageId} handleAction={handleAction} /> : <TitleText title={title} />;
  }
  // headerTitle stays a function even when the element is null. The scrolling bar calls a function
  // and draws what it returns, but would fall back to the plain title if there were none.
  return {title, headerTitleAlign: isCentred ? 'center' : 'left', headerTitle: () => element};
}

function rightElement({pageId, icons, handleAction}: HeaderParts): ReactNode {
  const extras = applyFilters<ReactNode[]>('app-toolbar-right-extra-components', [], {handleAction, pageId});
  // With nothing to show there is no row at all, and so no empty space at its end.
  if (!extras.length && !icons.length) return null;
  return (
    <View style={styles.row}>
      {extras.map((extra, position) => (
        <View key={position}>{extra}</View>
      ))}
      <ToolbarIcons handleAction={handleAction} blocks={icons} />
    </View>
  );
}

type StandardButton = ComponentProps<typeof HeaderBackButton> & {canGoBack?: boolean};

interface PageTitleProps {
  inAppPage?: InAppPageDefinition;
  /**
   * False leaves title, buttons and icons alone; the scrolling header is still set up.
   */
  updateTitle?: boolean;
  handleAction: OnAction;
  navigation?: ScreenHandle;
  action?: Action;
  pageId: string;
  isModal?: boolean;
}

/** Puts the page's title or logo, its buttons and its icons into the header of its screen. */
export function usePageTitle(props: PageTitleProps): ReturnType<typeof useAnimatedHeader> {
  const {inAppPage, updateTitle = true, handleAction, navigation, action, pageId, isModal = false} = props;
  const {t} = useTexts();
  const fromTab = Boolean((useRoute()?.params as {fromTab?: unknown} | undefined)?.fromTab);
  const pageStateTitle = usePageState((state) => state.pageTitle);
  // The default holds until a picture has been put into the page state.
  const {headerRemoteImage: logoName = 'APP_TITLE_IMAGE'} = useHeaderIcon();
  const [icons] = useToolBarIcons({inAppPage, pageId});
  const title = t(getTitle({inAppPage, action, pageStateTitle}) ?? '');

  // Does nothing until there is a page and a navigation handle. A hidden title ends it as well, so
  // in that case buttons, icons and headerShown are not set either.
  const fillHeader = useCallback(() => {
    const {showTitle, headerShown, backButtonIconName} = attributesOf(inAppPage);
    if (!inAppPage || !updateTitle || !navigation || hidesTitle(showTitle)) return;
    const parts = {inAppPage, pageId, title, logoName, icons, handleAction};
    // This goes before the page's wish: on 'home' with headerShown true the option still comes out
    // as false.
    const isHidden = fromTab || pageId === 'home';
    const hasMenu = !appSettings.getExtensionOptionAsBoolean('app-settings', 'hide_menu_button');
    navigation.setOptions({
      ...titleOptions(parts),
      // Without a wish of the page the navigator decides.
      ...(isHidden || headerShown != null ? {headerShown: !isHidden && headerShown} : undefined),
      headerRight: () => rightElement(parts),
      // The handle is asked only when the caller leaves canGoBack undefined; a given false stands
      // and leads to the menu button or to nothing. What else the navigator passes goes on to the
      // back button.
      headerLeft({canGoBack = navigation.canGoBack(), ...standard}: StandardButton) {
        if (canGoBack) return <BackIcon handleAction={handleAction} iconName={backButtonIconName} standard={standard} />;
        return hasMenu ? <MenuIcon handleAction={handleAction} /> : null;
      },
    });
  }, [inAppPage, updateTitle, navigation, pageId, title, logoName, icons, handleAction, fromTab]);
  // A tab has no header in sight, so its page is painted without waiting for it.
  useLayoutEffect(() => (fromTab ? undefined : fillHeader()), [fromTab, fillHeader]);
  // Both effects run, but for a given fromTab just one of them fills the header: the layout effect
  // before the paint, or this one, which does not hold the paint up.
  useEffect(() => (fromTab ? fillHeader() : undefined), [fromTab, fillHeader]);

  // These options go to the outermost screen, which may be this same one. The two sets share no
  // key, so neither replaces a value of the other.
  return useAnimatedHeader({
    navigation,
    enabled: !isModal,
    headerAttributes: attributesOf(inAppPage).headerAttributes,
    pageId,
  });
}

const styles = StyleSheet.create({row: {flexDirection: 'row', alignItems: 'center'}});
