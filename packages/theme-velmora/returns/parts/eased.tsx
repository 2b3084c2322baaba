import {laterView} from '#/platform/later';
import {View} from '#/platform/views';
import type {EasedProps} from './eased.later';

function AtTarget({to, style, ...view}: EasedProps) {
  const targets = Object.fromEntries(Object.entries(to).map(([trait, [value]]) => [trait, value]));
  return <View {...view} style={[style, targets]} />;
}

/** A view whose size, place and colours follow those that it is given. It starts at its first ones. */
export const Eased = laterView<EasedProps>(() => import('./eased.later'), {fallback: AtTarget, patienceMs: 200});
