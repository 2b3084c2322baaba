import box from './pictures/box.png';
import crossLine from './pictures/cross-line.png';

/** The theme's own pictures: what stands in for a missing one, and the line that strikes an option out. */
export const Images = {box, cross_line: crossLine};
