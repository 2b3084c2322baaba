import {type ReactNode, useEffect, useRef} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getOption} from '#/corvana-core/settings/build-config';
import {onBackPress} from '#/platform/app';
import {HeaderBackButton, useNavigation, useRoute, useScreenFocus} from '#/platform/navigation';
import {LayoutIcon, type LayoutIconAttributes} from '../primitives/layout-icon';

/** While its screen is in front, the block is asked before the navigator; true means that the press is answered. */
export function useHardwareBack(press: () => boolean): void {
  const latest = useRef(press);
  latest.current = press;
  useScreenFocus(() => onBackPress(() => latest.current()));
}

/**
 * For a web view with `swipes`: iPhones have one edge for the swipe back, within the page and out of the screen. It belongs to
 * the page as long as that has a step to go back.
 */
export function useSwipesOfPage(canGoBack: boolean): void {
  const navigation = useNavigation();
  useEffect(() => {
    if (!canGoBack) return;
    navigation?.setOptions({gestureEnabled: false});
    return () => navigation?.setOptions({gestureEnabled: undefined});
  }, [navigation, canGoBack]);
}

export interface BackIcon extends Pick<LayoutIconAttributes, 'svgIcon' | 'svgXml'> {
  backButtonIconName?: string;
}

/** Puts a back button of the block's own into the header of its screen; none without `press`. */
export function useHeaderBack(press: (() => unknown) | undefined, {backButtonIconName, svgIcon, svgXml}: BackIcon): void {
  const navigation = useNavigation();
  const isOnScreen = Boolean(useRoute());
  const latest = useRef(press);
  latest.current = press;
  const isOwn = Boolean(press) && isOnScreen;

  // The page puts its own button there whenever its header changes, so the block's goes on top again after each draw.
  useEffect(() => {
    if (!isOwn) return;
    const appIcon = applyFilters<false | {svgXml?: string; svgIcon?: ReactNode; name?: string}>('app-back-button-icon', false);
    const onPress = () => {
      latest.current?.();
    };
    const icon: LayoutIconAttributes | undefined =
      backButtonIconName || appIcon
        ? {
            label: 'Back',
            svgXml: svgXml || (appIcon ? appIcon.svgXml : undefined),
            svgIcon: svgIcon || (appIcon ? appIcon.svgIcon : undefined),
            iconName: backButtonIconName || (appIcon ? appIcon.name : undefined),
            iconColor: getOption('toolbar_text_color'),
          }
        : undefined;
    navigation?.setOptions({
      headerLeft: (standard: object) =>
        icon ? (
          <LayoutIcon clientId="back-button" attributes={icon} onPress={onPress} />
        ) : (
          <HeaderBackButton {...standard} onPress={onPress} />
        ),
    });
  });
}
