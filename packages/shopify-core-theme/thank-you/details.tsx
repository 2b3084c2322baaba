/*
 * Sets out an order's contact, addresses, shipping and payment as titled facts in rows.
 * `useOrderItem` finds the order from the block's props, and without one nothing is drawn. `Fact`
 * drops empty lines, so the callers pass on whatever fields they have without checking each.
 */
import {amountOf} from '#/commerce/cart/amounts';
import type {OrderAddress} from '#/commerce/orders/types';
import {useOrderItem} from '#/commerce/orders/use-order-item';
import {fullName} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {StyleSheet, View} from '#/platform/views';
import {Section} from './section';

/** "PARTIALLY_REFUNDED" reads "Partially Refunded". */
const formatText = (code: string) =>
  code.replaceAll('_', ' ').replace(/\w\S*/g, (word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase());

/**
 * The empty object stands in for a missing address, which would otherwise throw when taken apart.
 * The order of the list is the order on the page.
 */
function addressLines(address: OrderAddress | null | undefined) {
  const {address1, address2, city, country, zip, phone} = address ?? {};
  return [fullName(address), address1, address2, city, country, zip, phone];
}

/**
 * The title stays even when no line is left. The place can serve as key because the lines are
 * plain text without state.
 */
function Fact({title, lines}: {title: string; lines: (string | null | undefined)[]}) {
  return (
    <View style={styles.fact}>
      <ThemeText fontFamily="bold">{title}</ThemeText>
      {lines.filter(Boolean).map((line, place) => (
        <ThemeText key={place}>{line}</ThemeText>
      ))}
    </View>
  );
}

/**
 * The shipping method is derived from the price: an amount of zero reads "Free Shipping", any
 * other "Flat Rate". The payment fact needs its check because `formatText` works on a string only.
 */
export function OrderDetails(props: BlockViewProps) {
  const {order, email, shippingAddress, billingAddress, totalShippingPrice, paymentMethod} = useOrderItem(props);
  if (!order) return null;
  return (
    <Section title="Order Details">
      <View style={styles.rows}>
        <View style={styles.row}>
          <Fact title="Contact Information" lines={[email]} />
        </View>
        <View style={styles.row}>
          <Fact title="Shipping Address" lines={addressLines(shippingAddress)} />
          <Fact title="Billing Address" lines={addressLines(billingAddress)} />
        </View>
        <View style={styles.row}>
          <Fact title="Shipping Method" lines={[amountOf(totalShippingPrice) ? 'Flat Rate' : 'Free Shipping']} />
          {paymentMethod ? <Fact title="Payment Status" lines={[formatText(paymentMethod)]} /> : null}
        </View>
      </View>
    </Section>
  );
}

/**
 * Facts in a row share its width evenly: two get half each, one gets it all.
 */
const styles = StyleSheet.create({rows: {padding: 16, gap: 20}, row: {flexDirection: 'row', gap: 12}, fact: {flex: 1, gap: 4}});
