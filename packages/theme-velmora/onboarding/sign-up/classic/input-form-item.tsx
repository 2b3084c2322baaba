/*
 * Binds one form field, found by `name` in `control`, to a text input in a rounded frame, with an
 * icon and an error message beneath. The first focus sets `wasFocused`, which mounts the label
 * and, in an editable field, lights the frame and icon, while `risen` drives the label up to the
 * frame's edge.
 */
import {useState} from 'react';
import {type Control, type FieldValues, type Path, useController} from '#/platform/forms';
import {TextInput, type TextInputProps} from '#/platform/input';
import {Animated, Easing, useAnimatedStyle, useSharedValue, withTiming} from '#/platform/motion';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../../design/face';
import {colors} from '../../colors';
import {type Drawing, SvgWrapper} from '../../parts/svg-wrapper';

interface InputFormItemProps<Values extends FieldValues> extends Omit<TextInputProps, 'style'> {
  control: Control<Values>;
  name: Path<Values>;
  label: string;
  icon: Drawing;
  textColor?: string;
}

/** Keeps every character that is typed. Once it has had the focus it looks focused for good. */
export function InputFormItem<Values extends FieldValues>(props: InputFormItemProps<Values>) {
  // `rest` is spread after the defaults, so the caller can replace `placeholderTextColor`, but not
  // `onFocus`: the component's own comes last.
  const {control, name, label, editable = true, icon, textColor = colors.text3, ...rest} = props;
  const {field, fieldState} = useController({control, name});
  const [wasFocused, setFocused] = useState(false);
  const risen = useSharedValue(0);
  // At `risen` 0 the label sits at top 20 in size 16; at 1 it has reached 20 - 28 = -8 and 16 - 4
  // = 12, across the frame's top border.
  const rising = useAnimatedStyle(() => ({top: 20 - 28 * risen.value, fontSize: 16 - 4 * risen.value}));
  const isLit = editable && wasFocused;

  // `risen` stays at 1 after the first run, so later focuses have nothing left to animate.
  function focus() {
    setFocused(true);
    risen.value = withTiming(1, {duration: 150, easing: Easing.bezier(0.4, 0, 0.2, 1)});
  }

  return (
    <View style={styles.field}>
      <View style={[styles.frame, {borderColor: isLit ? colors.accent : colors.inputBorder}]}>
        {wasFocused && (
          <Animated.Text style={[styles.label, {color: editable ? colors.accent : colors.text5}, rising]}>{label}</Animated.Text>
        )}
        <SvgWrapper SvgComponent={icon} svgProps={{color: isLit ? colors.accent : colors.disabled}} />
        <TextInput
          ref={field.ref}
          accessibilityLabel={label}
          value={field.value ?? ''}
          editable={editable}
          onChangeText={field.onChange}
          onBlur={field.onBlur}
          placeholderTextColor={colors.text5}
          style={[styles.input, {color: textColor}]}
          {...rest}
          onFocus={focus}
        />
      </View>
      {fieldState.error ? (
        <Text accessibilityRole="alert" style={styles.message}>
          {fieldState.error.message}
        </Text>
      ) : null}
    </View>
  );
}

/**
 * The label's white ground covers the piece of border that it comes to rest on.
 */
const styles = StyleSheet.create({
  field: {gap: 4, marginBottom: 16},
  frame: {flexDirection: 'row', alignItems: 'center', paddingStart: 20, borderWidth: 1, borderRadius: 100},
  label: {...face('medium', 'mini'), position: 'absolute', start: 28, paddingHorizontal: 4, backgroundColor: colors.white},
  input: {...face('book', 'semi'), flex: 1, minWidth: 0, padding: 20, outlineWidth: 0},
  message: {...face('book', 'mini', colors.errorRed), marginStart: 20},
});
