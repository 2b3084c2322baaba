import {color, spacing} from '#/corvana-ui/theme/tokens';
import {StyleSheet, type ViewStyle} from '#/platform/views';

/**
 * How a field is framed and where its label stands: on the upper edge of a "box", inside a "tall-box", before the text on a
 * "line", or over the "corner" of a line.
 */
export type FieldShape = 'box' | 'tall-box' | 'line' | 'corner';

const box: ViewStyle = {borderWidth: 1, paddingHorizontal: spacing.base, backgroundColor: color.white};
const boxOuter: ViewStyle = {paddingTop: spacing.small, marginBottom: spacing.md};
const underlined = {outer: {marginBottom: spacing.md}, frame: {height: 50, paddingTop: 8, borderBottomWidth: 1}};
const onGround: ViewStyle = {
  position: 'absolute',
  zIndex: 1,
  paddingHorizontal: 3,
  borderRadius: 2,
  backgroundColor: color.white,
};

export const shapeStyles: Record<FieldShape, Record<'outer' | 'frame' | 'label', ViewStyle>> = {
  box: StyleSheet.create({outer: boxOuter, frame: {...box, height: 50}, label: {...onGround, top: -9, start: 9}}),
  'tall-box': StyleSheet.create({
    outer: boxOuter,
    frame: {...box, height: 54},
    label: {position: 'absolute', top: 4, start: spacing.base},
  }),
  line: StyleSheet.create({...underlined, label: {maxWidth: '45%'}}),
  corner: StyleSheet.create({...underlined, label: {...onGround, top: -2, start: -3}}),
};
