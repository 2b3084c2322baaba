/*
 * Shows the saved note of an order and edits it in a sheet. Two values are kept apart:
 * `orderNote`, the saved text from the attributes, and `note`, the draft in local state that the
 * field changes. Saving sends the draft as an action and closes the sheet once that has succeeded.
 * The saved text on the page changes when new attributes arrive, not through the save itself.
 */
import {useEffect, useState} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {TextInput} from '#/platform/input';
import {Sheet} from '#/platform/overlays';
import {Spinner, View} from '#/platform/views';
import {ThemeText} from '../atoms/theme-text';
import {useBusy} from '../buttons/use-busy';

/** The note for the order, and a sheet to write it. A text that was not saved is there when the sheet opens again. */
export function OrderNotes({attributes, onAction}: BlockViewProps<{orderNote?: string | null}>) {
  // Null and undefined become an empty string, so the field is controlled from the first draw.
  const orderNote = attributes.orderNote || '';
  const {styles, theme} = useStyles(sheet);
  const {colors} = theme;
  const {t} = useTexts();
  const [note, setNote] = useState(orderNote);
  const [isOpen, setIsOpen] = useState(false);
  const [isSaving, run] = useBusy();
  // The initial state counts for the first draw alone, so a note that arrives or changes later is
  // copied in here. It replaces the draft, even one being typed. Closing the sheet leaves
  // `orderNote` as it was, so the draft survives.
  useEffect(() => setNote(orderNote), [orderNote]);

  const close = () => setIsOpen(false);
  // A second press during a save is dropped by `run`. If the action rejects, `close` is skipped:
  // the error is logged, and the sheet stays open with the text for another try.
  const save = () =>
    run(async () => {
      // Waiting here keeps the spinner up and the sheet open until the action has finished. An
      // emptied draft is sent like any other, without a check.
      await onAction({action: 'ADD_ORDER_NOTE', params: {orderNote: note}});
      close();
    }).catch((error: unknown) => console.error('The note was not saved:', error));

  // The page shows the saved note, but the button goes by the draft: after closing the sheet on
  // unsaved text it reads "Edit Note" even with no note above it. Its test id switches in the same
  // way.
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
      <AppTouchable testID={note ? 'edit-note-button' : 'add-note-button'} onPress={() => setIsOpen(true)} style={styles.open}>
        <ThemeText size="sm" color={colors.lightText}>
          {note ? 'Edit Note' : 'Add Note'}
        </ThemeText>
      </AppTouchable>

      <Sheet visible={isOpen} onClose={close}>
        <View style={styles.sheet}>
          <View style={styles.header}>
            <ThemeText size="md" fontFamily="medium" color={colors.text}>
              Order Notes
            </ThemeText>
            <AppTouchable accessibilityLabel="Close" hitSlop={10} onPress={close}>
              <Icon name="x" size={22} color={colors.text} />
            </AppTouchable>
          </View>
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
          <AppTouchable testID="save-note-button" disabled={isSaving} onPress={save} style={styles.save}>
            {isSaving ? (
              <Spinner size={18} color={colors.primaryButtonText} />
            ) : (
              <ThemeText size="md" color={colors.primaryButtonText}>
                Save Note
              </ThemeText>
            )}
          </AppTouchable>
        </View>
      </Sheet>
    </View>
  );
}

/**
 * The minimum height of 48 keeps the save button from shrinking when the spinner of 18 takes the
 * place of its text. `textAlignVertical` starts the text at the top of the tall field on Android,
 * where it would otherwise be centred.
 */
const sheet = createStyleSheet(({colors, borderRadii, fontFamily}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, backgroundColor: colors.background},
  texts: {flex: 1, gap: 4},
  open: {paddingVertical: 8, paddingHorizontal: 12, borderWidth: 1, borderColor: colors.muted, borderRadius: borderRadii.lg},
  sheet: {
    gap: 16,
    padding: 16,
    borderTopLeftRadius: borderRadii['2xl'],
    borderTopRightRadius: borderRadii['2xl'],
    backgroundColor: colors.background,
  },
  header: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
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
  save: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: borderRadii.lg,
    backgroundColor: colors.primaryButtonBackground,
  },
}));
