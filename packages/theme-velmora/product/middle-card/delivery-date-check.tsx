/*
 * Shows when the chosen variant would arrive and lets the shopper enter or change a pincode. One
 * model from usePincodeCheck feeds everything: the status row reads its arrival and error, and the
 * box below is either the input or the known place. Typing, checking and changing go back through
 * the same model, so nothing is kept here.
 */
import {memo} from 'react';
import {PINCODE_LENGTH} from '#/commerce/addresses/pincode';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {TextInput} from '#/platform/input';
import {Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {DeliveryRow} from '../../delivery/delivery-row';
import {type DeliveryDate, usePincodeCheck} from '../../delivery/use-pincode-check';
import {color, font, spacing} from '../../design/tokens';
import {useSelectedVariant} from '../page-state';

type Model = ReturnType<typeof usePincodeCheck>;

/**
 * Lowercases first, then raises what follows the start or a space: "NEW DELHI" becomes "New
 * Delhi". A letter after a hyphen stays small.
 */
const getCityTitleCased = (city: string): string =>
  city.toLowerCase().replace(/(^| )\S/g, (beginning) => beginning.toUpperCase());

/**
 * Defined outside the component, so the hook gets the same function on every draw.
 */
const refuse = () => void tell(handleAction, 'Please enter a valid pincode');

function DeliveryStatus({arrival, hasError}: DeliveryDate) {
  // An arrival text wins over an error. With neither, as before the first check, the shopper is
  // invited to check.
  if (arrival?.text) {
    return (
      <Text style={styles.text}>
        {arrival.label ? <Text style={styles.bold}>{`${arrival.label} `}</Text> : null}
        {arrival.adverb ? `Delivery ${arrival.adverb} ` : 'Delivery '}
        <Text style={styles.medium}>{arrival.text}</Text>
      </Text>
    );
  }
  // A fixed estimate for when there is an error and no arrival text.
  if (hasError) return <Text style={styles.text}>Delivery by 3 to 5 days.</Text>;
  return (
    <View>
      <Text style={[styles.text, styles.bold]}>Check delivery date</Text>
      <Text style={styles.note}>24 hours delivery available</Text>
    </View>
  );
}

/**
 * The field is mounted anew whenever it takes the place of the city row, and autoFocus acts on
 * mounting. So isEditing decides whether it opens with the focus. The keyboard's submit key and
 * the button run the same check.
 */
function PinInput({pincode, setPincode, check, isEditing, isChecking}: Model) {
  return (
    <View style={styles.box}>
      <TextInput
        accessibilityLabel="Pincode"
        placeholder="Enter pincode"
        placeholderTextColor={color.grey3}
        value={pincode}
        onChangeText={setPincode}
        onSubmitEditing={check}
        maxLength={PINCODE_LENGTH}
        keyboardType="numeric"
        autoComplete="postal-code"
        autoFocus={isEditing}
        selectTextOnFocus
        style={[styles.text, styles.place, styles.field]}
      />
      <Touchable accessibilityRole="button" accessibilityLabel="Check" onPress={check} style={styles.action}>
        {isChecking ? <Spinner color={color.dark_orange} /> : <Text style={styles.actionText}>Check</Text>}
      </Touchable>
    </View>
  );
}

/**
 * The whole row is the button, so a tap on the place starts editing just as one on "Change" does.
 */
function DateCity({place, edit}: Model) {
  return (
    <Touchable accessibilityRole="button" activeOpacity={0.6} onPress={edit} style={styles.box}>
      <Text numberOfLines={1} style={[styles.text, styles.place]}>
        {place}
      </Text>
      <View style={styles.action}>
        <Text style={styles.actionText}>Change</Text>
      </View>
    </Touchable>
  );
}

/**
 * Takes no props, so with memo a redraw of the card around it does not reach it; it redraws
 * through its own hooks.
 */
export const DeliveryDateCheck = memo(function DeliveryDateCheck() {
  const model = usePincodeCheck({variant: useSelectedVariant()?.node, writeCity: getCityTitleCased, refuse});
  return (
    <View style={styles.check} testID="delivery-date-check">
      <DeliveryRow label={model.arrival?.label} size={20} style={styles.status}>
        <DeliveryStatus {...model} />
      </DeliveryRow>
      {model.place ? <DateCity {...model} /> : <PinInput {...model} />}
      <Text style={styles.note}>The final delivery date will depend on the items in the cart</Text>
    </View>
  );
});

/**
 * The input and the city row share box, with its minimum height of 46, so little moves when one
 * replaces the other. In place, minWidth 0 lets a long name shrink and leaves room for the action
 * beside it.
 */
const styles = StyleSheet.create({
  check: {gap: spacing.mini},
  status: {gap: 10, minHeight: 40, paddingHorizontal: spacing.small, borderRadius: 8},
  text: {flexShrink: 1, fontFamily: font.family.lato_regular, fontSize: font.size.base, color: color.textInputColor},
  bold: {fontFamily: font.family.lato_extra_bold},
  medium: {fontFamily: font.family.lato_semi_bold},
  note: {fontFamily: font.family.lato_regular, fontSize: font.size.nano, color: color.grey_txt},
  box: {flexDirection: 'row', alignItems: 'center', minHeight: 46, borderWidth: 1, borderRadius: 10, borderColor: color.grey2},
  place: {flex: 1, minWidth: 0, paddingStart: spacing.base},
  field: {alignSelf: 'stretch'},
  action: {alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: spacing.md},
  actionText: {fontFamily: font.family.lato_bold, fontSize: font.size.base, color: color.orange_text},
});
