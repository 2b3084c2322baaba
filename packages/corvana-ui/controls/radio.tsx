/*
 * Draws a list of options of which one is chosen. `Radio` holds the choice: a press stores the
 * value and tells the caller, and the next drawing marks the row whose value `isSame` accepts.
 * `RadioRow` draws one row from `isChosen` and keeps no state.
 */
import {useState} from 'react';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';

interface RadioLook {
  /** "#rrggbb". */
  color?: string;
  textStyles?: StyleProp<TextStyle>;
  ringStyle?: ViewStyle;
  dotStyle?: ViewStyle;
}

interface RadioProps<Value> extends RadioLook {
  options: {label: string; value: Value; id?: string | number}[];
  onPress(value: Value, label: string): void;
  /** Read once; without it the first option is chosen. */
  initialSelectedValue?: Value | null;
  /** The options' test ids are this and their place. */
  testId?: string;
}

/**
 * Values match when they are identical or when both carry the same id, so a record loaded anew
 * still finds its option. An id of 0 or "" does not count. Without the `Boolean` check, two values
 * lacking an id would compare undefined with undefined and both look chosen.
 */
function isSame(chosen: unknown, value: unknown): boolean {
  const id = recordOf(chosen)?.id;
  return chosen === value || (Boolean(id) && id === recordOf(value)?.id);
}

export function Radio<Value>({options, onPress, initialSelectedValue, testId = 'radio-option', ...look}: RadioProps<Value>) {
  // `||` sends a falsy initial value, such as 0 or "", to the first option as well. With no
  // options nothing is chosen.
  const [chosen, setChosen] = useState(initialSelectedValue || options[0]?.value);
  return (
    <View accessibilityRole="radiogroup" style={styles.group}>
      {options.map(({label, value, id}, index) => (
        <RadioRow
          {...look}
          key={id ?? index}
          testID={`${testId}-${index}`}
          label={label}
          isChosen={isSame(chosen, value)}
          onPress={() => {
            setChosen(value);
            onPress(value, label);
          }}
        />
      ))}
    </View>
  );
}

/** One ring with its label, for groups that hold their choice elsewhere. */
export function RadioRow({
  label,
  isChosen,
  color,
  textStyles,
  ringStyle,
  dotStyle,
  ...props
}: RadioLook & {label: string; isChosen: boolean; onPress(): void; testID?: string}) {
  const {ink} = useSurface();
  // Needs the six-digit form, because an unchosen ring appends "40" as its alpha: "#212121"
  // becomes "#21212140", about a quarter opaque (64 of 255).
  const ring = color || ink();
  return (
    <AppTouchable {...props} accessibilityRole="radio" aria-checked={isChosen} hitSlop={4} style={styles.row}>
      <View style={[styles.ring, {borderColor: isChosen ? ring : `${ring}40`}, ringStyle]}>
        {isChosen ? <View style={[styles.dot, {backgroundColor: ring}, dotStyle]} /> : null}
      </View>
      <ThemeText size="md" color={ink()} style={[styles.label, textStyles]}>
        {label}
      </ThemeText>
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  group: {gap: 8},
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  ring: {width: 20, height: 20, borderRadius: 10, borderWidth: 1.5, alignItems: 'center', justifyContent: 'center'},
  dot: {width: 12.5, height: 12.5, borderRadius: 6.25},
  label: {flexShrink: 1, lineHeight: 18},
});
