/*
 * Lays out the price table of the cart. The parts come from useSummary and the total from
 * useAmountToPay, both given the same cart, so nothing is added up here and a wrong sum has to be
 * sought in those two. The table's own state is the title of the one explanation that is open;
 * opening another replaces it, and a press elsewhere on the table clears it.
 */
import {useCallback, useState} from 'react';
import {useCart} from '#/commerce/cart-page/use-cart';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {useAmountToPay} from '../../checkout/amount';
import {feeOnDelivery} from '../../checkout/methods';
import {TargetText} from '../../design/campaign-target';
import {spacing} from '../../design/tokens';
import {PRESCRIPTION_DIET_TAG, SAMPLE_PRODUCT_TAG} from '../../product/tags';
import {linesOf, tagsOf} from '../figures';
import {look} from '../look';
import {FeeRow, FreeDelivery, Row} from './rows';
import {useSummary} from './use-summary';

/** With the tag of the products that bring the fee, where not every cart has it. */
const FEE_ROWS = [
  ['PLATFORM_FEE', 'Platform fee', undefined],
  ['SAMPLE_FEE', 'Sample fee', SAMPLE_PRODUCT_TAG],
  ['PRESCRIPTION_VERIFICATION_FEE', 'Prescription verification fee', PRESCRIPTION_DIET_TAG],
] as const;

/** What the cart costs, row by row. The charge for paying on delivery is added only when the shopper confirms it. */
export function SummaryTable() {
  const {cart, totalQuantity = 0} = useCart();
  const {mrp, discountOnMrp, couponDiscount, fees, areFeesLoading, paysOnDelivery} = useSummary(cart);
  const amount = useAmountToPay(cart);
  // The tags of all lines in one list, so a single line with the tag is enough for its fee to be
  // expected.
  const tags = linesOf(cart).flatMap(tagsOf);
  const [explained, setExplained] = useState<string>();
  // Reads the shown title from the updater and not from the render. That lets the callback stay
  // the same for good, which the memoised rows rely on.
  const toggle = useCallback((title: string) => setExplained((shown) => (shown === title ? undefined : title)), []);

  return (
    <Touchable
      accessible={false}
      focusable={false}
      activeOpacity={1}
      onPress={() => setExplained(undefined)}
      style={[look.card, styles.table]}
    >
      <TargetText page="cart" label="price-details" accessibilityRole="header" style={look.title}>
        {`Price Details (${totalQuantity} ${totalQuantity === 1 ? 'Item' : 'Items'})`}
      </TargetText>
      <View style={look.divider} />
      <Row title="Total MRP" value={`₹${mrp}`} />
      {discountOnMrp !== 0 && <Row title="Discount on MRP" isSaving value={`- ₹${discountOnMrp}`} />}
      <Row title="Coupon discount" isSaving value={`- ₹${couponDiscount}`} />
      {totalQuantity > 0 && (
        <FreeDelivery entry={fees?.DELIVERY_FEE ?? undefined} isOpen={explained === 'Delivery Fee'} onToggle={toggle} />
      )}
      {FEE_ROWS.map(([name, title, tag]) => {
        // Holds a place only while the first fees are under way. Once some are known they stay in
        // view during a reload. A cart with a prescription product holds places for the platform
        // and prescription fees, but none for the sample fee.
        const isExpected = areFeesLoading && !fees && (!tag || tags.includes(tag));
        if (isExpected) return <Row key={name} title={title} value="" />;
        const entry = fees?.[name];
        // A fee can come as text such as "9.50", hence the conversion before it is compared. A fee
        // of 0 gets no row.
        return entry && Number(entry.fee) > 0 ? (
          <FeeRow
            key={name}
            title={title}
            entry={entry}
            showsEarlier={name === 'PLATFORM_FEE'}
            isOpen={explained === title}
            onToggle={toggle}
          />
        ) : null;
      })}
      {paysOnDelivery && <Row title="COD Charges" value={`₹${feeOnDelivery()}`} />}
      <View style={look.divider} />
      <Row title="Total amount" isTotal value={`₹${amount}`} />
    </Touchable>
  );
}

/**
 * The whole table is pressable, and cursor auto keeps the pointer from suggesting that on the web.
 */
const styles = StyleSheet.create({table: {gap: spacing.base, marginBottom: spacing.base, padding: spacing.md, cursor: 'auto'}});
