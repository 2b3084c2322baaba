import type {UiTheme} from '#/corvana-core/types';
import {createStyleEngine} from '#/platform/styles';
import {StyleSheet, type TextStyle} from '#/platform/views';
import {breakpoints} from './tokens';

const engine = createStyleEngine<UiTheme>(breakpoints);

/** Hands the theme to the style sheets below it. */
export const StyleThemeProvider = engine.ThemeProvider;

/** A record of named styles, made from the theme; computed once for each theme and breakpoint. */
export function createStyleSheet<Styles extends Record<string, TextStyle>>(make: (theme: UiTheme, width: number) => Styles) {
  return engine.createStyleSheet((theme, width): Styles => StyleSheet.create(make(theme, width)));
}

/** The sheet's styles and the theme; both change when the theme does. */
export const useStyles = engine.useStyles;
