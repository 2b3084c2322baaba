/*
 * Draws the two account forms, one for name, email and phone and one for a new password.
 * `useUserProfile` supplies the values, setters, save actions and loading state; the components
 * here hold no state of their own. Typing goes to the hook through the setters, and the button
 * starts the save and shows its progress. `Field` and `SaveButton` give both forms the same look.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button} from '#/corvana-ui/controls/button';
import {TextInput, type TextInputProps} from '#/platform/input';
import {View} from '#/platform/views';
import {useUserProfile} from './use-user-profile';

/**
 * `label` and `placeholder` are taken out, and the remaining input props are passed on. They are
 * spread first, so the translated texts and the shared style win over a prop of the same name.
 */
function Field({label, placeholder, ...input}: TextInputProps & {label: string; placeholder: string}) {
  // `sheet` is declared at the foot of the module. That works because it is read while rendering,
  // after the module has run.
  const {styles} = useStyles(sheet);
  const {t} = useTexts();
  return (
    <View>
      <ThemeText>{label}</ThemeText>
      <TextInput
        {...input}
        aria-label={t(label)}
        placeholder={t(placeholder)}
        placeholderTextColor="#6A707C"
        style={styles.input}
      />
    </View>
  );
}

/**
 * `onPress` may return a promise; its result is handed to the button unchanged in type.
 */
function SaveButton({title, onPress, isLoading}: {title: string; onPress(): unknown; isLoading: boolean}) {
  // The button takes its colours from the theme, unlike the fields with their fixed ones.
  const {primaryButtonBackground, primaryButtonText} = useStyles().theme.colors;
  return (
    <Button title={title} onPress={onPress} isLoading={isLoading} color={primaryButtonBackground} textColor={primaryButtonText} />
  );
}

export function UserProfileUpdate(props: BlockViewProps) {
  // The fields show what the hook returns, so a setter has to change that value or the typed text
  // would not stay.
  const profile = useUserProfile(props);
  const {styles} = useStyles(sheet);
  return (
    <View style={styles.form}>
      <Field
        label="First Name"
        placeholder="Enter your First Name"
        value={profile.firstName}
        onChangeText={profile.setNewFirstName}
      />
      <Field
        label="Last Name"
        placeholder="Enter your Last Name"
        value={profile.lastName}
        onChangeText={profile.setNewLastName}
      />
      <Field
        label="Email"
        placeholder="Email"
        keyboardType="email-address"
        value={profile.email}
        onChangeText={profile.setNewEmail}
      />
      <Field
        label="Phone"
        placeholder="Phone"
        keyboardType="phone-pad"
        value={profile.phone}
        onChangeText={profile.setNewPhone}
      />
      <SaveButton title="Update Profile" onPress={profile.updateProfile} isLoading={profile.isLoading} />
    </View>
  );
}

export function UpdatePassword(props: BlockViewProps) {
  // The password fields get no `value`: the inputs keep their own text and the hook hears of it
  // through the setters. Both setters must be wired, as saving compares the two entries.
  const {setNewPassword, setConfirmPassword, changePassword, isLoading} = useUserProfile(props);
  const {styles} = useStyles(sheet);
  return (
    <View style={styles.form}>
      <Field label="Password" placeholder="Enter new password" secureTextEntry onChangeText={setNewPassword} />
      <Field label="Confirm password" placeholder="Confirm password" secureTextEntry onChangeText={setConfirmPassword} />
      <SaveButton title=" Update Profile" onPress={changePassword} isLoading={isLoading} />
    </View>
  );
}

/** Their pages are white in every colour scheme. */
const sheet = createStyleSheet(({fontFamily}) => ({
  form: {padding: 16, gap: 16, backgroundColor: '#FFFFFF'},
  input: {
    height: 44,
    marginTop: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: '#CBD5E1',
    borderRadius: 6,
    color: '#1E232C',
    fontFamily: fontFamily.regular,
    fontSize: 16,
  },
}));
