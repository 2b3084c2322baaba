/** Signs that point on or back, in the way in which the language is read. */
import {isRtl} from '#/platform/device';
import {Icon, type IconProps} from '#/platform/icons';

/** The name of such a sign, for controls that draw an icon of their own. */
export const pointing = (way: 'on' | 'back', sign: 'chevron' | 'arrow') =>
  `${sign}-${(way === 'on') === isRtl() ? 'left' : 'right'}`;

interface SignProps extends Omit<IconProps, 'name'> {
  back?: boolean;
}

export function Chevron({back, ...props}: SignProps) {
  return <Icon {...props} name={pointing(back ? 'back' : 'on', 'chevron')} />;
}

export function Arrow({back, ...props}: SignProps) {
  return <Icon {...props} name={pointing(back ? 'back' : 'on', 'arrow')} />;
}
