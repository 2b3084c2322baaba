import {laterView} from '#/platform/later';
import {View} from '#/platform/views';
import type {GlideProps} from './glide.later';

function AtTarget({to: {opacity, y, rotate, scale, width}, from: _from, style, ...view}: GlideProps) {
  const transform = [{translateY: y?.[0] ?? 0}, {rotate: `${rotate?.[0] ?? 0}deg`}, {scale: scale?.[0] ?? 1}];
  return <View {...view} style={[style, {opacity: opacity?.[0] ?? 1, transform}, width && {width: `${width[0]}%`}]} />;
}

/** A view that moves to the values that it is given, each in its own time. */
export const Glide = laterView<GlideProps>(() => import('./glide.later'), {fallback: AtTarget, patienceMs: 200});
