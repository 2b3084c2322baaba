/*
 * Tells the shopper that the order is cancelled, with its items, its amount and, if it was paid
 * online, a word on the refund. The order comes with the action that opened the page, while its
 * payment is read separately by the order's id. The page therefore draws at once, and the way of
 * payment follows when it is known.
 */
import type {OrderNode} from '#/commerce/orders/types';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';
import {Image} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../../design/face';
import cancellationPicture from '../../../design/pictures/orders/cancellation.svg';
import {isPaidOnline, paidVia} from '../../model/payment';
import {OrderButton} from '../../parts/buttons';
import {Divider} from '../../parts/card';
import {look} from '../../parts/look';
import {linesOf} from '../lines';
import {classic, ImageView} from '../parts';
import {useOrderStatus} from '../requests';

const Paragraph = ({title, text}: {title: string; text: string}) => (
  <View>
    <Text style={look.strong}>{title}</Text>
    <Text style={look.small}>{text}</Text>
  </View>
);

function Cancelled({order, onAction}: {order: OrderNode; onAction: OnAction}) {
  // Until there is a record the amount stands without a way of payment: "₹499" first, then for
  // instance "₹499 via online".
  const {record} = useOrderStatus(order.id);
  // The number in the text is the length of this list, and the pictures are drawn from the same
  // list.
  const lines = linesOf(order);
  return (
    <View style={[classic.page, look.inside]}>
      <Image source={cancellationPicture} fit="contain" style={styles.picture} />
      <Text accessibilityRole="header" style={[face('bold', 'semiLg'), look.centred]}>
        Order Cancelled
      </Text>
      <Divider />
      <Text style={look.strong}>{`${lines.length} Items cancelled`}</Text>
      <ImageView lines={lines} />
      <Text style={look.text}>{`₹${order.totalPrice?.amount ?? ''} ${record ? paidVia(record) : ''}`}</Text>
      <Divider />
      {isPaidOnline(record) ? (
        <Paragraph
          title="Refund details"
          text="Refund amount (if any) will be processed to your source account within 3-5 business days"
        />
      ) : null}
      <Paragraph title="Please note" text="You will receive an email confirming the cancellation of order shortly" />
      <View style={look.fill} />
      <OrderButton kind="filled" title="Done" onPress={() => onAction({action: 'GO_TO_HOME'})} style={classic.wideButton} />
    </View>
  );
}

/**
 * Kept apart from Cancelled, whose hook needs the id of an order. Without an order in the params
 * that component is not mounted, so no status is asked for and the error text shows instead.
 */
export function CancelConfirmed({currentAction, onAction}: BlockViewProps) {
  const order = currentAction?.params?.order as OrderNode | undefined;
  return order ? (
    <Cancelled order={order} onAction={onAction} />
  ) : (
    <Text style={[look.text, look.inside]}>{SOMETHING_WENT_WRONG}</Text>
  );
}

const styles = StyleSheet.create({picture: {alignSelf: 'center', width: 110, height: 110}});
