/*
 * Draws two views that share one sheet inside the provider, then changes the branding in the
 * plugin store. The new colour has to reach both views through the theme, without the sheet being
 * computed once per view.
 */
import {act, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {Text, View} from '#/platform/views';
import {createStyleSheet, useStyles} from './sheet';
import {ThemeProvider, useTheme} from './theme';

/**
 * A spy, so that the computations can be counted.
 */
const make = vi.fn(({colors}) => ({box: {backgroundColor: colors.pageBackground}}));
const sheet = createStyleSheet(make);

function Page({id}: {id: string}) {
  const {styles} = useStyles(sheet);
  return (
    <View testID={id} style={styles.box}>
      <Text>{useTheme().theme}</Text>
    </View>
  );
}

test('branding that arrives later recolours the page, and each sheet is computed once for a theme', () => {
  render(
    <ThemeProvider>
      <Page id="first" />
      <Page id="second" />
    </ThemeProvider>,
  );
  const colours = () => ['first', 'second'].map((id) => getComputedStyle(screen.getByTestId(id)).backgroundColor);
  expect(colours()).toEqual(['rgb(250, 250, 250)', 'rgb(250, 250, 250)']);
  act(() => appPluginStoreApi().setPlugins({'app-branding': {id: 'app-branding', settings: {color_pageBackground: '#010203'}}}));
  expect(colours()).toEqual(['rgb(1, 2, 3)', 'rgb(1, 2, 3)']);
  // Branding alone does not switch the variant: the setting for following the device is not given.
  expect(screen.getAllByText('light')).toHaveLength(2);
  // Once for the plain theme and once for the branded one; a computation per view would make four.
  expect(make).toHaveBeenCalledTimes(2);
});
