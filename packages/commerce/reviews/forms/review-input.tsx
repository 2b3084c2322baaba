/*
 * Wraps the platform's text input with the look, translation and text direction that the review
 * forms share. Callers pass ordinary input props, which are spread first, so the style,
 * placeholder and multiline settings worked out here win over the caller's.
 */
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {isRtl} from '#/platform/device';
import {TextInput, type TextInputProps} from '#/platform/input';

/**
 * Height allowed for one line of text. The 24 added to it is the input's padding of 12 above and
 * below, so 4 lines give 4 * 20 + 24 = 104.
 */
const LINE = 20;

/**
 * Meant to be spread before a field's own props, which can then still override it.
 */
export const asEmail: TextInputProps = {inputMode: 'email', autoCapitalize: 'none', autoCorrect: false, autoComplete: 'email'};

/** A field of either review form. */
export function ReviewInput({placeholder, lines, ...props}: TextInputProps & {placeholder: string; lines?: number}) {
  const {styles, theme} = useStyles(sheet);
  // The placeholder doubles as the accessibility label unless the caller gives another; both are
  // translated here, so callers pass the untranslated text.
  const {t} = useTexts();
  return (
    <TextInput
      {...props}
      accessibilityLabel={t(props.accessibilityLabel ?? placeholder)}
      placeholder={t(placeholder)}
      placeholderTextColor={theme.colors.placeholder}
      multiline={Boolean(lines)}
      numberOfLines={lines}
      style={[
        styles.input,
        isRtl() && styles.mirrored,
        props.editable === false && styles.fixed,
        lines ? {minHeight: lines * LINE + 24, textAlignVertical: 'top'} : undefined,
      ]}
    />
  );
}

const sheet = createStyleSheet(({colors, fontFamily}) => ({
  input: {
    padding: 12,
    borderWidth: 1,
    borderColor: colors.muted,
    borderRadius: 8,
    fontSize: 15,
    fontFamily: fontFamily.regular,
    color: colors.text,
  },
  mirrored: {textAlign: 'right'},
  fixed: {color: colors.lightText, backgroundColor: colors.lightBackground},
}));
