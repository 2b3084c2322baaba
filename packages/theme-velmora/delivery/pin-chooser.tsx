/*
 * Shows when the page's variant would arrive and lets the shopper enter or change the pincode.
 * `usePincodeCheck` holds the state; this view hands it the variant and a way to refuse a pincode,
 * and draws what comes back. `Status` words the arrival, the failure or the invitation. Below it
 * stands either the place found, with a button to change it, or the field, depending on whether
 * `place` is empty.
 */
import {PINCODE_LENGTH} from '#/commerce/addresses/pincode';
import type {VariantEdge} from '#/commerce/product/product';
import {usePageState} from '#/corvana-core/state/page-state';
import type {OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {Icon} from '#/platform/icons';
import {TextInput} from '#/platform/input';
import {showAlert} from '#/platform/overlays';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {color, font, spacing} from '../design/tokens';
import {DeliveryRow} from './delivery-row';
import {type DeliveryDate, usePincodeCheck} from './use-pincode-check';

/**
 * An arrival with text wins over an error, and one without text falls through to the next cases.
 * Label "Fast", adverb "by" and text "Tue, 5 Aug" read "Fast delivery by Tue, 5 Aug"; without the
 * label the sentence starts with "Delivery".
 */
function Status({arrival, hasError}: DeliveryDate) {
  if (arrival?.text) {
    const {label, adverb, text} = arrival;
    return (
      <Text style={styles.status}>
        {label ? <Text style={styles.bold}>{`${label} `}</Text> : null}
        {`${label ? 'delivery' : 'Delivery'} ${adverb ?? ''} `}
        <Text style={styles.bold}>{text}</Text>
      </Text>
    );
  }
  // `edit` empties the place but keeps `hasError`, so this sentence can also stand above the open
  // field.
  if (hasError) return <Text style={styles.status}>Delivery by 3 to 5 days.</Text>;
  return (
    <View>
      <Text style={[styles.status, styles.bold]}>Check delivery date</Text>
      <Text style={styles.hint}>24 hours delivery available</Text>
    </View>
  );
}

/** The shopper enters a pincode, and reads when the page's variant would arrive there. */
export function PinChooser({onAction}: {onAction?: OnAction}) {
  // The page may have no variant yet. The hook accepts undefined, and `useEdd` then asks nothing.
  const variant = usePageState((page) => (page.variant as VariantEdge | undefined)?.node);
  // A pincode that fails `isPincode` is refused before any request, with an alert. One that is
  // well formed but has no place is refused after the look-up, through `onAction`. A look-up that
  // fails calls neither.
  function refuse(isTooShort: boolean) {
    if (isTooShort) showAlert('Please enter a valid pincode');
    else tell(onAction, 'Please enter valid pincode');
  }
  const model = usePincodeCheck({variant, refuse});
  // `place` is empty before the first promise and again after `edit`, and both times the field is
  // shown. `isEditing` turns true in `edit` alone, so the field does not take the focus when the
  // page first opens.
  const {place, pincode, setPincode, check} = model;
  const label = model.arrival?.label;
  return (
    <View style={styles.chooser}>
      <DeliveryRow label={label} size={label || place ? 18 : 0} style={[styles.statusRow, !label && styles.plainRow]}>
        <Status {...model} />
      </DeliveryRow>
      {place ? (
        <View style={styles.row}>
          <Text style={styles.location}>{place}</Text>
          <Touchable accessibilityRole="button" accessibilityLabel="Change pincode" hitSlop={spacing.base} onPress={model.edit}>
            <Icon name="edit-2" size={15} color={color.orange_text} />
          </Touchable>
        </View>
      ) : (
        <View style={[styles.row, styles.field]}>
          <TextInput
            accessibilityLabel="Pincode"
            placeholder="Enter pincode"
            placeholderTextColor={color.grey3}
            keyboardType="number-pad"
            maxLength={PINCODE_LENGTH}
            autoFocus={model.isEditing}
            value={pincode}
            onChangeText={setPincode}
            onSubmitEditing={check}
            style={styles.input}
          />
          <Touchable accessibilityRole="button" onPress={check} style={styles.check}>
            <Text style={styles.checkText}>Check</Text>
          </Touchable>
        </View>
      )}
      <Text style={styles.footnote}>The final delivery date will depend on the items in the cart</Text>
    </View>
  );
}

/**
 * The base of several styles below. What follows the spread overrides it: `hint` changes size and
 * colour, `location` the colour but not the size.
 */
const text = {fontFamily: font.family.lato_regular, fontSize: font.size.base, color: color.textInputColor};

/**
 * The input and the "Check" button share the height 42 so that they line up. `minWidth: 0` lets
 * the input shrink in a narrow row instead of pushing the button out.
 */
const styles = StyleSheet.create({
  chooser: {gap: spacing.small, padding: spacing.base, backgroundColor: color.white},
  statusRow: {gap: spacing.small, paddingHorizontal: spacing.small, paddingVertical: spacing.mini, borderRadius: 8},
  plainRow: {paddingHorizontal: 0, paddingVertical: 0},
  status: {...text, flexShrink: 1},
  bold: {fontFamily: font.family.lato_bold},
  hint: {...text, marginTop: 2, fontSize: font.size.mini, color: color.text_green},
  row: {flexDirection: 'row', alignItems: 'center', gap: spacing.small},
  location: {...text, flexShrink: 1, color: color.dark_grey},
  field: {borderWidth: 1, borderColor: color.grey2, borderRadius: 10},
  input: {...text, flex: 1, minWidth: 0, height: 42, paddingHorizontal: spacing.base, borderRadius: 10},
  check: {justifyContent: 'center', height: 42, paddingHorizontal: spacing.md},
  checkText: {...text, fontFamily: font.family.lato_bold, color: color.orange_text},
  footnote: {fontFamily: font.family.lato_italic, fontSize: font.size.nano, color: color.grey_txt},
});
