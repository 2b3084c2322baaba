/*
 * Headings, tappable texts and a comment box that the return pages share. None of them keeps
 * state: values and handlers come in as props.
 */
import {TextInput, type TextInputProps} from '#/platform/input';
import {StyleSheet, Text, Touchable} from '#/platform/views';
import {face} from '../../design/face';
import {spacing} from '../../design/tokens';
import {ink, look} from '../../orders/parts/look';
import {FRAME, form} from './look';

/**
 * `CommentBox` does not apply it by itself; the caller passes it as `maxLength`, as the classic
 * photo page does.
 */
export const LONGEST_COMMENT = 200;

/**
 * The star is nested in the heading's text, so it follows the last word even when the title wraps.
 * It only marks; it checks nothing.
 */
export const Heading = ({title, isRequired}: {title: string; isRequired?: boolean}) => (
  <Text accessibilityRole="header" style={styles.heading}>
    {title}
    {isRequired ? <Text style={styles.star}>*</Text> : null}
  </Text>
);

export const TextButton = ({title, onPress}: {title: string; onPress(): void}) => (
  <Touchable accessibilityRole="button" hitSlop={spacing.base} onPress={onPress}>
    <Text style={form.smallLink}>{title}</Text>
  </Touchable>
);

/** Stands inside a sentence. Without `onPress` the text around it takes the tap. */
export const TextLink = ({title, onPress}: {title: string; onPress?(): void}) => (
  <Text accessibilityRole={onPress && 'link'} onPress={onPress} style={[form.smallLink, styles.underlined]}>
    {title}
  </Text>
);

/**
 * The caller's props are spread first, so the values set here win. The height is changed through
 * `minHeight`, not through `style`.
 */
export const CommentBox = ({minHeight = 100, ...input}: TextInputProps & {minHeight?: number}) => (
  <TextInput {...input} multiline placeholderTextColor={ink.faint} style={[look.text, styles.comment, {minHeight}]} />
);

const styles = StyleSheet.create({
  heading: face('bold', 'semi'),
  star: {color: ink.red},
  underlined: {textDecorationLine: 'underline'},
  comment: {padding: spacing.base, borderWidth: 1, borderColor: FRAME, borderRadius: 10, textAlignVertical: 'top'},
});
