/*
 * Draws a framed text field with a label, an optional icon, and notes for help and errors beneath.
 * The text stays with the caller, who passes it among the remaining props and hears of changes
 * through `onChange`. The component holds just two flags: whether the field has focus, which
 * recolours the frame, and whether a password is revealed, which lifts the mask and swaps the eye
 * icon.
 */
import {type ReactNode, type Ref, useState} from 'react';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {isRtl} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {TextInput, type TextInputProps} from '#/platform/input';
import {type StyleProp, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {ThemeText} from '../atoms/theme-text';

/**
 * `onChange` and `style` are taken out because they mean something else here: the first receives
 * the bare text instead of an event, the second styles a wrapper instead of the field.
 */
export interface InputProps extends Omit<TextInputProps, 'onChange' | 'style'> {
  label?: string;
  onChange?(text: string): void;
  helperText?: string;
  error?: string;
  icon?: ReactNode;
  inputRef?: Ref<TextInput>;
  /** Of a box around the frame. */
  style?: StyleProp<ViewStyle>;
  textInputStyle?: StyleProp<TextStyle>;
}

/** A text field with its label inside the frame. The caller holds the text. */
export function Input({
  label,
  placeholder,
  onChange,
  helperText,
  error,
  icon,
  inputRef,
  secureTextEntry,
  style,
  textInputStyle,
  ...props
}: InputProps) {
  const {styles, theme} = useStyles(sheet);
  const {colors} = theme;
  const {t} = useTexts();
  const [isFocused, setFocused] = useState(false);
  // Starts false, so a password is masked each time the field is mounted. It has no effect without
  // `secureTextEntry`, since the toggle is not drawn then.
  const [isRevealed, setRevealed] = useState(false);
  // The remaining props are spread last on the `TextInput`, so a value the caller passes there,
  // such as an accessibility label, wins over the one set here. Without it the field is named by
  // its label, or else by its placeholder.
  return (
    <View style={styles.control}>
      <View style={style}>
        <View style={[styles.frame, isFocused && styles.focused]}>
          {label ? (
            <ThemeText size="sm" color={colors.lightText} style={styles.label}>
              {label}
            </ThemeText>
          ) : null}
          <View style={styles.row}>
            <TextInput
              ref={inputRef}
              accessibilityLabel={t(label || placeholder || '')}
              placeholder={placeholder && t(placeholder)}
              placeholderTextColor={colors.placeholder}
              secureTextEntry={Boolean(secureTextEntry) && !isRevealed}
              {...(secureTextEntry ? AS_TYPED : undefined)}
              onChangeText={onChange}
              onFocus={() => setFocused(true)}
              onBlur={() => setFocused(false)}
              style={[
                styles.text,
                {textAlign: isRtl() ? 'right' : 'left'},
                secureTextEntry && styles.beforeToggle,
                textInputStyle,
              ]}
              {...props}
            />
            {icon}
          </View>
          {secureTextEntry ? (
            <AppTouchable
              accessibilityLabel={t(isRevealed ? 'Hide password' : 'Show password')}
              hitSlop={10}
              onPress={() => setRevealed(!isRevealed)}
              style={styles.toggle}
            >
              <Icon name={isRevealed ? 'eye-slash' : 'eye'} size={14} color={colors.lightText} />
            </AppTouchable>
          ) : null}
        </View>
      </View>
      {helperText ? (
        <ThemeText size="sm" color={colors.lightText} style={styles.note}>
          {helperText}
        </ThemeText>
      ) : null}
      {error ? (
        <ThemeText accessibilityRole="alert" size="sm" color={colors.error} style={styles.note}>
          {error}
        </ThemeText>
      ) : null}
    </View>
  );
}

/** Also a password that is shown must not be corrected by the keyboard. */
const AS_TYPED = {autoCapitalize: 'none', autoCorrect: false} as const;

/**
 * The toggle lies over the frame, outside the row's flow, so `beforeToggle` must keep room for it
 * at the end of the text. An icon of 14 with 5 of padding on either side takes 24 of those 28; a
 * larger icon needs a larger margin. `end` rather than `right` lets both change sides in
 * right-to-left layouts.
 */
const sheet = createStyleSheet(({colors, fontFamily}) => ({
  control: {flexGrow: 1, marginBottom: 12},
  frame: {borderWidth: 1, borderColor: colors.separator, borderRadius: 6, paddingHorizontal: 10},
  focused: {borderColor: colors.text},
  label: {marginTop: 6, alignSelf: 'flex-start'},
  row: {flexDirection: 'row', alignItems: 'center'},
  text: {
    flex: 1,
    minWidth: 0,
    height: 40,
    padding: 0,
    fontSize: 16,
    lineHeight: 20,
    fontFamily: fontFamily.regular,
    color: colors.text,
  },
  beforeToggle: {marginEnd: 28},
  toggle: {position: 'absolute', end: 10, top: 8, padding: 5},
  note: {marginTop: 4, alignSelf: 'flex-start'},
}));
