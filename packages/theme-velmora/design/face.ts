import {color, font} from './tokens';

/** The style of a text in the theme's rounded face. */
export const face = (weight: 'book' | 'medium' | 'bold', size: keyof typeof font.size, ink = color.drawerTextHeading) => ({
  fontFamily: font.family[`gotham_${weight}`],
  fontSize: font.size[size],
  color: ink,
});
