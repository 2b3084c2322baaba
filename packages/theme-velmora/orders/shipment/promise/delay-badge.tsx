/*
 * Draws the badge under a delivery promise. An early delivery gets its own view, loaded on demand
 * with a plain banner as fallback; the two statuses with colours get a gradient pill.
 */
import {Icon} from '#/platform/icons';
import {laterView} from '#/platform/later';
import {Gradient, Text} from '#/platform/views';
import {color} from '../../../design/tokens';
import {DELAY_STATUS} from '../../model/promise';
import {badge, EarlyBanner, SIDEWAYS} from './badge-look';

const ArrivedEarly = laterView<object>(() => import('./arrived-early.later'), {fallback: EarlyBanner, patienceMs: 500});

const GROUNDS = new Map<string | undefined, string[]>([
  [DELAY_STATUS.ON_TIME, ['#61DE8B', '#28AA53']],
  [DELAY_STATUS.RUNNING_DELAYED, ['#FFD34C', '#FF4500']],
]);

export function DelayStatusComponent({delayStatus}: {delayStatus?: string}) {
  if (delayStatus === DELAY_STATUS.EARLY_DELIVERY) return <ArrivedEarly />;
  // An undefined or unlisted status finds no colours here, and so draws nothing.
  const colors = GROUNDS.get(delayStatus);
  return colors ? (
    <Gradient colors={colors} {...SIDEWAYS} style={[badge.pill, badge.content, badge.padded]}>
      <Icon name="clock" size={12} color={color.white} />
      <Text style={badge.text}>{delayStatus}</Text>
    </Gradient>
  ) : null;
}
