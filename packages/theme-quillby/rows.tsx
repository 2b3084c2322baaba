/*
 * Draws a titled row with a chevron, plain as `BlockCard` or pressable as `ActionBar`. The
 * pressable one hands the same props to `actionOnPressHelper`, which makes the press handler, and
 * to the card for its look.
 */
import type {Action, OnAction} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {StyleSheet, Touchable} from '#/platform/views';
import {type Colored, Layout, look, ThemeText} from './primitives';

interface RowProps extends Colored {
  attributes?: {title?: string; corvanaAction?: Action};
}

/**
 * The title's `fill` takes the spare width and so pushes the chevron to the end, with any children
 * after it.
 */
export const BlockCard = ({color = '#fff', textColor = '#000', containerStyle, textStyle, attributes, children}: RowProps) => (
  <Layout style={[look.row, styles.row, {backgroundColor: color}, containerStyle]}>
    <ThemeText size="lg" fontFamily="medium" color={textColor} style={[look.fill, textStyle]}>
      {attributes?.title}
    </ThemeText>
    <Chevron size={18} color={textColor} />
    {children}
  </Layout>
);

export const ActionBar = (props: RowProps & {onAction?: OnAction; onPress?(): void}) => (
  <Touchable accessibilityRole="button" onPress={actionOnPressHelper(props)}>
    <BlockCard {...props} />
  </Touchable>
);

const styles = StyleSheet.create({row: {paddingHorizontal: 12, paddingVertical: 14}});
