import type {UiTheme} from '#/corvana-core/types';
import {createStyleEngine} from '#/platform/styles';
import {StyleSheet, type TextStyle} from '#/platform/views';
import {breakpoints} from './tokens';
import {brandedTheme} from './ui-theme';

const engine = createStyleEngine<UiTheme>(breakpoints);

/** Hands the theme to the style sheets below it. */
export const StyleThemeProvider = engine.ThemeProvider;

let plain: UiTheme | undefined;

/** The app-wide alert stands beside the themed app, where there is no theme: it is drawn in the light colours. */
function orPlain(theme: UiTheme): UiTheme {
  if (theme.colors) return theme;
  plain ??= brandedTheme(undefined, 'light').theme;
  return plain;
}

/** A record of named styles, made from the theme; computed once for each theme and breakpoint. */
export function createStyleSheet<Styles extends Record<string, TextStyle>>(make: (theme: UiTheme, width: number) => Styles) {
  return engine.createStyleSheet((theme, width): Styles => StyleSheet.create(make(orPlain(theme), width)));
}

/** The sheet's styles and the theme; both change when the theme does. Without a sheet only the theme is of use. */
export function useStyles<Styles>(sheet?: ReturnType<typeof engine.createStyleSheet<Styles>>): {styles: Styles; theme: UiTheme} {
  const {styles, theme} = engine.useStyles(sheet);
  return {styles, theme: orPlain(theme)};
}
