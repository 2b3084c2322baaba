import {laterView} from '#/platform/later';
import {View} from '#/platform/views';
import type {FadeProps} from './fade.later';

/** A view whose opacity follows the one that it is given. It starts at its first one. */
export const Fade = laterView<FadeProps>(() => import('./fade.later'), {
  fallback: ({opacity, ms: _ms, style, ...view}) => <View {...view} style={[style, {opacity}]} />,
  patienceMs: 200,
});
