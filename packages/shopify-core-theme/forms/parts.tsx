/** The look that the theme's forms share. Their pages are white in every colour scheme. */
import type {ReactNode} from 'react';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button} from '#/corvana-ui/controls/button';
import {StyleSheet, Touchable, View, type ViewStyle} from '#/platform/views';

export const FIELD_FILL = '#E8ECF4';

/**
 * A minWidth of 0 lets each half shrink below the width of its content, so a long text cannot push
 * its neighbour aside. The typed text has a fixed dark colour because the fill behind it is light
 * in every colour scheme.
 */
const styles = StyleSheet.create({
  form: {padding: 16},
  field: {backgroundColor: FIELD_FILL, borderRadius: 6},
  typed: {color: '#1E232C'},
  pair: {flexDirection: 'row', alignItems: 'flex-start', gap: 12},
  half: {flex: 1, minWidth: 0},
  button: {marginTop: 8, minHeight: 46},
  way: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', alignItems: 'center', gap: 4, marginTop: 16},
  link: {paddingVertical: 10},
});

/** The props of a field with a light fill. */
export const filled = {style: styles.field, textInputStyle: styles.typed, placeholderTextColor: '#6A707C'};

/**
 * The caller's style comes second, so it can override the padding of 16.
 */
export function Form({style, children}: {style?: ViewStyle; children: ReactNode}) {
  return <View style={[styles.form, style]}>{children}</View>;
}

/**
 * Takes exactly two children and tells them apart by place. A null child still keeps its half, so
 * the other one does not widen.
 */
export function SideBySide({children: [first, second]}: {children: [ReactNode, ReactNode]}) {
  return (
    <View style={styles.pair}>
      <View style={styles.half}>{first}</View>
      <View style={styles.half}>{second}</View>
    </View>
  );
}

/**
 * onPress is called without arguments, so a handler with optional parameters does not mistake the
 * press event for one of them.
 */
export function DarkButton({title, onPress, isLoading}: {title: string; onPress(): unknown; isLoading?: boolean}) {
  return (
    <Button
      title={title}
      onPress={() => onPress()}
      isLoading={isLoading}
      size="md"
      color="#1E232C"
      activityIndicatorColor="#FFFFFF"
      buttonStyle={styles.button}
    />
  );
}

/** The line below a form that leads to its counterpart. */
export function OtherWay({question, link, onPress}: {question: string; link: string; onPress(): unknown}) {
  // The link drops below the question when the two do not fit side by side.
  return (
    <View style={styles.way}>
      <ThemeText>{question}</ThemeText>
      <Touchable role="link" onPress={() => onPress()} style={styles.link}>
        <ThemeText color="#427FD1" fontFamily="medium">
          {link}
        </ThemeText>
      </Touchable>
    </View>
  );
}
