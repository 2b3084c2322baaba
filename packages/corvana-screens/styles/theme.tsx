/*
 * Joins the branding in the plugin store with the device's colour scheme into one theme, and hands
 * that to the style sheets and the theme's name to a context of its own. Views read the name or
 * the theme through the two hooks at the end.
 */
import {createContext, type ReactNode, useContext, useEffect, useMemo} from 'react';
import {usePluginStore} from '#/corvana-core/plugins/store';
import type {UiTheme} from '#/corvana-core/types';
import {setStatusBar, useColorScheme} from '#/platform/device';
import {StyleThemeProvider, useStyles} from './sheet';
import {brandedTheme, type ThemeName} from './ui-theme';

const ThemeNameContext = createContext<{theme?: ThemeName}>({});

/** Gives the app its colours: the shop's branding laid over the light or the dark variant. */
export function ThemeProvider({children}: {children?: ReactNode}) {
  const branding = usePluginStore((state) => state.plugins['app-branding']?.settings);
  const scheme = useColorScheme();
  // Sheets are computed per theme object, so a new one at every drawing would compute them all
  // again.
  const {name, theme} = useMemo(() => brandedTheme(branding, scheme), [branding, scheme]);
  // Stays the same object when only the branding's colours change, so readers of the name alone
  // are not redrawn.
  const themeName = useMemo(() => ({theme: name}), [name]);

  const followsDevice = Boolean(branding?.isSystemThemeSwitchEnabled);
  const statusBar = theme.colors.statusbar;
  useEffect(() => {
    // The content takes the opposite shade, to be legible on the bar: dark on the light theme.
    // When the device is not followed the bar is left as it is.
    if (followsDevice) setStatusBar({color: statusBar, content: name === 'light' ? 'dark' : 'light'});
  }, [followsDevice, name, statusBar]);

  return (
    <ThemeNameContext.Provider value={themeName}>
      <StyleThemeProvider theme={theme}>{children}</StyleThemeProvider>
    </ThemeNameContext.Provider>
  );
}

/** "light" or "dark"; outside the provider there is no name. */
export const useTheme = (): {theme?: ThemeName} => useContext(ThemeNameContext);

/**
 * Goes through the sheet hook, so outside the provider it gives the plain light theme.
 */
export const useUiTheme = (): UiTheme => useStyles().theme;
