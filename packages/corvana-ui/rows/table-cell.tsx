/*
 * Draws a title and its value as one row, side by side or stacked, with a heavier form for a sum.
 * The type picks the layout and the text sizes, the surface gives the colours, and a look from the
 * caller is spread last over each text. PressRow makes the row a button only where the helper
 * finds a press handler in the props.
 */
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {recordOf, textOf} from '#/corvana-screens/core-blocks/attributes';
import {Icon} from '#/platform/icons';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';
import type {PressableBlockProps} from '../atoms/presses';
import {useSurface} from '../atoms/surface';
import {type TextLook, ThemeText} from '../atoms/theme-text';
import {PressRow} from './press-row';

export interface TableCellAttributes {
  title?: string;
  subTitle?: string;
  value?: string | number;
  /** "stacked" sets the value under the title; "total" is the last row of a sum. */
  type?: string;
  /** Only for a stacked row. */
  iconName?: string;
  /**
   * Takes away the 4 below the row, and wins over a marginBottom in style because it is applied
   * last.
   */
  noMargin?: boolean;
  style?: ViewStyle;
}

/**
 * The three text looks must come together, but each may leave out what it does not change. The
 * icon size counts only for a stacked row.
 */
type TableCellLook = Record<'title' | 'subTitle' | 'value', TextLook> & {iconSize: number};

/** A title and its value. */
export function TableCell({look, ...props}: PressableBlockProps<TableCellAttributes> & {look?: TableCellLook}) {
  const {title, subTitle, value, type, iconName, noMargin, style} = props.attributes;
  const {ground, ink, line, shade} = useSurface();
  const isTotal = type === 'total';
  // Any other type sets the title and the value side by side in two halves of equal width.
  // Stacked, they lie one above the other, the value still at the far edge.
  const isStacked = type === 'stacked';
  const size = isTotal ? 'lg' : 'base';
  return (
    <PressRow
      onPress={actionOnPressHelper(props)}
      style={[
        styles.row,
        {backgroundColor: ground, borderBottomColor: line()},
        recordOf<ViewStyle>(style),
        isTotal && {backgroundColor: shade(), marginTop: -5},
        noMargin ? styles.noMargin : null,
      ]}
    >
      <View style={[styles.halves, !isStacked && styles.beside]}>
        <View style={[styles.title, !isStacked && styles.half]}>
          <ThemeText size={size} color={ink('#4F4F4F')} {...look?.title}>
            {textOf(title)}
          </ThemeText>
          {subTitle ? (
            <ThemeText size="sm" color={ink('#4F4F4F')} {...look?.subTitle}>
              {subTitle}
            </ThemeText>
          ) : null}
        </View>
        <View style={[styles.value, !isStacked && styles.half]}>
          <ThemeText size={size} fontFamily={isTotal ? 'bold' : 'regular'} color={ink()} {...look?.value}>
            {textOf(value)}
          </ThemeText>
        </View>
      </View>
      {isStacked && iconName ? <Icon name={iconName} size={look?.iconSize ?? 16} color="#A9AEB7" /> : null}
    </PressRow>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 8, padding: 8, marginBottom: 4, borderBottomWidth: 1, borderRadius: 4},
  noMargin: {marginBottom: 0},
  halves: {flex: 1},
  beside: {flexDirection: 'row', alignItems: 'center'},
  half: {flex: 1},
  title: {alignItems: 'flex-start'},
  value: {alignItems: 'flex-end'},
});
