import type {OnAction} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {TextInput} from '#/platform/input';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {color, font, spacing} from '../design/tokens';
import type {ChooserState} from './chooser-state';
import {DeliveryRow} from './delivery-row';
import {PINCODE_LENGTH, usePinChooser} from './use-pin-chooser';

function Status({message, adverb, label, hasServiceError}: ChooserState) {
  if (message) {
    return (
      <Text style={styles.status}>
        {label ? <Text style={styles.bold}>{`${label} `}</Text> : null}
        {`${label ? 'delivery' : 'Delivery'} ${adverb} `}
        <Text style={styles.bold}>{message}</Text>
      </Text>
    );
  }
  if (hasServiceError) return <Text style={styles.status}>Delivery by 3 to 5 days.</Text>;
  return (
    <View>
      <Text style={[styles.status, styles.bold]}>Check delivery date</Text>
      <Text style={styles.hint}>24 hours delivery available</Text>
    </View>
  );
}

/** The shopper enters a pincode, and reads when the page's variant would arrive there. */
export function PinChooser({onAction}: {onAction?: OnAction}) {
  const {pincode, setPincode, check, edit, ...state} = usePinChooser(onAction);
  const {label, location} = state;
  return (
    <View style={styles.chooser}>
      <DeliveryRow label={label} size={label || location ? 18 : 0} style={[styles.statusRow, !label && styles.plainRow]}>
        <Status {...state} />
      </DeliveryRow>
      {location ? (
        <View style={styles.row}>
          <Text style={styles.location}>{location}</Text>
          <Touchable accessibilityRole="button" accessibilityLabel="Change pincode" hitSlop={spacing.base} onPress={edit}>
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
            autoFocus={state.focusesInput}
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

const text = {fontFamily: font.family.lato_regular, fontSize: font.size.base, color: color.textInputColor};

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
