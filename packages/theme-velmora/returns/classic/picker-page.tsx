/*
 * Lists the items of one parcel and lets the shopper pick one of them with a number of units. The
 * page holds the single choice, while each row keeps its own count and reports it upward through
 * onChoose, so choosing another row replaces the choice. Pressing the radio also tracks the
 * product and stores its id for the pages that follow. CONTINUE then opens ReturnOrderFlow with
 * the chosen variant, the count and the size and SKU maps.
 */
import {useState} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {useMetafields} from '../../backend/products';
import {DashedLine} from '../../cart/dashed-line';
import {face} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import {ink} from '../../orders/parts/look';
import {openPage} from '../../shell/ways';
import {ValidForReturn} from '../eligibility/notices';
import {isReturnableValue} from '../eligibility/service';
import {linesOfParcel, numericId, type PickerParams, type ReturnLineItem, sizesAndSkus} from '../lines';
import {BottomButton} from '../parts/bottom-button';
import {RadioMark} from '../parts/choices';
import {form} from '../parts/look';
import {ItemFacts, Picture, Stepper} from '../parts/product';
import {Screen} from '../parts/screen';
import {Heading} from '../parts/texts';
import {type StoredOrder, storeForNextPage, trackProductSelected, useStoredOrder} from '../stored-order';
import {paramsOf, RETURN_TITLE} from '../ways';

interface RowProps {
  line: ReturnLineItem;
  size: string | undefined;
  order: StoredOrder;
  isChosen: boolean;
  isLast: boolean;
  /** Tells that this row is the chosen one, with so many units. */
  onChoose(count: number): void;
}

function ReturnOrderQty({line: {variant, title, quantity}, size, order, isChosen, isLast, onChoose}: RowProps) {
  // Starts at the full quantity of the line and lives in the row, so a count that was lowered is
  // still there when the shopper picks another item and comes back.
  const [count, setCount] = useState(quantity);
  const {metafields} = useMetafields({productId: variant.product?.id});
  const productId = numericId(variant.product?.id);
  const isGift = order.freeGifts?.[productId] === true;
  // The stored variant ids are turned into text before the comparison, since a number would not be
  // strictly equal to the text from numericId.
  const isReturned = order.refundedItems?.some(({variantId}) => String(variantId) === numericId(variant.id));

  function handleSelection() {
    trackProductSelected(order, variant);
    storeForNextPage({parsedProductId: productId});
    onChoose(count);
  }

  // The new count is passed on directly, because count still holds the old value until the next
  // render. Stepping from 3 to 2 calls onChoose(2), which replaces the whole choice with the same
  // key and line.
  function changeCount(next: number) {
    setCount(next);
    onChoose(next);
  }

  // An item already being returned gets a label in place of the radio. A free gift gets neither,
  // as the row leaves the selector out, so in both cases the item can't become the choice.
  const selector = isReturned ? (
    <Text style={styles.initiated}>Return Initiated</Text>
  ) : (
    <Touchable
      accessibilityRole="radio"
      accessibilityLabel={title}
      aria-checked={isChosen}
      onPress={handleSelection}
      style={styles.selector}
    >
      <RadioMark isSelected={isChosen} />
    </Touchable>
  );

  return (
    <>
      <View style={[styles.row, (isGift || isReturned) && styles.dimmed]}>
        <View style={form.beside}>
          <Picture url={variant.image?.url} size={84} inset={6} />
          <ItemFacts title={title} size={size}>
            {isChosen ? <Stepper count={count} max={quantity} onChange={changeCount} /> : null}
          </ItemFacts>
          {isGift ? null : selector}
        </View>
        {isReturnableValue(metafields?.returnable) ? <ValidForReturn date={order.expiryDate} /> : null}
      </View>
      {isLast ? null : <DashedLine />}
    </>
  );
}

/** Which one of a parcel's items goes back, and how many of it. */
export function ReturnOrder({currentAction}: BlockViewProps) {
  const params = paramsOf<PickerParams>(currentAction);
  const order = useStoredOrder();
  const {sizes, skus} = sizesAndSkus(params);
  // The position is part of the key because a variant may stand on more than one line. Without it,
  // two such rows would share a key and both would appear chosen.
  const rows = linesOfParcel(params).map((line, position) => ({line, key: `${line.variant.id}/${position}`}));
  const [choice, setChoice] = useState<{key: string; line: ReturnLineItem; count: number}>();

  // The title is copied into the variant as itemName, which the next page shows and the return
  // form sends as the product name.
  function goOn() {
    if (!choice) return;
    const variant = {...choice.line.variant, itemName: choice.line.title};
    openPage('ReturnOrderFlow', {title: RETURN_TITLE, variant, count: choice.count, sizes, skus});
  }

  return (
    <Screen footer={<BottomButton title="CONTINUE" disabled={!choice} onPress={choice && goOn} />}>
      <View style={form.section}>
        <Heading title="Select a product that you want to return" />
        {rows.map(({line, key}, position) => (
          <ReturnOrderQty
            key={key}
            line={line}
            size={sizes[line.variant.id]}
            order={order}
            isChosen={key === choice?.key}
            isLast={position === rows.length - 1}
            onChoose={(count) => setChoice({key, line, count})}
          />
        ))}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  row: {gap: spacing.base, paddingVertical: spacing.nano},
  dimmed: {opacity: 0.5},
  selector: {alignItems: 'center', justifyContent: 'center', alignSelf: 'stretch', width: 48},
  initiated: {
    ...face('medium', 'nano', ink.text),
    overflow: 'hidden',
    paddingHorizontal: spacing.small,
    paddingVertical: spacing.nano,
    borderRadius: 6,
    backgroundColor: color.grey_background,
  },
});
