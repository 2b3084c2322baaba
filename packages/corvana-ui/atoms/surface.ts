import {lightColors, useBlockColors} from '#/corvana-screens/styles/block-colors';
import {useUiTheme} from '#/corvana-screens/styles/theme';

interface Surface {
  isDark: boolean;
  /** White on a light screen. */
  ground: string;
  /** Each takes the colour for a light screen, and answers the theme's on a dark one. */
  ink(light?: string): string;
  line(light?: string): string;
  shade(light?: string): string;
}

/** The library's colours are made for white. On a dark screen ground, texts and lines follow the theme, all together. */
export function useSurface(): Surface {
  const blockColors = useBlockColors();
  const {colors} = useUiTheme();
  const isDark = blockColors !== lightColors;
  return {
    isDark,
    ground: blockColors.ground,
    ink: (light = '#000000') => (isDark ? colors.text : light),
    line: (light = '#E9EDF1') => (isDark ? colors.separator : light),
    shade: (light = '#E9EDF1') => (isDark ? colors.background : light),
  };
}
