import {Icon} from '#/platform/icons';
import {statusColor} from '../../corvana-ui/theme/tokens';
import {useCvThemeState} from '../theme/theme-provider';

interface GlyphProps {
  name?: string;
  size?: number;
  /** A colour of the theme. */
  status?: string;
  solid?: boolean;
}

/** An icon in a colour of the theme. */
export function Glyph({status, size = 18, ...icon}: GlyphProps) {
  const {color} = useCvThemeState();
  return <Icon {...icon} size={size} color={statusColor(status, color) ?? color.dark} />;
}

/** The icon as a button takes it: in the button's size, unless it has its own. */
export const glyph =
  (name: string | undefined, look?: Omit<GlyphProps, 'name'>) =>
  ({size}: {size: number}) => <Glyph name={name} size={size} {...look} />;
