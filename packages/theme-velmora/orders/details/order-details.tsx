/*
 * Loads the order named in the page's parameters and draws its shipments, address, items, facts
 * and cancel foot. The record comes from useRecord, and a change made on another page has it read
 * anew. The header with its contact button stays in place while the body switches between loading,
 * a retry when there is no record, and the order. Around the order, BottomSheetContext carries the
 * record and the drawer's flag down to the foot.
 */
import {useEffect, useState} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {joinParts} from '#/platform/values';
import {Text, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {postOrderRevamp} from '../../backend/orders';
import {openContactPage} from '../../shell/ways';
import {OrderShipmentsCard} from '../card/order-card';
import {OrderDetailContainer} from '../card/order-facts';
import {useReadAgainAfterChange} from '../changes';
import type {OrderId} from '../model/records';
import {hasNewReturns} from '../model/version';
import {Card, IconTile} from '../parts/card';
import {ContactButton, HeaderTitle, OrderHeader} from '../parts/header';
import {ink, look} from '../parts/look';
import {Loading, NotLoaded, Refreshable} from '../parts/page-body';
import {TRY_LATER, useRecord} from '../use-record';
import {CancelOrCannotCancelComponent} from './cancellation';
import {BottomSheetContext} from './context';
import {ItemsContainer} from './items-container';

const PAGE = 'Order Details';

/**
 * The choice between the two endpoints is made on each request, so a reload follows a setting that
 * has changed since.
 */
const askForOrder = (orderId: OrderId) =>
  hasNewReturns() ? postOrderRevamp.getOrderDetailsV2(orderId) : postOrderRevamp.getOrderDetails(orderId);

const DeliveringTo = ({address}: {address: string[]}) => (
  <Card title="Delivering to">
    <View style={look.row}>
      <IconTile name="home" color={ink.quiet} ground={ink.ground} />
      <Text style={[look.text, look.fill]}>{joinParts(address)}</Text>
    </View>
  </Card>
);

export function OrderDetailsV2({currentAction}: BlockViewProps) {
  // The cast checks nothing: a missing parameter goes on into the request as undefined.
  const orderId = currentAction?.params?.orderId as OrderId;
  const {record: orderDetails, isLoading, reload, readAnew} = useRecord(() => askForOrder(orderId), TRY_LATER);
  // Without this the page would go on offering to cancel an order that has just been cancelled on
  // a page above it.
  useReadAgainAfterChange(readAnew);
  // Kept above the switch between loading and order, so the flag outlasts a body that is taken
  // down and drawn again.
  const [showCancelOrderDrawer, setShowCancelOrderDrawer] = useState(false);
  // Depends on the id alone, so a reload of the same order is not counted as another view. The
  // arrow hands trackBoth's result to React as the clean-up, so that has to stay undefined or a
  // function.
  useEffect(() => trackBoth('order_details_viewed', {transaction_id: orderId, content_group: PAGE}), [orderId]);

  function contact() {
    trackBoth('contact_us_clicked', {transaction_id: orderId, content_group: PAGE});
    openContactPage();
  }

  // The header is drawn before there is a record, so every field may be undefined here; the title
  // then reads 'Order #'.
  const {orderName, orderDate, paymentMode, total, deliveryAddress} = orderDetails ?? {};
  return (
    <View style={look.fill}>
      <OrderHeader
        headerComponent={<HeaderTitle title={`Order #${orderName ?? ''}`} />}
        endComponent={<ContactButton onPress={contact} />}
      />
      {isLoading ? (
        <Loading />
      ) : !orderDetails ? (
        <NotLoaded onRetry={reload} />
      ) : (
        <BottomSheetContext value={{showCancelOrderDrawer, setShowCancelOrderDrawer, orderDetails}}>
          <Refreshable onRefresh={reload}>
            <View style={look.cards}>
              <OrderShipmentsCard item={orderDetails} contentGroup={PAGE} />
              {deliveryAddress ? <DeliveringTo address={deliveryAddress} /> : null}
              <ItemsContainer data={orderDetails} />
              <OrderDetailContainer orderName={orderName} orderDate={orderDate} paymentMode={paymentMode} total={total} />
              <CancelOrCannotCancelComponent />
            </View>
          </Refreshable>
        </BottomSheetContext>
      )}
    </View>
  );
}
