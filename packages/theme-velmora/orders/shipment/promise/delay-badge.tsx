import {Icon} from '#/platform/icons';
import {laterView} from '#/platform/later';
import {Gradient, Text} from '#/platform/views';
import {color} from '../../../design/tokens';
import {STATUS_TO_GRADIENT} from '../../model/colors';
import {DELAY_STATUS} from '../../model/status';
import {badge, EarlyBanner, SIDEWAYS} from './badge-look';

const ArrivedEarly = laterView<object>(() => import('./arrived-early.later'), {fallback: EarlyBanner, patienceMs: 500});

export function DelayStatusComponent({delayStatus}: {delayStatus?: string}) {
  if (delayStatus === DELAY_STATUS.EARLY_DELIVERY) return <ArrivedEarly />;
  if (delayStatus !== DELAY_STATUS.ON_TIME && delayStatus !== DELAY_STATUS.RUNNING_DELAYED) return null;
  return (
    <Gradient colors={STATUS_TO_GRADIENT[delayStatus] ?? []} {...SIDEWAYS} style={[badge.pill, badge.content, badge.padded]}>
      <Icon name="clock" size={12} color={color.white} />
      <Text style={badge.text}>{delayStatus}</Text>
    </Gradient>
  );
}
