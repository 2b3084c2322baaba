import {HasOwnGround} from '#/corvana-screens/styles/block-colors';
import {View, type ViewProps} from '#/platform/views';
import {color} from '../../corvana-ui/theme/tokens';

/** The kit's templates are made for white, so they bring it along on a dark screen. */
export function WhiteBox({style, ...props}: ViewProps) {
  return (
    <HasOwnGround value>
      <View {...props} style={[{backgroundColor: color.white}, style]} />
    </HasOwnGround>
  );
}
