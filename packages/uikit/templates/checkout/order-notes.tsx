/*
 * Shows the order note in a row of at most three lines, with a button that opens a sheet for
 * writing it. The state and the saving live in `useOrderNote`; this component passes in the note
 * from the attributes and `onAction`, then wires what comes back to the row, the field and the
 * buttons. The row and the field read the same `note`.
 */
import {useOrderNote} from '#/commerce/cart-page/parts/use-order-note';
import type {OnAction} from '#/corvana-core/types';
import {t} from '#/corvana-screens/texts/translations';
import {TextInput} from '#/platform/input';
import {StyleSheet, View} from '#/platform/views';
import {color, fonts, spacing} from '../../../corvana-ui/theme/tokens';
import {Button} from '../../buttons/button';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {WhiteBox} from '../../primitives/white-box';
import {TitledSheet} from '../../widgets/titled-sheet';

/** The note for the order, and a sheet to write it. */
export function OrderNotes({attributes, onAction}: {attributes: {orderNote?: string | null}; onAction?: OnAction}) {
  // A null or missing note becomes '', so the text field starts with a string as its controlled
  // value. `isSaving` shows the save button as loading, and `isOpen` alone decides whether the
  // sheet is visible.
  const {note, setNote, isOpen, open, close, isSaving, save} = useOrderNote(attributes.orderNote || '', onAction);
  return (
    <WhiteBox style={[arrange.spread, arrange.padded]}>
      <View style={arrange.fill}>
        <CorvanaText category="actionTitle">Order Notes</CorvanaText>
        <CorvanaText category="bodySubText" numberOfLines={3} striptags={false} hideText={!note}>
          {note}
        </CorvanaText>
      </View>
      <Button small outline status="demiDark" onPress={open}>
        Add Notes
      </Button>
      <TitledSheet title="Order Notes" visible={isOpen} onClose={close} outMs={0}>
        <TextInput
          multiline
          numberOfLines={4}
          value={note}
          onChangeText={setNote}
          accessibilityLabel={t('Order Notes')}
          placeholder={t('Add your order notes here')}
          placeholderTextColor={color.grey}
          style={[styles.field, {...fonts.bodyParagraphRegular}]}
        />
        <Button baseSize loading={isSaving} onPress={save}>
          Save Note
        </Button>
      </TitledSheet>
    </WhiteBox>
  );
}

/**
 * `textAlignVertical` makes the text start at the top of the tall field on Android, where it could
 * otherwise sit in the middle.
 */
const styles = StyleSheet.create({
  field: {
    minHeight: 96,
    marginBottom: spacing.base,
    padding: spacing.base,
    borderWidth: 1,
    borderColor: color.grey,
    borderRadius: spacing.nano,
    color: color.dark,
    textAlignVertical: 'top',
  },
});
