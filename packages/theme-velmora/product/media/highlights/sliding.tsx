import {laterView} from '#/platform/later';
import {View} from '#/platform/views';
import {INWARDS} from './inwards';
import type {SlidingProps} from './sliding-props';

const Jumping = ({offset, style, children}: SlidingProps) => (
  <View pointerEvents="box-none" style={[style, {transform: [{translateX: INWARDS * offset}]}]}>
    {children}
  </View>
);

/** Springs sideways to each new offset. */
export const Sliding = laterView<SlidingProps>(() => import('./sliding.later'), {standIn: Jumping});
