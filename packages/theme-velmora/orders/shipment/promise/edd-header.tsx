/** The green band at the top of a shipment's page. The status card lies over its lower edge. */
import {useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {Gradient, StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../../design/face';
import {spacing} from '../../../design/tokens';
import {FAILED_DELIVERY_STATUS, factsOf, ON_ITS_WAY, SHIPMENT_STATUS, statusOf} from '../../model/status';
import {splitPromise} from '../../model/texts';
import {look} from '../../parts/look';
import type {SectionProps} from '../context';
import {SIDEWAYS} from './badge-look';
import confirmed from './confirmed.svg';
import {DelayStatusComponent} from './delay-badge';
import delivered from './delivered.svg';
import scooter from './scooter.svg';
import shipped from './shipped.svg';

const BAND = ['#EAFFAB', '#FDFFF1'];
const RING = ['#B7D65E', '#81A31D'];

/**
 * The keys are the picture names that factsOf gives for a status, so a new name there needs an
 * entry here.
 */
const pictures = {confirmed, shipped, scooter, delivered};

export function EddHeader({shipmentDetails}: SectionProps) {
  const shipment = shipmentDetails?.shipment;
  const status = statusOf(shipment);
  // A failed delivery with a new day agreed takes its promise from the reschedule message. The
  // choice rests on failedDeliveryStatus and not on the shipment's status, so it still holds once
  // the parcel is out for delivery again.
  const isRescheduled = shipment?.failedDeliveryStatus === FAILED_DELIVERY_STATUS.RESCHEDULED;
  const {lead, promise} = splitPromise(isRescheduled ? shipment.rescheduleDeliveryMessage : shipment?.message);
  // The small lead line and the large promise come from the same message, split in two. The delay
  // badge is left out unless the shipment is on its way, and a status without a picture of its own
  // falls back to "confirmed".
  return (
    <Gradient colors={BAND} {...SIDEWAYS} style={[styles.band, styles.spread]}>
      <View style={styles.promise}>
        <Gradient colors={RING} {...SIDEWAYS} style={styles.ring}>
          <View accessible style={[look.middle, styles.disc]}>
            <Text style={[styles.lead, look.centred]}>{lead.replace('Returned to Velmora on', 'Returned on').toUpperCase()}</Text>
            <Text style={[look.heading, look.centred]}>{promise}</Text>
          </View>
        </Gradient>
        {ON_ITS_WAY.includes(status) ? <DelayStatusComponent delayStatus={shipment?.delayStatus} /> : null}
      </View>
      <Image source={pictures[factsOf(status)?.picture ?? 'confirmed']} fit="contain" style={styles.picture} />
    </Gradient>
  );
}

/**
 * For a status without a picture in its facts there is no promise to read out, so the scooter
 * stands alone.
 */
export function EddHeaderWithoutTime({shipmentDetails}: SectionProps) {
  // The picture scales with the window: 400 by 800 gives 160 by 128.
  const {width, height} = useWindowSize();
  const hasFailed = statusOf(shipmentDetails?.shipment) === SHIPMENT_STATUS.DELIVERY_FAILED;
  return (
    <Gradient colors={BAND} {...SIDEWAYS} style={[styles.band, hasFailed && styles.failed]}>
      <Image source={scooter} fit="contain" style={[styles.alone, {width: width * 0.4, height: height * 0.16}]} />
    </Gradient>
  );
}

/**
 * The ring is a circle because its radius is half its side, 62 of 124. Its padding of 6 on both
 * sides leaves 112 for the disc, whose radius is therefore 56. Change these numbers together.
 */
const styles = StyleSheet.create({
  band: {height: 220, paddingTop: spacing.md},
  spread: {flexDirection: 'row', justifyContent: 'space-between', gap: spacing.small, paddingHorizontal: spacing.semiLg},
  failed: {height: 210, justifyContent: 'center', paddingTop: 0},
  promise: {alignItems: 'center', minWidth: 134},
  ring: {width: 124, height: 124, padding: 6, borderRadius: 62},
  disc: {flex: 1, gap: 2, padding: spacing.mini, borderRadius: 56, backgroundColor: '#FDFFF6'},
  lead: {...face('bold', 'pico', '#587010'), letterSpacing: 0.5},
  picture: {flexShrink: 1, width: 180, height: 144},
  alone: {alignSelf: 'center'},
});
