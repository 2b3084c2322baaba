/*
 * Draws one framed text input whose label is its placeholder while it is empty and a small caption
 * once it has a value.
 */
import {TextInput, type TextInputProps} from '#/platform/input';
import {StyleSheet, Text, View} from '#/platform/views';
import {color, spacing} from '../../design/tokens';
import {ink, look} from '../parts/look';

/** Its placeholder moves onto the frame once something is typed. */
export function LabelledField({label, value, isHalf, ...input}: TextInputProps & {label: string; isHalf?: boolean}) {
  // The caller's props are spread first, so the placeholder, accessibility label and style set
  // here win over theirs. A missing value becomes '' to keep the input controlled.
  return (
    <View style={[look.box, isHalf && look.fill]}>
      {value ? (
        <Text aria-hidden style={[look.quiet, styles.label]}>
          {label}
        </Text>
      ) : null}
      <TextInput
        {...input}
        value={value ?? ''}
        placeholder={label}
        placeholderTextColor={ink.faint}
        accessibilityLabel={label}
        style={look.entry}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  label: {position: 'absolute', top: -10, start: spacing.small, paddingHorizontal: 4, fontSize: 11, backgroundColor: color.white},
});
