/*
 * Lets a signed-in customer change name and email. The hook useUserProfileV2 holds the form's
 * state and the update, and this view connects them to the fields and buttons. The return key
 * leads from first name to last name and email, where it saves just as the update button does;
 * cancel goes back without calling the update.
 */
import {useUserProfileV2} from '#/commerce/customer/profile/use-profile-form';
import type {BlockViewProps} from '#/corvana-core/types';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {Button} from '#/corvana-ui/controls/button';
import {InputFormItem, leadsTo} from '../forms/form-items';
import {Form, SideBySide} from '../forms/parts';

export default function MyAccountEdit(props: BlockViewProps) {
  const {control, isLoading, updateProfile, setFocus} = useUserProfileV2(props);
  const {styles, theme} = useStyles(sheet);
  // One theme colour serves both buttons, so the outlined and the filled one match.
  const {primaryButtonBackground: color, primaryButtonText} = theme.colors;
  // Shared by the three inputs and spread first, so a prop written on an input itself would win
  // over it.
  const field = {control, style: styles.field};
  return (
    <Form>
      <InputFormItem {...field} name="firstName" label="First Name" autoFocus {...leadsTo(setFocus, 'lastName')} />
      <InputFormItem {...field} name="lastName" label="Last Name" {...leadsTo(setFocus, 'email')} />
      <InputFormItem
        {...field}
        name="email"
        label="Email"
        autoComplete="email"
        returnKeyType="done"
        onSubmitEditing={updateProfile}
      />
      <SideBySide>
        <Button
          title="cancel"
          isOutline
          color={color}
          onPress={() => props.onAction({action: 'GO_BACK'})}
          buttonStyle={styles.button}
        />
        <Button
          title="Update account"
          color={color}
          textColor={primaryButtonText}
          isLoading={isLoading}
          onPress={updateProfile}
          buttonStyle={styles.button}
        />
      </SideBySide>
    </Form>
  );
}

const sheet = createStyleSheet(({colors}) => ({
  field: {backgroundColor: colors.lightBackground, borderRadius: 6},
  button: {minHeight: 44},
}));
