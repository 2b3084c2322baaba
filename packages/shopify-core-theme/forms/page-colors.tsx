import {type ReactNode, useMemo} from 'react';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {StyleThemeProvider} from '#/corvana-screens/styles/sheet';
import {brandedTheme} from '#/corvana-screens/styles/ui-theme';
import {useSurface} from '#/corvana-ui/atoms/surface';

/** Most of the theme's form pages stay white on a dark device; the fields on them need the light colours too. */
export function InPageColors({children}: {children: ReactNode}) {
  const branding = usePluginStore(({plugins}) => plugins['app-branding']?.settings);
  const {isDark} = useSurface();
  const {theme} = useMemo(() => brandedTheme(branding, isDark ? 'dark' : 'light'), [branding, isDark]);
  return <StyleThemeProvider theme={theme}>{children}</StyleThemeProvider>;
}
