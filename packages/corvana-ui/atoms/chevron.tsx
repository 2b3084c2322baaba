import {isRtl} from '#/platform/device';
import {Icon, type IconProps} from '#/platform/icons';

/** Points the way in which the language is read. */
export function Chevron(props: Omit<IconProps, 'name'>) {
  return <Icon {...props} name={isRtl() ? 'chevron-left' : 'chevron-right'} />;
}
