/*
 * Draws the shared badge with the kit's text look and a fill taken from the theme, and offers it
 * as a block too.
 */
import {Badge as Core, type BadgeProps as CoreProps} from '#/corvana-ui/controls/badge';
import {statusColor} from '../../corvana-ui/theme/tokens';
import {useTextLook} from '../primitives/use-text-look';
import {useCvThemeState} from '../theme/theme-provider';

export interface BadgeProps extends Pick<CoreProps, 'iconName' | 'full' | 'style' | 'customStyles'> {
  text?: CoreProps['text'] | false;
  /** The fill, as a colour of the theme. */
  status?: string;
}

/** A short text on a coloured pill. */
export function Badge({text, status, ...props}: BadgeProps) {
  const {color, font} = useCvThemeState();
  const look = {iconSize: font.size.mini, text: useTextLook()('highlighter2', 'white')};
  // An empty string, 0 or false becomes undefined, so callers can pass a condition's result. A
  // missing or unknown status falls back to the primary colour.
  return <Core {...props} text={text || undefined} color={statusColor(status, color) ?? color.primary} look={look} />;
}

export function BadgeBlock({
  attributes: {text, status, iconName},
}: {
  attributes: Pick<BadgeProps, 'text' | 'status' | 'iconName'>;
}) {
  return <Badge text={text} status={status} iconName={iconName} />;
}
