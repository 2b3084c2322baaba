/*
 * Shows one saved address with a button to edit it and one to deliver there. The card keeps no
 * state: the default mark, the loading state and both presses belong to the caller.
 */
import {useWindowSize} from '#/platform/device';
import {StyleSheet, View} from '#/platform/views';
import {ThemeText} from '../atoms/theme-text';
import {Button} from '../controls/button';

interface AddressCardProps<Id = string> {
  /** Such as "Home". */
  addressType?: string;
  name?: string | null;
  formattedAddress?: string[];
  /**
   * Shown by the border's colour alone. Other cards have a transparent border of the same width,
   * so their content does not shift.
   */
  isDefault?: boolean;
  themeColor?: string;
  /**
   * Not shown, only handed back to `onPress`, so it can be of any type.
   */
  id?: Id;
  /**
   * The button is there without a handler too; its press then does nothing.
   */
  onEdit?(): void;
  onPress?(chosen: {id?: Id}): unknown;
  addressSelectLoading?: boolean;
}

/** A saved address, in a row that scrolls sideways. */
export function AddressCard<Id = string>({
  addressType,
  name,
  formattedAddress,
  isDefault,
  themeColor = '#3280FE',
  id,
  onEdit,
  onPress,
  addressSelectLoading,
}: AddressCardProps<Id>) {
  // Follows the window: at a width of 390 the card takes 260, and 272 with its side margins, which
  // leaves room for part of the next one.
  const {width} = useWindowSize();
  return (
    <View style={[styles.card, {width: width - 130, borderColor: isDefault ? themeColor : 'transparent'}]}>
      <View style={styles.lines}>
        {addressType ? <ThemeText color={themeColor}>{addressType}</ThemeText> : null}
        <ThemeText size="lg">{name}</ThemeText>
        {formattedAddress?.map((line, index) => (
          <ThemeText key={index} size="md">
            {line}
          </ThemeText>
        ))}
      </View>
      <View style={styles.buttons}>
        <Button title="EDIT" isOutline color="#000000" onPress={() => onEdit?.()} buttonStyle={styles.edit} />
        <Button
          title="DELIVER HERE"
          color="#1E232C"
          isLoading={addressSelectLoading}
          onPress={() => onPress?.({id})}
          buttonStyle={styles.deliver}
        />
      </View>
    </View>
  );
}

/**
 * The buttons share their row two to three, in favour of the longer "DELIVER HERE".
 */
const styles = StyleSheet.create({
  card: {
    justifyContent: 'space-between',
    gap: 12,
    marginHorizontal: 6,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    backgroundColor: '#F1F5FA',
  },
  lines: {gap: 2, alignItems: 'flex-start'},
  buttons: {flexDirection: 'row', gap: 8},
  edit: {flex: 2, paddingHorizontal: 4},
  deliver: {flex: 3, paddingHorizontal: 4},
});
