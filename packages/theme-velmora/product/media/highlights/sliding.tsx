import {laterView} from '#/platform/later';
import {View, type ViewProps} from '#/platform/views';
import {INWARDS} from './inwards';

export interface SlidingProps extends Pick<ViewProps, 'style' | 'children'> {
  /** Where it is heading: 0, or less towards the edge of the screen. */
  offset: number;
  damping: number;
}

const Jumping = ({offset, style, children}: SlidingProps) => (
  <View pointerEvents="box-none" style={[style, {transform: [{translateX: INWARDS * offset}]}]}>
    {children}
  </View>
);

/** Springs sideways to each new offset. */
export const Sliding = laterView<SlidingProps>(() => import('./sliding.later'), {standIn: Jumping});
