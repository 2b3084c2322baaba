import {useState} from 'react';
import {useCart} from '#/commerce/cart-page/use-cart';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import type {OrderFee} from '../../backend/cart';
import {feeOnDelivery} from '../../checkout/methods';
import {TargetText} from '../../design/campaign-target';
import {spacing} from '../../design/tokens';
import {look} from '../look';
import {FreeDelivery, Row, type Tooltip} from './rows';
import {useSummary} from './use-summary';

const FEE_ROWS = [
  ['PLATFORM_FEE', 'Platform fee'],
  ['SAMPLE_FEE', 'Sample fee'],
  ['PRESCRIPTION_VERIFICATION_FEE', 'Prescription verification fee'],
] as const;

const PlatformFee = ({fee, max_fee}: OrderFee) => (
  <Text>
    {max_fee ? <Text style={look.struck}>{`₹${max_fee}`}</Text> : null}
    {` ${fee}`}
  </Text>
);

/** What the cart costs, row by row. The charge for paying on delivery is added only when the shopper confirms it. */
export function SummaryTable() {
  const {cart, totalQuantity = 0, cartDiscountSavingsWithCurrency} = useCart();
  const {mrp, discountOnMrp, payable, fees, feesTotal, areFeesLoading, paysOnDelivery} = useSummary(cart);
  const [openTooltip, setOpenTooltip] = useState<string>();
  const tooltip = (key: string, entry: OrderFee | undefined): Tooltip => ({
    text: entry?.helper_text,
    isOpen: openTooltip === key,
    toggle: () => setOpenTooltip(openTooltip === key ? undefined : key),
  });

  return (
    <Touchable
      accessible={false}
      focusable={false}
      activeOpacity={1}
      onPress={() => setOpenTooltip(undefined)}
      style={[look.card, styles.table]}
    >
      <TargetText page="cart" label="price-details" accessibilityRole="header" style={look.title}>
        {`Price Details (${totalQuantity} ${totalQuantity === 1 ? 'Item' : 'Items'})`}
      </TargetText>
      <View style={look.divider} />
      <Row title="Total MRP" value={`₹${mrp}`} />
      {discountOnMrp !== 0 && <Row title="Discount on MRP" isSaving value={`- ₹${discountOnMrp}`} />}
      <Row title="Coupon discount" isSaving value={`- ${cartDiscountSavingsWithCurrency}`} />
      {totalQuantity > 0 && (
        <FreeDelivery entry={fees?.DELIVERY_FEE ?? undefined} tooltip={tooltip('FreeDelivery', fees?.DELIVERY_FEE)} />
      )}
      {FEE_ROWS.map(([name, title]) => {
        const entry = fees?.[name];
        return !areFeesLoading && Number(entry?.fee) > 0 ? (
          <Row
            key={name}
            title={title}
            tooltip={tooltip(title, entry)}
            value={name === 'PLATFORM_FEE' ? <PlatformFee {...entry} /> : `₹${entry?.fee}`}
          />
        ) : null;
      })}
      {paysOnDelivery && <Row title="COD Charges" value={`₹${feeOnDelivery()}`} />}
      <View style={look.divider} />
      <Row title="Total amount" isTotal value={`₹${payable + feesTotal}`} />
    </Touchable>
  );
}

const styles = StyleSheet.create({table: {gap: spacing.base, marginBottom: spacing.base, padding: spacing.md, cursor: 'auto'}});
