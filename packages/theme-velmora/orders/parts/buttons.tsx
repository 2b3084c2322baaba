/*
 * Gives the order pages a button in three kinds and a link made of words. The kind chooses the
 * underlying button, its size and its letters. Both forms are disabled while busy, so another
 * press does not start the same work again.
 */
import {Icon} from '#/platform/icons';
import {Spinner, StyleSheet, Text, Touchable} from '#/platform/views';
import {type ButtonProps, MainButton, QuietButton} from '../../design/button';
import {font, spacing} from '../../design/tokens';
import {Caret} from './card';
import {ink, look} from './look';

/**
 * The first two stretch to share a row; "small" keeps to its own width, at least 99.
 */
type Kind = 'filled' | 'light' | 'small';

export function OrderButton({kind, isBusy, disabled, style, ...button}: ButtonProps & {kind: Kind}) {
  const Button = kind === 'filled' ? MainButton : QuietButton;
  // Being busy blocks presses, but only `disabled` dims the button. The caller's style comes last
  // and wins, while `hitSlop` follows the spread and cannot be replaced.
  return (
    <Button
      {...button}
      hitSlop={kind === 'small' ? 10 : 4}
      isBusy={isBusy}
      disabled={disabled || isBusy}
      style={[styles.button, styles[kind], disabled && styles.off, style]}
      titleStyle={kind === 'filled' ? undefined : {fontSize: kind === 'small' ? font.size.mini : font.size.base}}
    />
  );
}

interface LinkProps extends Pick<ButtonProps, 'title' | 'icon' | 'isBusy' | 'onPress' | 'style'> {
  /** Behind the words. */
  caret?: boolean;
}

/** Orange words, with an icon before them or a caret behind. */
export function OrderLink({title, icon, caret, isBusy, onPress, style}: LinkProps) {
  // The label is set explicitly because the spinner takes the place of the words while busy.
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={title}
      aria-busy={isBusy}
      hitSlop={spacing.base}
      disabled={isBusy}
      onPress={onPress}
      style={[look.row, styles.link, style]}
    >
      {isBusy ? (
        <Spinner color={ink.orange} />
      ) : (
        <>
          {icon ? <Icon name={icon} size={16} color={ink.link} /> : null}
          <Text style={look.link}>{title}</Text>
          {caret ? <Caret /> : null}
        </>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {minHeight: 36, paddingHorizontal: spacing.small, borderRadius: 8},
  filled: {flex: 1},
  light: {flex: 1},
  small: {minWidth: 99, minHeight: 25},
  off: {opacity: 0.5},
  link: {justifyContent: 'center', gap: spacing.mini, minHeight: 24},
});
