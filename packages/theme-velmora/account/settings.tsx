/*
 * Shows the customer's details, lets them change their name, and offers the deletion of the
 * account. The name fields start read-only; one pencil opens both for typing and brings up the
 * Save button. Texts and saving belong to the profile hook, while this screen keeps only whether
 * editing has begun. Deletion runs apart from that, with its own dialog and its own busy state.
 */
import {useState} from 'react';
import {useUserProfile} from '#/commerce/customer/profile/use-user-profile';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Icon} from '#/platform/icons';
import {TextInput} from '#/platform/input';
import {Modal} from '#/platform/overlays';
import {PageScrollView, Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {MainButton} from '../design/button';
import {DialogButtons} from '../design/dialog-buttons';
import {face} from '../design/face';
import {color, spacing} from '../design/tokens';

interface FieldProps {
  label: string;
  value?: string | null;
  /** Without it the field is read-only. */
  onChange?(text: string): void;
  /**
   * Shows a pencil in the field when given. The screen passes either this or `onChange`, so a
   * field being edited has no pencil.
   */
  onPencil?(): void;
}

/**
 * A missing value becomes an empty text, which keeps the input controlled. The presence of
 * `onChange` alone makes the field editable and colours its border.
 */
function Field({label, value, onChange, onPencil}: FieldProps) {
  return (
    <View style={styles.field}>
      <Text style={styles.label}>{label}</Text>
      <View style={[styles.box, onChange && styles.editable]}>
        <TextInput
          accessibilityLabel={label}
          value={value ?? ''}
          editable={Boolean(onChange)}
          onChangeText={onChange}
          style={styles.input}
        />
        {onPencil ? (
          <Touchable accessibilityRole="button" accessibilityLabel={`Edit ${label}`} hitSlop={spacing.md} onPress={onPencil}>
            <Icon name="edit-2" size={16} color={color.orange_text} />
          </Touchable>
        ) : null}
      </View>
    </View>
  );
}

function DeleteAccount({onAction}: Pick<BlockViewProps, 'onAction'>) {
  const [isVisible, setVisible] = useState(false);
  // Separate from the Save button's busy state, so a running deletion disables only its own link.
  const [isDeleting, run] = useBusy();
  const close = () => setVisible(false);

  /** The action tells by itself what has become of it. */
  async function deleteAccount() {
    // The dialog goes first, so that the spinner beside the link is in view while the action runs.
    // `isConfirmed` tells the action that the customer has already said yes here.
    close();
    await onAction({action: 'DELETE_ACCOUNT', params: {isConfirmed: true}});
  }

  return (
    <>
      <Touchable accessibilityRole="button" disabled={isDeleting} onPress={() => setVisible(true)} style={styles.delete}>
        <Text style={styles.deleteText}>Delete Account</Text>
        {isDeleting ? <Spinner color={color.dark_red} /> : null}
      </Touchable>
      <Modal visible={isVisible} onClose={close}>
        <View style={styles.dialog}>
          <Text style={styles.question}>{' Are you sure you want to delete your account? This is a irreversible action. '}</Text>
          <DialogButtons quiet={{label: 'No', onPress: close}} main={{label: 'Yes', onPress: () => run(deleteAccount)}} />
        </View>
      </Modal>
    </>
  );
}

export function AccountSettings({onAction}: BlockViewProps) {
  const {user} = useUser();
  const {firstName, lastName, setNewFirstName, setNewLastName, updateProfile} = useUserProfile({onAction});
  const [editable, setEditable] = useState(false);
  const [isSaving, run] = useBusy();
  // Spread into a name field, this gives it a change handler while editing and a pencil before.
  // Both fields read the same flag, so either pencil opens both.
  const editing = (onChange: (text: string) => void) => (editable ? {onChange} : {onPencil: () => setEditable(true)});

  // With taps "handled", a press on Save counts at once while the keyboard is up; otherwise the
  // first tap would only close the keyboard. Email gets neither handler and stays read-only, and
  // the phone is left out when there is none.
  return (
    <PageScrollView style={styles.page} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
      <Field label="First Name" value={firstName} {...editing(setNewFirstName)} />
      <Field label="Last Name" value={lastName} {...editing(setNewLastName)} />
      <Field label="Email" value={user?.email} />
      {user?.phone ? <Field label="Phone" value={user.phone} /> : null}
      {editable ? <MainButton title="Save" isBusy={isSaving} onPress={() => run(updateProfile)} style={styles.save} /> : null}
      <DeleteAccount onAction={onAction} />
    </PageScrollView>
  );
}

/**
 * The box has a white border from the start, so `editable` changes only its colour and the field
 * does not shift by a pixel when editing begins.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: color.white},
  content: {padding: spacing.md, gap: spacing.semiLg},
  field: {gap: spacing.small},
  label: face('medium', 'small', color.drawerTextBody),
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 48,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: color.white,
    backgroundColor: color.white,
    boxShadow: '0px 1px 5px #00000026',
  },
  editable: {borderColor: color.dark_orange},
  input: {...face('book', 'semi'), flex: 1, minWidth: 0, height: '100%', padding: 0},
  save: {borderRadius: 12},
  delete: {flexDirection: 'row', alignSelf: 'center', gap: spacing.small, padding: spacing.base},
  deleteText: {...face('medium', 'base', color.dark_red), textDecorationLine: 'underline'},
  dialog: {width: '80%', gap: spacing.semiLg, padding: spacing.semiLg, borderRadius: 16, backgroundColor: color.white},
  question: {...face('medium', 'semi'), lineHeight: 22, textAlign: 'center'},
});
