/*
 * Draws product facts as a two-column table with a button below that asks for more or fewer rows.
 * It holds no state: the owner passes the rows and `viewMore`, and learns of a press through
 * `toggleViewMore`.
 */
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, View} from '#/platform/views';
import {TargetButton, TargetText, TargetView} from '../../design/campaign-target';
import {face} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import type {RowMap} from './highlight-rows';

interface ProductDetailsTableProps {
  /** All of them are drawn: the caller cuts the list. */
  filteredTableData: RowMap;
  /**
   * Affects the button's words, its chevron and the line under the table, but not which rows
   * appear.
   */
  viewMore: boolean;
  toggleViewMore(): void;
}

/**
 * Map keys are unique, so they can serve as React keys, and the rows appear in the map's order.
 * The button is drawn for an empty map too.
 */
export function ProductDetailsTable({filteredTableData, viewMore, toggleViewMore}: ProductDetailsTableProps) {
  return (
    <View style={styles.frame}>
      <TargetView label="product-details-table" style={viewMore && styles.closed}>
        {[...filteredTableData].map(([key, {value}], place) => (
          <View key={key} testID={`table-row-${place}`} style={styles.row}>
            <Text testID={`table-row-${place}-key`} style={styles.key}>
              {key}
            </Text>
            <Text testID={`table-row-${place}-value`} style={styles.value}>
              {value}
            </Text>
          </View>
        ))}
      </TargetView>
      <TargetButton label="view-more-product-details-button" onPress={() => toggleViewMore()} style={styles.toggle}>
        <TargetText label="view-more-product-details-text" style={styles.toggleText}>
          {`View ${viewMore ? 'less' : 'more'}`}
        </TargetText>
        <Icon name={viewMore ? 'chevron-up' : 'chevron-down'} size={14} color={color.orange_text} />
      </TargetButton>
    </View>
  );
}

/**
 * The columns take 30% and 70% of the row, so the gap between them is padding inside the key's
 * column.
 */
const styles = StyleSheet.create({
  frame: {paddingHorizontal: spacing.md},
  closed: {borderBottomWidth: 1, borderColor: color.gray150},
  row: {flexDirection: 'row', paddingVertical: 10, borderTopWidth: 1, borderColor: color.gray150},
  key: {...face('bold', 'small'), width: '30%', paddingEnd: spacing.small},
  value: {...face('book', 'small', color.dark_grey), width: '70%'},
  toggle: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 2, paddingVertical: spacing.base},
  toggleText: face('bold', 'small', color.orange_text),
});
