/*
 * Draws a text input in a rounded frame, with a label that travels between the middle of the field
 * and its top border. The text belongs to the caller, who hands `value` and the change handler
 * through to the input; only the focus is kept here. One flag made from both decides the frame's
 * colour, the icon and the label, so these cannot disagree.
 */
import {useState} from 'react';
import {Image, type ImageSource} from '#/platform/images';
import {TextInput, type TextInputProps} from '#/platform/input';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../design/face';
import {Glide} from '../../design/glide';
import {color, spacing} from '../../design/tokens';
import {ink, look} from '../../orders/parts/look';
import {Eased} from '../parts/eased';
import {FRAME} from '../parts/look';

/**
 * The label rests at 15 with a line of 18, and 15 + 18 + 15 = 48 centres it; another height needs
 * another resting offset. Raised, it sits at -9, half its line above the top edge.
 */
export const FIELD_HEIGHT = 48;
const MS = 200;

/**
 * The component sets `onFocus`, `onBlur`, `accessibilityLabel` and `style` after the spread, so a
 * caller's own values for these have no effect.
 */
interface FloatingFieldProps extends TextInputProps {
  label: string;
  icon?: {raised: ImageSource; resting: ImageSource};
}

/** Its label rests inside while it is empty and idle, and else sits on the frame. */
export function FloatingField({label, icon, ...input}: FloatingFieldProps) {
  const [isFocused, setFocused] = useState(false);
  // An empty string counts as empty, while a single space keeps the label raised after the focus
  // has gone.
  const isRaised = isFocused || Boolean(input.value);
  return (
    <View style={styles.field}>
      <Eased to={{borderColor: [isRaised ? ink.orange : FRAME, MS]}} style={[StyleSheet.absoluteFill, styles.frame]} />
      {icon ? <Image source={isRaised ? icon.raised : icon.resting} fit="contain" style={styles.icon} /> : null}
      <View style={look.fill}>
        <TextInput
          {...input}
          accessibilityLabel={label}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          style={[look.text, styles.input]}
        />
        <Eased aria-hidden to={{top: [isRaised ? -9 : 15, MS]}} style={styles.label}>
          <Text style={styles.labelText}>{label}</Text>
          <Glide to={{opacity: [isRaised ? 1 : 0, MS]}} style={StyleSheet.absoluteFill}>
            <Text style={[styles.labelText, styles.raisedText]}>{label}</Text>
          </Glide>
        </Eased>
      </View>
    </View>
  );
}

/**
 * The label's white background hides the piece of frame behind it.
 */
const styles = StyleSheet.create({
  field: {flexDirection: 'row', alignItems: 'center', gap: spacing.small, paddingHorizontal: spacing.base},
  frame: {borderWidth: 1, borderRadius: 10},
  icon: {width: 18, height: 18},
  input: {height: FIELD_HEIGHT, paddingHorizontal: spacing.nano},
  label: {position: 'absolute', start: 0, pointerEvents: 'none'},
  labelText: {...face('book', 'small', ink.faint), paddingHorizontal: spacing.nano, lineHeight: 18, backgroundColor: color.white},
  raisedText: {color: ink.link},
});
