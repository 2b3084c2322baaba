/** The kit's text fields: those of the library's forms, in the kit's theme and texts. */
import type {Ref} from 'react';
import {useDarkPageText} from '#/corvana-screens/styles/block-colors';
import {FormTextInput, PlainInput, type PlainInputProps} from '#/corvana-ui/fields/field-blocks';
import type {FieldShape} from '#/corvana-ui/fields/field-shapes';
import type {FieldBlockProps} from '#/corvana-ui/fields/form-state';
import type {FloatingLabelAttributes} from '#/corvana-ui/fields/inputs';
import {type PhoneAttributes, PhoneField} from '#/corvana-ui/fields/phone-field';
import {
  type FieldDressing,
  type FieldLook,
  type FieldSlots,
  type FieldTextProps,
  TextField,
} from '#/corvana-ui/fields/text-field';
import type {TextInput, TextInputProps} from '#/platform/input';
import {testProps, View} from '#/platform/views';
import {CorvanaText} from '../primitives/corvana-text';
import {useCvThemeState} from '../theme/theme-provider';

/**
 * Props are spread last, so whatever the field passes can replace the category or the one-line
 * limit. Both text components stand outside any render, which keeps their identity stable; made
 * anew in each render, they would be remounted.
 */
const BoxLabel = (text: FieldTextProps) => <CorvanaText category="bodySubText" numberOfLines={1} {...text} />;
const SmallText = (text: FieldTextProps) => <CorvanaText category="highlighter2" {...text} />;

/**
 * Builds the look from the kit's theme: a box gets the one-line label, any other shape the small
 * one, and the caption is small in both cases. What `more` returns is spread last and so can
 * replace any of these parts.
 */
export function useFieldLook(shape: FieldShape, more?: (tokens: FieldLook['tokens']) => Partial<FieldLook>): FieldLook {
  const tokens = useCvThemeState();
  return {shape, tokens, Label: shape === 'box' ? BoxLabel : SmallText, Caption: SmallText, ...more?.(tokens)};
}

export interface InputProps extends FieldDressing, TextInputProps {
  /** "noContainer" drops the room above and below. */
  styleType?: string;
  /**
   * Turned into the test props of the field; without it none are added.
   */
  clientId?: string;
  /**
   * Accepted but taken out, so it does not reach the platform's field.
   */
  name?: string;
  /**
   * An `autoComplete` given directly wins, because the remaining props are spread after this one.
   */
  autoCompleteType?: TextInputProps['autoComplete'];
  __corvanaCustomStyles?: FieldSlots;
  ref?: Ref<TextInput>;
}

/** A boxed field whose text is the caller's. What it does not know goes to the platform's field. */
export function Input({styleType, clientId, name: _name, autoCompleteType, __corvanaCustomStyles: slots, ...props}: InputProps) {
  // Splits what dresses the field from what the platform's field gets. `label` goes both ways: it
  // is also the placeholder unless the caller passes a `placeholder`. Only an explicit
  // `editable={false}` makes the field read-only; leaving it out does not.
  const {label, type, status, leftIcon, rightIcon, caption, captionIcon, ...input} = props;
  return (
    <TextField
      look={useFieldLook('box')}
      dressing={{label, type, status, leftIcon, rightIcon, caption, captionIcon}}
      isReadOnly={input.editable === false}
      isBare={styleType === 'noContainer'}
      slots={slots}
      input={{placeholder: label, autoComplete: autoCompleteType, ...(clientId ? testProps(clientId) : undefined), ...input}}
    />
  );
}

/**
 * Picks its props by name, so an `onChangeText` handed over at run time is not passed on either.
 */
export function InputBlock({attributes, pageDispatch, clientId}: Omit<PlainInputProps, 'onChangeText'>) {
  const look = useFieldLook('box', ({spacing}) => ({radius: spacing.nano}));
  return <PlainInput {...{look, attributes, pageDispatch, clientId}} />;
}

/**
 * `disabled` in the attributes locks the field.
 */
export function FloatingLabelInput({attributes, ...props}: FieldBlockProps<Omit<FloatingLabelAttributes, 'autoAction'>>) {
  const look = useFieldLook('corner', ({color}) => ({activeLine: color.demiDark}));
  // `autoAction` is overwritten after the spread because attributes can carry one at run time in
  // spite of the type. A field with `maxLength` 2 therefore fills up without running anything.
  return <FormTextInput {...props} attributes={{...attributes, autoAction: undefined}} look={look} lock={attributes.disabled} />;
}

export function PhoneInputBlock(props: FieldBlockProps<PhoneAttributes>) {
  const pageText = useDarkPageText();
  // Draws a locked number as plain text in the page's own text colour, in place of an input.
  const drawLocked = (number?: string) => (
    <View style={{marginVertical: 12}}>
      <CorvanaText fontColor={pageText}>{number}</CorvanaText>
    </View>
  );
  return <PhoneField {...props} drawLocked={drawLocked} />;
}
