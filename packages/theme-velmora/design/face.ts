import {color, font} from './tokens';

/** The style of a text in the theme's rounded face. */
export const face = (weight: 'book' | 'medium' | 'bold', size: keyof typeof font.size, ink = color.drawerTextHeading) => ({
  fontFamily: font.family[`gotham_${weight}`],
  fontSize: font.size[size],
  color: ink,
});

/** White words on the brand's orange can be read by everyone when they are large and bold. */
export const onOrange = {...face('bold', 'md', color.white), fontSize: 19};

/** They are large already, so they grow only so far with the phone's texts. */
export const mostOnOrange = 1.1;

/** Of the tallest face, by its size, with a little air. */
const LINE = 1.45;

/** How far a line grows with the phone's texts in a box of that height. Phones leave out a line that is higher. */
export const mostIn = (height: number, fontSize: number) => Math.max(1, height / (LINE * fontSize));
