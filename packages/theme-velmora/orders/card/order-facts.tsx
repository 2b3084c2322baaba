/*
 * Shows the id, amount and date of an order as labelled facts in a card. The amount is formatted
 * first, and the way of payment is joined to it only if that gave some text.
 */
import {StyleSheet, Text, View} from '#/platform/views';
import {CurrencyFormatter} from '../../design/currency';
import {face} from '../../design/face';
import {isOnDelivery} from '../model/payment';
import type {Amount} from '../model/records';
import {localDate} from '../model/texts';
import {Card} from '../parts/card';
import {ink, look} from '../parts/look';

interface OrderDetailContainerProps {
  orderName?: string;
  orderDate?: string;
  total?: Amount;
  paymentMode?: string;
}

const Fact = ({label, value}: {label: string; value?: string}) => (
  <View style={styles.fact}>
    <Text style={styles.label}>{label}</Text>
    <Text style={look.strong}>{value}</Text>
  </View>
);

export function OrderDetailContainer({orderName, orderDate, total, paymentMode}: OrderDetailContainerProps) {
  // Without a formatted amount the fact gets no words at all, not a lone "via UPI". If the
  // formatter gives ₹499, the fact reads "₹499 via COD" when isOnDelivery agrees and "₹499 via
  // UPI" otherwise.
  const amount = CurrencyFormatter(total);
  return (
    <Card title="Order details">
      <View style={look.row}>
        <Fact label="ORDER ID" value={orderName} />
        <Fact label="AMOUNT" value={amount && `${amount} via ${isOnDelivery({paymentMode}) ? 'COD' : 'UPI'}`} />
      </View>
      <View style={look.row}>
        <Fact label="ORDER DATE" value={localDate(orderDate, 'DD MMM, YYYY')} />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({fact: {flex: 1, gap: 2}, label: {...face('medium', 'nano', ink.faint), letterSpacing: 0.4}});
