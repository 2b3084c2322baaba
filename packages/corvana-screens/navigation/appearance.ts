/** Colours and header of the navigators. */
import {useMemo} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {getOption} from '#/corvana-core/settings/build-config';
import {isRtl} from '#/platform/device';
import {DarkTheme, DefaultTheme, type StackNavigationOptions} from '#/platform/navigation';
import {useTheme, useUiTheme} from '../styles/theme';

/** What shows through while screens move. */
export function useNavigationTheme(): typeof DefaultTheme {
  const {colors} = useUiTheme();
  const isDark = useTheme().theme === 'dark';
  return useMemo(() => {
    const base = isDark ? DarkTheme : DefaultTheme;
    return {...base, colors: {...base.colors, background: colors.pageBackground, card: colors.background, text: colors.text}};
  }, [colors, isDark]);
}

/** The header follows the theme only where the shop lets the theme follow the device. */
export function useHeaderOptions(): StackNavigationOptions {
  const {colors} = useUiTheme();
  const followsDevice = usePluginStore(({plugins}) => Boolean(plugins['app-branding']?.settings?.isSystemThemeSwitchEnabled));
  const backgroundColor = followsDevice ? colors.headerBackground : getOption('toolbar_color');
  const color = followsDevice ? colors.text : getOption('toolbar_text_color');
  const isFlat = getExtensionAsBoolean('advanced-styles', 'remove_topbar_shadow');
  return applyFilters<StackNavigationOptions>('corvana-navigation-screen-options', {
    headerTitleAlign: isRtl() ? 'center' : 'left',
    headerStyle: {backgroundColor, ...(isFlat && {elevation: 0, shadowOpacity: 0})},
    headerTitleStyle: {color},
    headerTintColor: color,
    headerBackButtonDisplayMode: 'minimal',
    // Not shown; screen readers would name the page below by the title of its menu.
    headerBackTitle: 'Back',
    headerBackground: applyFilters<StackNavigationOptions['headerBackground']>('app-toolbar-background-component', undefined),
  });
}
