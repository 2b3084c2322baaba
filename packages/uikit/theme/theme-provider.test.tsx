/*
 * Checks the provider's two effects: the colour it gives the status bar, and token changes that
 * reach the views. The status bar is read from the page's theme-color tag.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {ThemeProvider} from '#/corvana-screens/styles/theme';
import {Text} from '#/platform/views';
import {styles} from '../../corvana-ui/theme/tokens';
import {CvThemeProvider, useCvThemeDispatch, useCvThemeState} from './theme-provider';

const statusBar = () => document.querySelector<HTMLMetaElement>('meta[name="theme-color"]')?.content;

test('the status bar looks like the header, unless the app follows a dark device', () => {
  // Must come before rendering, since the colour is read from the settings while the provider
  // draws.
  adoptBuildConfig({toolbar_color: '#ec6c00'});
  const app = (
    <CvThemeProvider styles={styles}>
      <ThemeProvider />
    </CvThemeProvider>
  );
  render(app).unmount();
  expect(statusBar()).toBe('#ec6c00');
  // Pretends the device is dark; the switch in the plugin settings is needed as well before the
  // inner theme overrides the header colour.
  vi.stubGlobal('matchMedia', () => ({matches: true, addEventListener() {}, removeEventListener() {}}));
  appPluginStoreApi().setPlugins({'app-branding': {id: 'app-branding', settings: {isSystemThemeSwitchEnabled: true}}});
  render(app);
  expect(statusBar()).toBe('#222222');
});

function Page() {
  const dispatch = useCvThemeDispatch();
  // An action replaces a whole token group, so the other colours have to be copied along.
  const value = {...styles.color, danger: '#123456'};
  return <Text onPress={() => dispatch({type: 'set_config', name: 'color', value})}>{useCvThemeState().color.danger}</Text>;
}

test('a changed token reaches the views and leaves the table alone', () => {
  render(
    <CvThemeProvider styles={styles}>
      <Page />
    </CvThemeProvider>,
  );
  fireEvent.click(screen.getByText('#CB4141'));
  // getByText throws when nothing matches, so this bare call is a check.
  screen.getByText('#123456');
  expect(styles.color.danger).toBe('#CB4141');
});
