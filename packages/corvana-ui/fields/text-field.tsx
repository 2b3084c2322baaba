/*
 * Draws a text input with a floating label, icons, a caption and, for passwords, a button that
 * shows or hides the text. The look gives the shape, the colours and the label and caption
 * components, the dressing gives the words and icons, and `input` goes on to the platform's input.
 * The text itself stays with the caller; the state here is just whether the field is active and
 * whether the password is hidden. Colours are worked out first, from read-only through status to
 * the page's own text colour, and the slots come last so that they can override the rest.
 */
import {type ComponentType, type ReactNode, type Ref, useState} from 'react';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {useDarkPageText} from '#/corvana-screens/styles/block-colors';
import {useTexts} from '#/corvana-screens/texts/translations';
import {statusColor, type UiKitStyleTokens} from '#/corvana-ui/theme/tokens';
import {Icon} from '#/platform/icons';
import {TextInput, type TextInputProps} from '#/platform/input';
import {type StyleProp, StyleSheet, type TextStyle, Touchable, View} from '#/platform/views';
import type {CustomStyleOverrides} from '../buttons/ui-kit-button-look';
import {type FieldShape, shapeStyles} from './field-shapes';

export interface FieldTextProps {
  status?: string;
  style?: StyleProp<TextStyle>;
  children?: ReactNode;
}

/** What tells the fields of the library and the kit apart. */
export interface FieldLook {
  shape: FieldShape;
  tokens: UiKitStyleTokens;
  Label: ComponentType<FieldTextProps>;
  Caption: ComponentType<FieldTextProps>;
  radius?: number;
  /** Of the line while the field is in use; without it the line stays as it is. */
  activeLine?: string;
}

export interface FieldDressing {
  label?: string;
  /** "password" hides the text, "number" gives the phone pad. */
  type?: string;
  status?: string;
  leftIcon?: string;
  rightIcon?: string;
  caption?: string;
  captionIcon?: string;
}

export type FieldSlots = CustomStyleOverrides<
  'main_container' | 'container' | 'icon' | 'input_text' | 'floating_label' | 'floating_label_text' | 'caption_text'
>;

interface TextFieldProps {
  look: FieldLook;
  dressing: FieldDressing;
  /**
   * Spread after the defaults for keyboard, placeholder colour and accessibility, so a caller can
   * replace those. `onFocus`, `onBlur` and `style` are combined with the field's own instead.
   */
  input: TextInputProps & {ref?: Ref<TextInput>};
  /**
   * Changes the colours and the ground. Whether the input accepts typing is decided by what the
   * caller puts in `input`.
   */
  isReadOnly?: boolean;
  /** Without the room above and below. */
  isBare?: boolean;
  noOutline?: boolean;
  slots?: FieldSlots;
  eyeTestId?: string;
}

/** The one text field under all inputs of the library's forms and the kit. */
export function TextField({look, dressing, input, isReadOnly, isBare, noOutline, slots = {}, eyeTestId}: TextFieldProps) {
  const {shape, tokens, Label} = look;
  const {color, fonts, font} = tokens;
  const {type, status, leftIcon, rightIcon} = dressing;
  const label = textOf(dressing.label);
  const {t} = useTexts();
  const [isActive, setActive] = useState(false);
  // Matters just for the type "password", which starts out hidden.
  const [isHidden, setHidden] = useState(true);
  const own = shapeStyles[shape];

  // A line has no ground of its own: what is written on it stands on the page.
  const darkPageText = useDarkPageText();
  // A read-only field is filled with a light ground, so there the page's text colour is left out
  // even for a line or a corner.
  const pageText = (shape === 'line' || shape === 'corner') && !isReadOnly ? darkPageText : undefined;
  const ink = isReadOnly ? color.grey : (pageText ?? color.dark);
  // Read-only comes before status: such a field has a grey line and grey icons even with a status
  // set.
  const tint = isReadOnly ? color.grey : statusColor(status, color);
  const restingLine = shape === 'box' || shape === 'tall-box' ? color.demiDark : color.grey;
  // The tint wins, then the colour of a field in use, then the resting line. On a dark page an
  // active line takes the page's text colour in place of `activeLine`, but a look without
  // `activeLine` stays at rest either way.
  const line = tint ?? (isActive && look.activeLine ? (pageText ?? look.activeLine) : restingLine);
  // A box shows its label from the first focus on, the other shapes also whenever they hold a
  // value. So a prefilled tall box is labelled at once, while a prefilled box waits until it is
  // entered.
  const showsLabel = Boolean(label) && (isActive || (shape !== 'box' && Boolean(input.value)));

  // Without a name nothing is drawn, not even an empty view, because the row would still put its
  // gap of 8 around it. The slot's size and colour go before those of the shape and the status.
  const icon = (name: string | undefined) =>
    name ? (
      <View style={slots.icon}>
        <Icon
          name={name}
          size={slots.icon?.fontSize ?? (shape === 'tall-box' ? 18 : font.size.lg)}
          color={(slots.icon?.color as string | undefined) ?? tint ?? ink}
        />
      </View>
    ) : null;
  // The label lies over the input, so it lets touches through; otherwise a tap on it would not
  // focus the field.
  const floatingLabel = showsLabel ? (
    <View pointerEvents="none" style={[own.label, slots.floating_label]}>
      <Label
        status={status}
        style={[shape === 'line' && !status && pageText ? {color: pageText} : null, slots.floating_label_text]}
      >
        {label}
      </Label>
    </View>
  ) : null;

  return (
    <View style={[!isBare && own.outer, slots.main_container]}>
      <View
        style={[
          styles.row,
          own.frame,
          {borderColor: line, borderRadius: look.radius},
          isReadOnly && {backgroundColor: color.light},
          noOutline && styles.noOutline,
          slots.container,
        ]}
      >
        {icon(leftIcon)}
        {floatingLabel}
        <TextInput
          // Beside its label the placeholder would say the same twice.
          placeholderTextColor={showsLabel && shape !== 'box' ? 'transparent' : pageText ? color.grey : PLACEHOLDER}
          secureTextEntry={type === 'password' && isHidden}
          keyboardType={type === 'number' ? 'phone-pad' : 'default'}
          textContentType={(type === 'email-address' ? 'emailAddress' : type) as TextInputProps['textContentType']}
          accessibilityLabel={label && t(label)}
          accessibilityHint={label && t(label)}
          {...input}
          onFocus={(event) => {
            // This handler stands after the spread of `input` and so replaces the caller's, which
            // therefore has to be called by hand.
            setActive(true);
            input.onFocus?.(event);
          }}
          onBlur={(event) => {
            // The label of a box stays on its edge for good.
            if (shape !== 'box') setActive(Boolean(input.value));
            // By now a field other than a box has stayed active if it holds text, keeping its
            // label and active line, and has gone to rest if it is empty.
            input.onBlur?.(event);
          }}
          style={[
            styles.text,
            {...fonts.bodyParagraphRegular, color: ink},
            shape === 'tall-box' && showsLabel && styles.belowLabel,
            input.style,
            slots.input_text,
          ]}
        />
        {icon(rightIcon)}
        {type === 'password' ? (
          <Touchable
            accessibilityRole="button"
            accessibilityLabel={t(isHidden ? 'Show password' : 'Hide password')}
            testID={eyeTestId}
            hitSlop={12}
            onPress={() => setHidden(!isHidden)}
          >
            {icon(isHidden ? 'eye' : 'eye-off')}
          </Touchable>
        ) : null}
      </View>
      <CaptionLine look={look} dressing={dressing} style={slots.caption_text} />
    </View>
  );
}

function CaptionLine({look: {Caption, tokens}, dressing, style}: {look: FieldLook; dressing: FieldDressing; style?: TextStyle}) {
  const {status, captionIcon} = dressing;
  const caption = textOf(dressing.caption);
  // The caption stands below the frame, on the page itself, so it follows the page's text colour
  // in every shape, read-only or not.
  const pageText = useDarkPageText();
  // The return has to come after the hook, since React needs the same hooks in each render, with
  // or without a caption.
  if (!caption) return null;
  const tint = statusColor(status, tokens.color);
  return (
    <View style={styles.caption}>
      <Icon name={captionIcon} size={tokens.font.size.nano} color={tint ?? pageText ?? tokens.color.dark} />
      <Caption status={status} style={[styles.captionText, !tint && pageText ? {color: pageText} : null, style]}>
        {caption}
      </Caption>
    </View>
  );
}

const PLACEHOLDER = '#6B7280';

/**
 * `noOutline` clears both widths because a `borderBottomWidth` set by a shape would outlast a
 * plain `borderWidth` of 0. `minWidth: 0` lets the input shrink beside its icons.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  noOutline: {borderWidth: 0, borderBottomWidth: 0},
  text: {flex: 1, minWidth: 0, alignSelf: 'stretch', padding: 0},
  belowLabel: {marginTop: 8, paddingTop: 6},
  caption: {flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 4},
  captionText: {flexShrink: 1},
});
