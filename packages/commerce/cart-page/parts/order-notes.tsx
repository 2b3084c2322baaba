/*
 * Shows the saved order note with a button that opens a bottom sheet for writing it. The saved
 * note comes in through the attributes, while useOrderNote holds the draft, the sheet's state and
 * the saving. A save sends the draft through onAction; the text in the row changes only when a new
 * orderNote attribute arrives.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {TextInput} from '#/platform/input';
import {View} from '#/platform/views';
import {ThemeText} from '../../../corvana-ui/atoms/theme-text';
import {AppModal} from '../../../corvana-ui/controls/app-modal';
import {Button} from '../../../corvana-ui/controls/button';
import {TitleRow} from '../../../corvana-ui/sheets/title-row';
import {useOrderNote} from './use-order-note';

/** The note for the order, and a sheet to write it. A text that was not saved is there when the sheet opens again. */
export function OrderNotes({attributes, onAction}: BlockViewProps<{orderNote?: string | null}>) {
  // null, undefined and an empty text all become '', so the hook's effect, which resets the draft
  // when this value changes, does not run on a switch between them.
  const orderNote = attributes.orderNote || '';
  const {styles, theme} = useStyles(sheet);
  const {colors} = theme;
  const {t} = useTexts();
  // orderNote is what the cart holds and note is what is being typed. If the shopper types "Ring
  // twice" and closes the sheet without saving, the row shows no note, yet the button reads Edit
  // Note and opens on that text.
  const {note, setNote, isOpen, open, close, isSaving, save} = useOrderNote(orderNote, onAction);
  // Closing the sheet only hides it and keeps the draft. Save Note closes it after onAction has
  // resolved; when that fails, the sheet stays open with the text.
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <ThemeText size="md" fontFamily="medium" color={colors.text}>
          Order Notes
        </ThemeText>
        {orderNote ? (
          <ThemeText testID="order-note" size="sm" color={colors.text} numberOfLines={3}>
            {orderNote}
          </ThemeText>
        ) : null}
      </View>
      <Button
        isOutline
        size="sm"
        color={colors.lightText}
        title={note ? 'Edit Note' : 'Add Note'}
        testId={note ? 'edit-note-button' : 'add-note-button'}
        onPress={open}
      />

      <AppModal place="bottom" visible={isOpen} onClose={close} style={styles.sheet}>
        <TitleRow title="Order Notes" size="md" color={colors.text} onClose={close} />
        <TextInput
          testID="note-field"
          multiline
          numberOfLines={4}
          value={note}
          onChangeText={setNote}
          placeholder={t('Add your order notes here')}
          placeholderTextColor={colors.placeholder}
          style={styles.field}
        />
        <Button
          title="Save Note"
          size="md"
          testId="save-note-button"
          color={colors.primaryButtonBackground}
          textColor={colors.primaryButtonText}
          isLoading={isSaving}
          onPress={save}
          buttonStyle={styles.save}
        />
      </AppModal>
    </View>
  );
}

/**
 * Only the top corners are rounded, as the sheet sits on the bottom edge. textAlignVertical keeps
 * the first line at the top on Android, where a tall field would centre it.
 */
const sheet = createStyleSheet(({colors, borderRadii, fontFamily}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, backgroundColor: colors.background},
  texts: {flex: 1, gap: 4},
  sheet: {
    gap: 16,
    paddingTop: 16,
    paddingHorizontal: 16,
    borderTopLeftRadius: borderRadii['2xl'],
    borderTopRightRadius: borderRadii['2xl'],
    backgroundColor: colors.background,
  },
  field: {
    minHeight: 96,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.muted,
    borderRadius: borderRadii.lg,
    fontFamily: fontFamily.regular,
    fontSize: 15,
    color: colors.text,
    textAlignVertical: 'top',
  },
  save: {minHeight: 48},
}));
