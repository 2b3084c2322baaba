import {laterView} from '#/platform/later';
import {View, type ViewProps} from '#/platform/views';

export interface SlidingProps extends Pick<ViewProps, 'style' | 'children'> {
  /** Where it is heading: 0, or to the left of that. */
  offset: number;
  damping: number;
}

const Jumping = ({offset, style, children}: SlidingProps) => (
  <View pointerEvents="box-none" style={[style, {transform: [{translateX: offset}]}]}>
    {children}
  </View>
);

/** Springs sideways to each new offset. */
export const Sliding = laterView<SlidingProps>(() => import('./sliding.later'), {standIn: Jumping});
