import {laterView} from '#/platform/later';
import {View} from '#/platform/views';
import {DOTS, type DotsProps, dotRow, dotStyle, LARGE, SMALL} from './dot-look';

function StillDots({shown, color}: DotsProps) {
  return (
    <View style={dotRow}>
      {DOTS.map((dot) => (
        <View key={dot} style={[dotStyle(dot === shown, color), {transform: [{scale: dot === shown ? LARGE : SMALL}]}]} />
      ))}
    </View>
  );
}

export const Dots = laterView<DotsProps>(() => import('./dots.later'), {standIn: StillDots});
