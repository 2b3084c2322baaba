/** A veterinary diet says on its page that it needs a prescription. */
import {useState} from 'react';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {BlockViewProps} from '#/corvana-core/types';
import {useWindowSize} from '#/platform/device';
import {Html} from '#/platform/html';
import {Image} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';
import {TargetButton, TargetText} from '../../../design/campaign-target';
import {face} from '../../../design/face';
import {getOptimizedImageUrl} from '../../../design/optimized-image';
import {color, font, spacing} from '../../../design/tokens';
import {getSettings} from '../../../settings/settings';
import type {ProductRecord} from '../../page-state';
import {useCartPrescription} from '../../prescription-attribute';
import {PRESCRIPTION_DIET_TAG} from '../../tags';
import {UntilSettled} from '../../until-settled';
import rx from './rx.svg';
import {getAppointmentStatus} from './status';
import {WhySheet} from './why-sheet';

const TITLE = 'This product requires a prescription.';

/**
 * A block without an item, a node or tags gives undefined, which both cards take as no
 * prescription needed.
 */
const needsPrescription = ({blockItem}: BlockViewProps['attributes']) =>
  (blockItem as ProductRecord | undefined)?.node?.tags?.includes(PRESCRIPTION_DIET_TAG);

const small = face('book', 'mini', color.dark_grey);
/**
 * The medium family already carries the weight, so the tag's own bold is set back to normal.
 */
const tagStyles = {p: {marginVertical: 0}, b: {fontFamily: font.family.gotham_medium, fontWeight: 'normal'}} as const;

/**
 * The service sends both texts in one answer and the cart decides which one shows. That choice is
 * made while drawing and is not part of what is asked, so a prescription added to the cart
 * switches the text without a new request.
 */
function StatusLine() {
  const base = getSettings().prescriptionApiBaseUrl;
  const ask = async () => (await getAppointmentStatus(base)).data?.msg;
  // The base address is what the answer depends on. As long as there is no message, text stays
  // undefined and the card shows its title alone.
  const {answer: message} = useAnswer([base], ask, 'Error fetching appointment status:');
  // The hook stands in the condition, so it runs on each render; just the choice of field depends
  // on it.
  const text = useCartPrescription() ? message?.isAdded : message?.isNotAdded;
  const {width} = useWindowSize();
  // The paragraph around the text lets the zero margin for p apply, which keeps the line close to
  // the title.
  return text ? <Html html={`<p>${text}</p>`} width={width} baseStyle={small} tagStyles={tagStyles} /> : null;
}

/**
 * The card owns whether the explanation is open: the Why button sets it, and WhySheet clears it
 * through onClose. The sheet stays mounted beside the words and is told by its visible prop when
 * to show.
 */
export function PrescriptionPDPV2({attributes}: BlockViewProps) {
  const [isExplaining, setExplaining] = useState(false);
  // This return has to stay below useState, since React needs the same hooks in the same order on
  // each render.
  if (!needsPrescription(attributes)) return null;
  return (
    <View style={styles.card}>
      <Image source={rx} fit="contain" style={styles.rx} />
      <View style={styles.words}>
        <View style={styles.titleRow}>
          <Text style={styles.title}>{TITLE}</Text>
          <TargetButton label="why-prescription-button" hitSlop={spacing.base} onPress={() => setExplaining(true)}>
            <TargetText label="why-prescription-text" style={styles.why}>
              Why?
            </TargetText>
          </TargetButton>
        </View>
        <StatusLine />
      </View>
      <WhySheet visible={isExplaining} onClose={() => setExplaining(false)} />
      <UntilSettled />
    </View>
  );
}

/** The card of the earlier product page, with a doctor's picture. */
export function PrescriptionPDP({attributes}: BlockViewProps) {
  // StatusLine is mounted below this check, so a product without the tag causes no request for the
  // status.
  if (!needsPrescription(attributes)) return null;
  // The picture is a setting and may be missing. The light blue box is drawn all the same, so the
  // words keep their place.
  const doctor = getOptimizedImageUrl(getSettings().prescriptionDoctorImage?.url, 'pdp');
  return (
    <View style={styles.card}>
      <View style={styles.doctorBox}>{doctor ? <Image source={doctor} fit="contain" style={styles.doctor} /> : null}</View>
      <View style={styles.words}>
        <View style={styles.titleRow}>
          <Image source={rx} fit="contain" style={styles.smallRx} />
          <Text style={styles.title}>{TITLE}</Text>
        </View>
        <StatusLine />
      </View>
    </View>
  );
}

/**
 * The doctor is 60 high in a box of 66 and is pushed to its end, which leaves 6 of blue above the
 * head and none below. The hidden overflow cuts the picture to the box's round corners. In both
 * cards words takes the width that the picture leaves, so long titles wrap inside it.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.base,
    marginBottom: spacing.nano,
    padding: spacing.md,
    backgroundColor: color.white,
  },
  rx: {width: 40, height: 40},
  smallRx: {width: 18, height: 18},
  words: {flex: 1, gap: spacing.nano},
  titleRow: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing.nano},
  title: face('medium', 'small'),
  why: face('bold', 'small', color.blue),
  doctorBox: {
    width: 58,
    height: 66,
    justifyContent: 'flex-end',
    overflow: 'hidden',
    borderRadius: 8,
    backgroundColor: color.light_blue,
  },
  doctor: {width: 58, height: 60},
});
