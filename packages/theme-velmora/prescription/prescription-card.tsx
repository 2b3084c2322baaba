/*
 * Draws the card that tells the shopper what follows for a cart with veterinary diets, and lets
 * them attach, open or remove the prescription. Prescription takes its state and handlers from
 * usePrescription and hands them on to ActionLine, which picks one of three looks: work under way,
 * attached, or not attached yet. The choice of a source comes either from the PickerSheet or
 * straight from the system's document picker, and both end in the same handler. Whether the card
 * appears at all is decided by the page's cart.
 */
import {usePageCart} from '#/commerce/cart-page/page-cart';
import type {BlockViewProps} from '#/corvana-core/types';
import {osName, useWindowSize} from '#/platform/device';
import {Html} from '#/platform/html';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {ink, look} from '../cart/look';
import {TargetButton, TargetView} from '../design/campaign-target';
import {PickerSheet} from '../design/picker-sheet';
import rightArrowPicture from '../design/pictures/signs/right-arrow.svg';
import {color, font, spacing} from '../design/tokens';
import {getSettings} from '../settings/settings';
import {needsPrescription} from './attach';
import {usePrescription} from './use-prescription';

const Clip = () => <Icon name="paperclip" size={15} color={color.blue} />;

/**
 * The activity is asked first because the cart can still hold its prescription while a removal
 * runs. Showing only the spinner then also takes away the buttons that would start another change.
 */
function ActionLine({activity, attached, onPressAttachPrescription, remove, setSheetOpen}: ReturnType<typeof usePrescription>) {
  if (activity) {
    return (
      <View style={styles.line}>
        <Spinner color={color.blue} />
        <Text accessibilityRole="alert" style={styles.link}>{`${activity} Prescription`}</Text>
      </View>
    );
  }
  // Serves two cases. With a prescription attached, the handler ignores the source and opens the
  // stored file; without one, it starts the document picker.
  const fromDocuments = () => onPressAttachPrescription('document');
  if (attached) {
    return (
      <View style={styles.line}>
        <Touchable accessibilityRole="link" onPress={fromDocuments} style={styles.line}>
          <Clip />
          <Text style={styles.link}>Prescription attached</Text>
        </Touchable>
        <Touchable
          accessibilityRole="button"
          accessibilityLabel="Remove prescription"
          hitSlop={spacing.small}
          onPress={remove}
          style={styles.remove}
        >
          <Icon name="x-circle" size={17} color={color.grey_txt} />
        </Touchable>
      </View>
    );
  }
  // Android's own picker offers the gallery too.
  const choose = osName() === 'android' ? fromDocuments : () => setSheetOpen(true);
  // While nothing is attached this button stays drawn behind the open sheet, as opening the sheet
  // sets no activity.
  return (
    <TargetButton page="cart" label="attach-prescription" onPress={choose} style={styles.line}>
      <Clip />
      <Text style={styles.link}>Attach Prescription (Optional)</Text>
    </TargetButton>
  );
}

/** What happens next with the veterinary diets in the cart, and the way to attach their prescription. */
export function Prescription({onAction}: BlockViewProps) {
  const model = usePrescription(onAction);
  // One line with a diet is enough. A cart without lines gives undefined, which hides the card
  // like false does.
  const isNeeded = usePageCart().lines?.nodes.some(needsPrescription);
  const {width} = useWindowSize();
  // The picture is optional: without an address the coloured frame stays and keeps its place.
  const doctor = getSettings().prescriptionDoctorImage?.url;
  // This return has to come after the hooks above, since React needs them called in the same order
  // at each drawing, also when a diet enters or leaves the cart.
  if (!isNeeded) return null;

  return (
    <View style={[look.card, styles.card]}>
      <TargetView page="cart" label="next-steps" style={styles.line}>
        <Text accessibilityRole="header" style={look.title}>
          Next steps
        </Text>
        <Image source={rightArrowPicture} fit="contain" style={styles.arrow} />
      </TargetView>
      <View style={styles.rule}>
        <View style={styles.dots} />
      </View>
      <View style={styles.body}>
        <TargetView page="cart" label="doctor-image" style={styles.doctor}>
          {doctor ? <Image source={doctor} fit="contain" style={styles.portrait} /> : null}
        </TargetView>
        <View style={styles.texts}>
          {model.statusText ? (
            <TargetView page="cart" label="vet-will-contact">
              <Html html={`<p>${model.statusText}</p>`} width={width} baseStyle={TEXT} tagStyles={TAGS} />
            </TargetView>
          ) : null}
          <ActionLine {...model} />
        </View>
      </View>
      <PickerSheet
        title="Upload your prescription"
        visible={model.isSheetOpen}
        onClose={() => model.setSheetOpen(false)}
        onPick={model.onPressAttachPrescription}
      />
    </View>
  );
}

/**
 * These two stand outside the component, so Html gets the same objects at each drawing. They may
 * stand below it because they are read only when it is drawn, after the module has run.
 */
const TEXT = {fontFamily: font.family.lato_regular, fontSize: 14, lineHeight: 19, color: ink.text};
const TAGS = {p: {margin: 0}, b: {fontFamily: font.family.lato_bold}};

const styles = StyleSheet.create({
  card: {gap: spacing.small, padding: spacing.base},
  line: {flexDirection: 'row', alignItems: 'center', gap: spacing.mini, minHeight: 28},
  arrow: {width: 14, height: 14},
  // Phones draw dots only on a border that goes all round.
  rule: {height: 1, overflow: 'hidden'},
  dots: {height: 4, borderWidth: 1, borderStyle: 'dotted', borderColor: color.grey_border},
  body: {flexDirection: 'row', alignItems: 'center', gap: spacing.base, marginTop: spacing.nano},
  doctor: {
    justifyContent: 'flex-end',
    width: 58,
    height: 66,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: color.light_blue,
  },
  portrait: {width: 58, height: 58},
  texts: {flex: 1, gap: 2},
  link: {fontFamily: font.family.lato_bold, fontSize: 14, color: color.blue, flexShrink: 1, textDecorationLine: 'underline'},
  remove: {padding: spacing.nano},
});
