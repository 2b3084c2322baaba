/*
 * Lets the shopper tick the items of one parcel and set how many units of each go back, then hands
 * the choice to the next page. The parcel's lines are joined by variant once, and ticks and counts
 * are kept apart: `selectedItems` holds the ticked line objects in the order of ticking,
 * `itemCount` a number for each variant. CONTINUE passes both on, with the sizes and SKUs read
 * from the whole order.
 */
import {useState} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {spacing} from '../../design/tokens';
import {look} from '../../orders/parts/look';
import {openPage} from '../../shell/ways';
import {type ByVariant, joinLines, linesOfParcel, type PickerParams, type ReturnLineItem, sizesAndSkus} from '../lines';
import {BottomButton} from '../parts/bottom-button';
import {TickBox} from '../parts/choices';
import {form} from '../parts/look';
import {ItemFacts, Picture, Stepper} from '../parts/product';
import {ReturnHeader, Screen} from '../parts/screen';
import {Heading} from '../parts/texts';
import {trackProductSelected, useStoredOrder} from '../stored-order';
import {paramsOf, RETURN_TITLE} from '../ways';

interface RowProps {
  line: ReturnLineItem;
  size: string | undefined;
  selected: boolean;
  count: number;
  onToggle(): void;
  onCount(count: number): void;
}

/** The stepper lies over the row, not in it: screen readers reach no control inside another. */
const ReturnOrderQtyV2 = ({line, size, selected, count, onToggle, onCount}: RowProps) => (
  <View>
    <Touchable
      accessibilityRole="checkbox"
      aria-checked={selected}
      activeOpacity={0.7}
      onPress={onToggle}
      style={[form.top, styles.row]}
    >
      <Picture url={line.variant.image?.url} size={PICTURE} />
      <ItemFacts title={line.title} size={size} />
      <TickBox isTicked={selected} />
    </Touchable>
    <View style={[styles.stepper, !selected && styles.idle]}>
      <Stepper count={count} max={line.quantity} onChange={(next) => selected && onCount(next)} />
    </View>
  </View>
);

/** Which of a parcel's items go back, and how many of each. */
export function ReturnOrderV2({currentAction}: BlockViewProps) {
  const params = paramsOf<PickerParams>(currentAction);
  const order = useStoredOrder();
  // Joined once and kept in state, because ticks are found by object identity (`includes`, `!==`).
  // `joinLines` makes a new object for a variant that occurs twice, so joining again at each
  // render would lose the tick of such a line.
  const [lines] = useState(() => joinLines(linesOfParcel(params)));
  const {sizes, skus} = sizesAndSkus(params);
  const [selectedItems, setSelectedItems] = useState<ReturnLineItem[]>([]);
  // Each count starts at all units of the joined line: lines of 2 and 1 units of one variant start
  // at 3.
  const [itemCount, setItemCount] = useState<ByVariant<number>>(() =>
    Object.fromEntries(lines.map(({variant, quantity}) => [variant.id, quantity])),
  );
  const hasChoice = selectedItems.length > 0;
  // Without `hasChoice` a parcel with no lines would show the box as ticked, since 0 equals 0.
  const areAllSelected = hasChoice && selectedItems.length === lines.length;

  function toggle(line: ReturnLineItem) {
    // Sent on unticking as well as on ticking. "Select all Items" does not come through here and
    // sends nothing.
    trackProductSelected(order, line.variant);
    setSelectedItems((before) => (before.includes(line) ? before.filter((one) => one !== line) : [...before, line]));
  }

  // The lines keep their full `quantity`; the units to return are in `itemCount`, which also holds
  // the counts of lines that are not ticked.
  const goOn = () => openPage('ReturnOrderFlowV2', {title: RETURN_TITLE, selectedItems, itemCount, sizes, skus});

  return (
    <Screen
      header={<ReturnHeader orderId={order.orderId} />}
      footer={<BottomButton title="CONTINUE" havingShadow disabled={!hasChoice} onPress={hasChoice ? goOn : undefined} />}
    >
      <View style={form.section}>
        <Heading title="Select item(s) that you want to return" />
        <View style={form.box}>
          <Touchable
            accessibilityRole="checkbox"
            aria-checked={areAllSelected}
            hitSlop={spacing.base}
            onPress={() => setSelectedItems(areAllSelected ? [] : lines)}
            style={form.beside}
          >
            <Text style={[look.strong, look.fill]}>Select all Items</Text>
            <TickBox isTicked={areAllSelected} />
          </Touchable>
          {lines.map((line) => (
            <View key={line.variant.id} style={styles.line}>
              <View style={look.divider} />
              <ReturnOrderQtyV2
                line={line}
                size={sizes[line.variant.id]}
                selected={selectedItems.includes(line)}
                count={itemCount[line.variant.id] ?? line.quantity}
                onToggle={() => toggle(line)}
                onCount={(count) => setItemCount((before) => ({...before, [line.variant.id]: count}))}
              />
            </View>
          ))}
        </View>
      </View>
    </Screen>
  );
}

/**
 * Sets both the picture's size and the start of the stepper, which is laid over the row, so the
 * two shift together. The row's bottom padding leaves the room the stepper covers.
 */
const PICTURE = 46;

const styles = StyleSheet.create({
  line: {gap: spacing.base},
  row: {paddingBottom: 40},
  stepper: {position: 'absolute', start: PICTURE + spacing.base, bottom: 0},
  idle: {opacity: 0.5},
});
