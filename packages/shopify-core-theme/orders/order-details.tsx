/*
 * Holds the sections of an order's page: its lines, the delivery address, the total and the price
 * summary. Each reads the order through useOrderItem on its own and draws nothing when the data it
 * needs is absent. The lines and the total are handed as blocks to the renderers that come in with
 * the props, while the address and the summary are drawn here with orderLook.
 */
import {amountOf} from '#/commerce/cart/amounts';
import {roundHalfUp} from '#/commerce/money/amounts';
import {moneyText} from '#/commerce/money/money-text';
import {useOrderItem} from '#/commerce/orders/use-order-item';
import {literalBlock} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {joinParts} from '#/platform/values';
import {StyleSheet, type TextStyle, View} from '#/platform/views';
import {orderLook} from './look';
import {Repeated, rowBlock} from './repeated';

/**
 * Made once for the module, so every render passes on the same block.
 */
const LINE = rowBlock('shopify/single-order-line-item', 'order-detail-product-card');

export function ShopifyOrderLineItems({attributes, onAction, BlockItem}: BlockViewProps) {
  const lines = useOrderItem({attributes}).order?.lineItems?.edges;
  const {styles: look} = useStyles(orderLook);
  if (!lines?.length) return null;
  return (
    <View style={look.card}>
      <Repeated block={LINE} entries={lines} BlockItem={BlockItem} onAction={onAction} />
    </View>
  );
}

/**
 * Empty parts are filtered out, so an order without an address2 leaves no blank line. Country and
 * zip share the last line.
 */
export function ShippingAddress(props: BlockViewProps) {
  const {shippingAddress, addressName, address1, address2, city, country, zip} = useOrderItem(props);
  const {styles: look} = useStyles(orderLook);
  if (!shippingAddress) return null;
  const lines = [address1, address2, city, joinParts([country, zip], ' - ')].filter(Boolean);
  return (
    <View style={look.card}>
      <ThemeText fontFamily="medium" size="md" style={look.text}>
        Delivery Address
      </ThemeText>
      <View style={styles.address}>
        <ThemeText fontFamily="medium" style={look.text}>
          {addressName}
        </ThemeText>
        {lines.map((line, place) => (
          <ThemeText key={place} style={look.quiet}>
            {line}
          </ThemeText>
        ))}
      </View>
    </View>
  );
}

/**
 * The cell is built before the order is known, which is why its value falls back to an empty
 * string; it is drawn only once there is an order.
 */
export function ShopifyOrderPriceTable({attributes, onAction, BlockItemRender}: BlockViewProps) {
  const {order, orderTotalAmountWithCurrency: value = ''} = useOrderItem({attributes});
  const cell = literalBlock(
    'corvana/table-cell',
    {title: 'Total Amount', value, style: {padding: 16}},
    {clientId: 'order-detail-price-table'},
  );
  return order ? <BlockItemRender block={cell} onAction={onAction} /> : null;
}

/**
 * A missing or empty amount drops the whole row, so no label stands without its figure. The
 * caller's style comes last and its colour therefore wins over the theme's text colour.
 */
function AmountRow(props: {label: string; amount?: string; weight?: 'medium' | 'bold'; style?: TextStyle}) {
  const {styles: look} = useStyles(orderLook);
  if (!props.amount) return null;
  return (
    <View style={look.row}>
      <ThemeText fontFamily={props.weight} style={[look.text, look.grow, props.style]}>
        {props.label}
      </ThemeText>
      <ThemeText fontFamily={props.weight} style={[look.text, props.style]}>
        {props.amount}
      </ThemeText>
    </View>
  );
}

/** An order knows no total of its discounts: they are what its subtotal lies under the lines' own prices. */
export function OrderPriceSummary(props: BlockViewProps) {
  const {order, lineItems, subtotalPrice, totalShippingPrice, orderTotalAmountWithCurrency, withCurrency} = useOrderItem(props);
  const {styles: look, theme} = useStyles(orderLook);
  if (!order) return null;
  // A line whose price gives NaN counts as 0 and does not spoil the sum.
  const cartTotal = lineItems.reduce((sum, line) => sum + (amountOf(line.originalTotalPrice) || 0), 0);
  // Lines of 60 and 40 with a subtotal of 85 give savings of 15. A subtotal above the lines' sum
  // gives 0, and so does one that comes out as NaN, because Math.max passes NaN on and the
  // fallback catches it.
  const savings = Math.max(0, cartTotal - amountOf(subtotalPrice)) || 0;
  // Sums of decimals carry small errors, such as 0.1 + 0.2 giving 0.30000000000000004, so they are
  // rounded to two places before they are shown. Both computed rows take the currency of the
  // order's total.
  const shown = (amount: number) => withCurrency(roundHalfUp(amount, 2), order.totalPrice?.currencyCode);
  return (
    <View style={look.card}>
      <ThemeText fontFamily="medium" size="md" style={look.text}>
        Price Details
      </ThemeText>
      <AmountRow label="Cart Total" amount={shown(cartTotal)} />
      <AmountRow label="Savings" amount={shown(savings)} weight="medium" style={{color: theme.colors.link}} />
      <AmountRow label="Delivery" amount={moneyText(totalShippingPrice)} />
      <AmountRow label="Total Paid" amount={orderTotalAmountWithCurrency} weight="bold" />
    </View>
  );
}

const styles = StyleSheet.create({address: {gap: 2}});
