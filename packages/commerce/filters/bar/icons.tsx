/*
 * Holds the bar's two icons as path data for a box of 16 units, drawn at that size and white by
 * default.
 */
import {SvgPath} from '#/platform/icons';

const SLIDERS = 'M1 3h7v1.5H1zM12 3h3v1.5h-3zM9 1h2v5.5H9zM1 11.5h3V13H1zM8 11.5h7V13H8zM5 9.5h2V15H5z';
const OPPOSED_ARROWS = 'M4.5 1 8 5H5.25v9h-1.5V5H1zM11.5 15 8 11h2.75V2h1.5v9H15z';

export const FilterIcon = ({color = '#FFFFFF'}: {color?: string}) => <SvgPath d={SLIDERS} box={16} size={16} color={color} />;

export const SortIcon = ({color = '#FFFFFF'}: {color?: string}) => (
  <SvgPath d={OPPOSED_ARROWS} box={16} size={16} color={color} />
);
