import {usePageValue} from '#/corvana-core/state/page-value';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {type FormInputAttributes, FormTextInput} from '#/corvana-ui/fields/field-blocks';
import {type FieldBlockProps, FORM_DATA} from '#/corvana-ui/fields/form-state';
import {View} from '#/platform/views';
import {ChoiceRow} from '../inputs/choice-row';
import {useFieldLook} from '../inputs/text-inputs';
import {SocialLogin, type SocialLoginProps} from '../pages/sign-in/social-login';
import {Glyph} from '../primitives/glyph';
import {useCvThemeState} from '../theme/theme-provider';

/** A boxed field of a form; stores its text trimmed. Pages lock it by setting `editable`. */
export function FormInputBlock(props: FieldBlockProps<FormInputAttributes & {editable?: boolean | string}>) {
  const look = useFieldLook('tall-box', ({spacing}) => ({radius: spacing.nano}));
  return <FormTextInput {...props} look={look} lock={props.attributes.editable} trims />;
}

interface OptionAttributes {
  /** The form's field, and what this option writes into it. */
  name?: string;
  id?: string | number;
  label?: string;
  additionalText?: string;
  /** Goes into a second field, whose name ends in "_value". */
  value?: unknown;
}

/** One option of a form's single choice. */
export function ButtonComponent({
  attributes: {name = '', id, label, additionalText, value},
  coreDispatch,
}: FieldBlockProps<OptionAttributes>) {
  const {color, font} = useCvThemeState();
  const isChosen = usePageValue((state) => id !== undefined && recordOf(state[FORM_DATA])?.[name] === id);
  function choose(): void {
    coreDispatch?.({type: 'SET_VALUE', name, value: id, parent: FORM_DATA});
    if (value) coreDispatch?.({type: 'SET_VALUE', name: `${name}_value`, value, parent: FORM_DATA});
  }
  const mark = (
    <View style={{borderRadius: font.size.lg, backgroundColor: isChosen ? color.primary : color.white}}>
      <Glyph name={isChosen ? 'check-circle' : 'circle'} status={isChosen ? 'white' : 'grey'} size={font.size.lg} />
    </View>
  );
  return <ChoiceRow label={label} note={additionalText} isChosen={isChosen} mark={mark} onPress={choose} />;
}

/** The social buttons, with the actions that sign in. Those tell the shopper of a failure themselves. */
export function SocialLoginHelper({attributes, onAction}: FieldBlockProps<SocialLoginProps>) {
  const {google, apple, facebook, __corvanaCustomStyles} = attributes;
  const [loading, run] = useBusy();
  const signIn = (action: string) => () =>
    run(() => onAction?.({action})).catch((error: unknown) => console.warn(`${action} failed:`, error));
  return (
    <SocialLogin
      {...{google, apple, facebook, loading, __corvanaCustomStyles}}
      googleOnPress={signIn('LOGIN_USER_VIA_GOOGLE')}
      appleOnPress={signIn('LOGIN_USER_VIA_APPLE')}
      facebookOnPress={signIn('LOGIN_USER_VIA_FACEBOOK')}
    />
  );
}
