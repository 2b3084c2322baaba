import {useCallback, useLayoutEffect, useState} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {appSettings} from '#/corvana-core/settings/build-config';
import {type OsName, osName, windowSize} from '#/platform/device';
import {laterView} from '#/platform/later';
import {createScrollOffset} from '#/platform/motion/scroll-offset';
import type {StackNavigationOptions} from '#/platform/navigation';
import {useSafeAreaInsets} from '#/platform/safe-area';
import type {Size} from '#/platform/types';
import {useTheme, useUiTheme} from '../styles/theme';
import type {ScreenHandle} from './screen-handle';
import {StillBar} from './scrolling-bar';
import {useTopBar} from './top-bar';

const MovingBar = laterView(() => import('./moving-bar.later'), {standIn: StillBar});

const BAR_HEIGHT = 56;
/** Of the phone's own bar, where the shop's bar stands above the header already. */
const STATUS_BAR_BELOW_TOP_BAR = 6;

export interface HeaderAttributes {
  hideHeaderOnScroll?: unknown;
  transparentHeaderOnScroll?: unknown;
}

/** On iOS the height holds the status bar, which is higher on long screens. */
export function scrollingHeaderHeight(os: OsName, {width, height}: Size, statusBarHeight: number): number {
  if (os === 'ios') return height / width > 1.8 ? 108 : 72;
  return BAR_HEIGHT + statusBarHeight;
}

const sizeAtStart = windowSize();

/** The screen of the navigator around all others: its header is the one that is seen. */
function outermost(navigation: ScreenHandle | undefined): ScreenHandle | undefined {
  let screen = navigation;
  for (let parent = screen?.getParent(); parent; parent = parent.getParent()) screen = parent;
  return screen;
}

type ScrollEvent = {contentOffset?: {y?: number}; nativeEvent?: {contentOffset?: {y?: number}}} | null | undefined;

interface AnimatedHeaderProps {
  navigation?: ScreenHandle;
  enabled?: boolean;
  headerAttributes?: HeaderAttributes;
  pageId: string;
}

/** A header that slides away as the page scrolls down, and comes back as soon as it scrolls up. */
export function useAnimatedHeader({navigation, enabled = true, headerAttributes, pageId}: AnimatedHeaderProps): {
  handleScroll?(event: unknown): void;
  headerHeight: number;
} {
  const isScrollDriven = enabled && headerAttributes?.hideHeaderOnScroll === true;
  const isTransparent = isScrollDriven && headerAttributes.transparentHeaderOnScroll === true;
  const {top} = useSafeAreaInsets();
  const height = scrollingHeaderHeight(osName(), sizeAtStart, top);
  const isBelowTopBar = Boolean(useTopBar().isVisible) && osName() === 'ios';
  // The build's colour is made for the dark texts of a light header.
  const {colors} = useUiTheme();
  const ground = useTheme().theme === 'dark' ? colors.headerBackground : appSettings.getOption('toolbar_color');
  const [scrolled] = useState(createScrollOffset);

  useLayoutEffect(() => {
    if (!isScrollDriven) return;
    const look = {
      scrolled,
      mostHidden: height,
      isTransparent,
      height: isBelowTopBar ? BAR_HEIGHT : height,
      statusBarHeight: isBelowTopBar ? STATUS_BAR_BELOW_TOP_BAR : top,
      backgroundColor: applyFilters('animated-header-background-color', ground, {pageId}),
      hasShadow: !getExtensionAsBoolean('advanced-styles', 'remove_topbar_shadow'),
    };
    const options: StackNavigationOptions = {
      headerTransparent: true,
      header: (props) => <MovingBar key={pageId} {...props} {...look} />,
    };
    outermost(navigation)?.setOptions(options);
  }, [navigation, pageId, isScrollDriven, isTransparent, isBelowTopBar, height, top, ground, scrolled]);

  const handleScroll = useCallback(
    (event: unknown) => {
      const {contentOffset, nativeEvent} = (event as ScrollEvent) ?? {};
      // Rows that scroll sideways report a height of 0 through the same handler.
      const offset = contentOffset?.y || nativeEvent?.contentOffset?.y;
      if (offset) scrolled.set(offset);
    },
    [scrolled],
  );

  return isScrollDriven ? {handleScroll, headerHeight: isTransparent ? 0 : height} : {headerHeight: 0};
}
