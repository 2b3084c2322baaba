/*
 * Draws the small coloured badge and two kinds of title row. `ActionBar` and `BlockCard` share
 * `rowStyle` and `TitleAndArrow`, so they look alike, but the bar can be pressed and the card
 * cannot. Colours and styles come from the caller, with black and white as defaults.
 */
import type {ReactNode} from 'react';
import type {Action, OnAction} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {type StyleProp, StyleSheet, type TextStyle, Touchable, View, type ViewStyle} from '#/platform/views';
import {ThemeText} from './theme-text';

interface Look {
  color?: string;
  textColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

interface RowProps extends Look {
  attributes?: {title?: string; corvanaAction?: Action};
}

export function Badge({color = '#000', textColor = '#fff', containerStyle, textStyle, children}: Look & {children?: ReactNode}) {
  return (
    <View style={[styles.badge, {backgroundColor: color}, containerStyle]}>
      <ThemeText size="sm" color={textColor} style={textStyle}>
        {children}
      </ThemeText>
    </View>
  );
}

/**
 * The order matters: `containerStyle` comes last, so a caller can override the colour, the padding
 * and the margin.
 */
const rowStyle = ({color = '#fff', containerStyle}: Look) => [styles.row, {backgroundColor: color}, containerStyle];

function TitleAndArrow({attributes, textColor = '#000', textStyle}: RowProps) {
  return (
    <>
      <ThemeText size="lg" fontFamily="medium" color={textColor} style={textStyle}>
        {attributes?.title}
      </ThemeText>
      <Chevron size={18} color={textColor} />
    </>
  );
}

/**
 * The helper gets all the props, as it needs the block's action as well as both handlers to choose
 * between them.
 */
export function ActionBar(props: RowProps & {onAction?: OnAction; onPress?(): void}) {
  return (
    <Touchable accessibilityRole="button" onPress={actionOnPressHelper(props)} style={rowStyle(props)}>
      <TitleAndArrow {...props} />
    </Touchable>
  );
}

/**
 * The children are laid out in the same horizontal row, after the arrow, not below the title.
 */
export function BlockCard({children, ...props}: RowProps & {children?: ReactNode}) {
  return (
    <View style={rowStyle(props)}>
      <TitleAndArrow {...props} />
      {children}
    </View>
  );
}

/**
 * `alignSelf` keeps a badge as wide as its text where a column would otherwise stretch it.
 */
const styles = StyleSheet.create({
  badge: {flexDirection: 'row', alignSelf: 'flex-start', paddingHorizontal: 4},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 12, marginBottom: 4},
});
