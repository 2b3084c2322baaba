/*
 * Draws the form for typing a pincode and keeps no text of its own. The typed text, the error mark
 * and the check all come from the caller, in the strip from `useDeliveryPincode`. The save button
 * and the keyboard's submit key run the same check, and the sheet closes from outside once a
 * pincode is accepted.
 */
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Icon} from '#/platform/icons';
import {TextInput} from '#/platform/input';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {MainButton} from '../../design/button';
import {spacing} from '../../design/tokens';
import {ink, look} from '../parts/look';

interface Props {
  closeSheet(): void;
  /** As it is typed. */
  pincode: string;
  setPincode(typed: string): void;
  /**
   * The promise carries no result: a refusal shows through `inValidPin`, an accepted pincode
   * through the closing of the sheet.
   */
  getCity(pincode: string): Promise<void>;
  /**
   * Typing does not clear it. With the strip's hook it stays set until a pincode is accepted or
   * the typed text is forgotten.
   */
  inValidPin: boolean;
}

export function SetPinCodeModal({closeSheet, pincode, setPincode, getCity, inValidPin}: Props) {
  const [isChecking, oneAtATime] = useBusy();
  // Shared by the button and the submit key, so `isChecking` shows on the button whichever of them
  // began the check.
  const save = () => oneAtATime(() => getCity(pincode));
  return (
    <View style={styles.panel}>
      <Touchable
        accessibilityRole="button"
        accessibilityHint="Closes"
        hitSlop={spacing.small}
        onPress={closeSheet}
        style={styles.heading}
      >
        <Icon name="map-pin" size={18} color={ink.link} />
        <Text style={[look.title, look.fill]}>{'  Enter Pincode'}</Text>
        <Icon name="x" size={20} color={ink.text} />
      </Touchable>
      <View style={styles.field}>
        <View style={look.box}>
          <TextInput
            value={pincode}
            onChangeText={setPincode}
            onSubmitEditing={save}
            placeholder="Enter Pin"
            placeholderTextColor={ink.faint}
            accessibilityLabel="Enter Pin"
            keyboardType="numeric"
            autoComplete="postal-code"
            style={look.entry}
          />
        </View>
        {inValidPin ? (
          <Text accessibilityRole="alert" style={look.error}>
            Please enter a valid pincode
          </Text>
        ) : null}
      </View>
      <MainButton title="Save" isBusy={isChecking} onPress={save} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {gap: spacing.md, padding: spacing.md},
  heading: {flexDirection: 'row', alignItems: 'center'},
  field: {gap: spacing.mini},
});
