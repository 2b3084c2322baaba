/*
 * Draws one text in a padded or coloured box that may be pressable. Colours come from the screen
 * unless the block sets its own, and the box and text styles are built together and kept until the
 * attributes or the ground change. The press handler is left to actionOnPressHelper, which gets
 * both the action runner and any onPress from outside.
 */
import {useMemo} from 'react';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {actionOnPressHelper} from '../../actions/press';
import {ThemeText} from '../../primitives/theme-text';
import {isGround, lightColors, useBlockColors} from '../../styles/block-colors';
import {CoreStyleTokens} from '../../styles/tokens';
import {numberOf, recordOf, textOf} from '../attributes';
import {type BoxAttributes, boxStyle} from '../box-style';
import {PressArea} from '../press-area';

type Attributes = BoxAttributes & {
  text?: string;
  color?: string;
  fontSize?: number | string;
  alignment?: TextStyle['textAlign'];
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  lineThrough?: boolean;
  corvanaAction?: Action;
};

function textStyle({fontSize, alignment, italic, underline, lineThrough}: Attributes): TextStyle {
  const size = numberOf(fontSize) ?? 14;
  const {lineHeightRatio} = CoreStyleTokens;
  // With a lineHeightRatio of 1.5, a size of 20 gets a line height of 30; without a ratio the key
  // is left out. When both underline and lineThrough are set, underline wins. Bold is missing here
  // because it is chosen through ThemeText's fontFamily.
  return {
    fontSize: size,
    // The height that comes with the text is that of the usual size.
    ...(lineHeightRatio && {lineHeight: size * lineHeightRatio}),
    textAlign: alignment || 'left',
    fontStyle: italic ? 'italic' : 'normal',
    textDecorationLine: underline ? 'underline' : lineThrough ? 'line-through' : 'none',
  };
}

interface HeadingProps extends BlockViewProps<Attributes> {
  onPress?(): void;
}

/** A line of text above a group of blocks, or any other text of a page. */
export function Heading({attributes, onAction, onPress}: HeadingProps) {
  // Used only when the block sets neither a ground nor a text colour; either one switches both to
  // the light set.
  const ofScreen = useBlockColors();
  // Ground and text change together, or one could be lost on the other.
  const {ground, text} = isGround(attributes.bgColor) || textOf(attributes.color) ? lightColors : ofScreen;
  const styles = useMemo(
    () => StyleSheet.create({box: boxStyle(attributes, ground), text: textStyle(attributes)}),
    [attributes, ground],
  );
  // Here advancedStyle goes on the press area around the box, not into the box's style as in a
  // row.
  return (
    <PressArea
      style={recordOf<ViewStyle>(attributes.advancedStyle)}
      onPress={actionOnPressHelper({attributes, onAction, onPress})}
    >
      <View style={styles.box}>
        <ThemeText color={textOf(attributes.color) ?? text} fontFamily={attributes.bold ? 'bold' : 'regular'} style={styles.text}>
          {textOf(attributes.text)}
        </ThemeText>
      </View>
    </PressArea>
  );
}
