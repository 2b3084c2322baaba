import {useTheme, useUiTheme} from '#/corvana-screens/styles/theme';

/** For reasons and removals. On a dark ground the red of the light screens could hardly be read. */
export function useRed(): string {
  const {theme} = useTheme();
  const {error} = useUiTheme().colors;
  return theme === 'dark' ? error : '#E71919';
}
