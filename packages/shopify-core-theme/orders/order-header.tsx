/*
 * Draws the top card of an order's page. The header takes the order, its number and its date from
 * the block's attributes, has the order renewed, and draws nothing while there is none. Since that
 * check comes before the status card, the card can count on an order. Plugins add components below
 * it through a filter that starts from an empty list, and these get the same attributes and action
 * handler as the header itself.
 */
import type {ComponentType} from 'react';
import {useFullfillmentStatus} from '#/commerce/orders/fulfillment';
import type {OrderNode} from '#/commerce/orders/types';
import {useOrderItem} from '#/commerce/orders/use-order-item';
import {useRenewedOrder} from '#/commerce/orders/use-renewed-order';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {BlockViewProps} from '#/corvana-core/types';
import {useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Icon} from '#/platform/icons';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {orderLook} from './look';
import {statusColor, statusText} from './status';

type FooterPart = ComponentType<Pick<BlockViewProps, 'attributes' | 'onAction'>>;

function StatusCard({order}: {order: OrderNode}) {
  const {theme} = useStyles();
  const named = useFullfillmentStatus(order.fulfillmentStatus, {order});
  // The hook's status wins over the order's own code. Colour and text are both taken from this one
  // value, so they agree; the hook's label is shown just when statusText gives nothing.
  const status = named.status || order.fulfillmentStatus;
  const color = statusColor(status, theme);
  if (named.loading) return <Spinner size="small" color={color} />;
  return (
    <View testID="order-status" style={[styles.status, {backgroundColor: color}]}>
      <Icon name="box" size={20} color="#FFFFFF" />
      <ThemeText fontFamily="medium" size="md" color="#FFFFFF">
        {statusText(status) || named.label}
      </ThemeText>
    </View>
  );
}

/** Number, date and status of an order, and below them what plugins offer to do with it. */
export function OrderDetailHeader({attributes, onAction}: BlockViewProps) {
  const {order, orderId, orderDate} = useOrderItem({attributes, onAction});
  const {styles: look} = useStyles(orderLook);
  // React needs the same hooks in the same order on each render, so this one stands before the
  // early return and also runs while there is no order.
  useRenewedOrder(order);
  if (!order) return null;
  return (
    <View style={look.card}>
      <View style={look.row}>
        <ThemeText fontFamily="medium" style={[look.quiet, look.grow]}>{`ORDER ID: ${orderId ?? ''}`}</ThemeText>
        <ThemeText style={look.quiet}>{orderDate}</ThemeText>
      </View>
      <StatusCard order={order} />
      {applyFilters<FooterPart[]>('corvana-order-detail-footer', []).map((Part, place) => (
        <Part key={place} attributes={attributes} onAction={onAction} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({status: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14, borderRadius: 8}});
