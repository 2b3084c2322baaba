/*
 * Lists the lines of an order with their prices, then the separate amounts and the total.
 * `useOrderItem` finds the order from the block's props, and `moneyText` turns amounts into text.
 * Where that yields nothing, the two helpers differ: `Line` tries the next price and ends at zero,
 * while `Amount` leaves out its row.
 */
import {moneyText} from '#/commerce/money/money-text';
import {currencyHelper} from '#/commerce/money/price';
import type {OrderLine} from '#/commerce/orders/types';
import {useOrderItem} from '#/commerce/orders/use-order-item';
import {orderLineValues} from '#/commerce/orders/use-order-line-item';
import type {BlockViewProps} from '#/corvana-core/types';
import {AppImage} from '#/corvana-screens/core-blocks/app-image';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {StyleSheet, View} from '#/platform/views';
import {LINE, Section} from './section';

function Line({line}: {line: OrderLine}) {
  const {title, featureImg, variantTitle} = orderLineValues(line);
  // The quantity is shown from two upwards: 3 reads "x3", while 1 or a missing quantity gets no
  // badge.
  const {currentQuantity = 0, discountedTotalPrice, variant, originalTotalPrice} = line;
  // The first price that gives a text wins, starting with what was paid after discounts. `??`
  // moves on only when there is no text at all, so a discounted price that reads as zero still
  // stands.
  const price = moneyText(discountedTotalPrice) ?? moneyText(variant?.price) ?? moneyText(originalTotalPrice);
  return (
    <View style={[styles.row, styles.part]}>
      <AppImage uri={featureImg} style={styles.picture} />
      <View style={styles.texts}>
        <View style={styles.row}>
          <ThemeText fontFamily="bold" style={styles.grow}>
            {title}
          </ThemeText>
          {currentQuantity > 1 && <ThemeText size="sm" style={styles.count}>{`x${currentQuantity}`}</ThemeText>}
        </View>
        <View style={styles.row}>
          <ThemeText style={[styles.grow, styles.faint]}>{variantTitle}</ThemeText>
          <ThemeText fontFamily="bold">{price ?? currencyHelper(0)}</ThemeText>
        </View>
      </View>
    </View>
  );
}

/**
 * Takes finished text, not an amount, so a zero that has been formatted keeps its row and only a
 * missing text removes it.
 */
function Amount({title, value}: {title: string; value: string | undefined}) {
  return value ? (
    <View style={styles.row}>
      <ThemeText fontFamily="bold" style={[styles.grow, styles.faint]}>
        {title}
      </ThemeText>
      <ThemeText fontFamily="bold">{value}</ThemeText>
    </View>
  ) : null;
}

/** What was ordered and what it cost. An amount that the order lacks has no row. */
export function OrderSummary(props: BlockViewProps) {
  // The total arrives as text with its currency, unlike the other amounts, which still have to go
  // through `moneyText`.
  const {order, lineItems, subtotalPrice, totalShippingPrice, totalTax, orderTotalAmountWithCurrency} = useOrderItem(props);
  // Stops before the section is drawn, so a page without an order shows no empty heading.
  if (!order) return null;
  return (
    <Section title="Order Summary">
      {lineItems.map((line, place) => (
        <Line key={place} line={line} />
      ))}
      <View style={styles.part}>
        <Amount title="Subtotal" value={moneyText(subtotalPrice)} />
        <Amount title="Shipping" value={moneyText(totalShippingPrice)} />
        <Amount title="Total Tax" value={moneyText(totalTax)} />
      </View>
      {orderTotalAmountWithCurrency ? (
        <View style={[styles.row, styles.total]}>
          <View style={styles.grow}>
            <ThemeText fontFamily="bold" size="md">
              Total
            </ThemeText>
            <ThemeText style={styles.faint}>Incl Taxes</ThemeText>
          </View>
          <ThemeText fontFamily="bold" size="xl">
            {orderTotalAmountWithCurrency}
          </ThemeText>
        </View>
      ) : null}
    </Section>
  );
}

/**
 * `grow` takes the free width and pushes prices to the right edge. `part` draws the line below
 * each item and below the amounts, which sets them off from the total. `overflow` in `count` clips
 * the badge's ground to its round corners, which text on iOS does not do by itself.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  part: {gap: 12, marginHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1, borderColor: LINE},
  total: {padding: 16},
  grow: {flex: 1},
  faint: {opacity: 0.5},
  texts: {flex: 1, gap: 6},
  picture: {width: 52, height: 52, borderRadius: 4, backgroundColor: '#F2F2F2'},
  count: {paddingHorizontal: 7, paddingVertical: 3, borderRadius: 12, overflow: 'hidden', backgroundColor: LINE},
});
