/*
 * Loads one shipment and frames it with the order header. The action's params choose the request;
 * useRecord holds the answer and the loading state, and Sections draws the record. Pulling down
 * reloads it, and a change made elsewhere has it read anew. The drawers' state is created here and
 * passed down by context, so cards can open drawers that are drawn beside them.
 */
import {useEffect, useRef} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {postOrderRevamp} from '../../backend/orders';
import {openContactPage} from '../../shell/ways';
import {useReadAgainAfterChange} from '../changes';
import {eddOf} from '../model/promise';
import type {ShipmentPageParams} from '../model/records';
import {hasNewReturns} from '../model/version';
import {ContactButton, HeaderTitle, OrderHeader} from '../parts/header';
import {look} from '../parts/look';
import {Loading, NotLoaded, Refreshable} from '../parts/page-body';
import {useRecord} from '../use-record';
import {BottomSheetContext, PAGE, useDrawers} from './context';
import {Sections} from './sections';

function loadShipmentDetails({orderId, awb, skus, returnRequestId}: ShipmentPageParams) {
  // The awb alone identifies a packed parcel. An empty one counts as missing, and the parcel is
  // then found by its skus.
  const contents = awb ? undefined : skus;
  return hasNewReturns()
    ? postOrderRevamp.getShipmentDetailsV2(orderId, awb, contents, returnRequestId)
    : postOrderRevamp.getShipmentDetails(orderId, awb, contents);
}

export function ShipmentDetailsPage({currentAction}: BlockViewProps) {
  // The cast claims that the params are complete, but the action may leave some or all of them
  // out, hence the defaults below.
  const params = {...currentAction?.params} as Partial<ShipmentPageParams> as ShipmentPageParams;
  const {orderId, awb, orderName = '', currentShipmentNumber = 1, totalShipments = 1} = params;
  const {record, isLoading, reload, readAnew} = useRecord(
    () => loadShipmentDetails(params),
    'Something went wrong, please try again later',
  );
  useReadAgainAfterChange(readAnew);
  const drawers = useDrawers();

  // Each refresh brings a new record and runs the effect again. The ref survives those renders, so
  // one visit is reported once, and not before its record has come.
  const isReported = useRef(false);
  useEffect(() => {
    if (!record || isReported.current) return;
    isReported.current = true;
    trackBoth('shipment_details_viewed', {
      transaction_id: orderId,
      tracking_id: awb,
      content_group: PAGE,
      edd: eddOf(record.shipment),
    });
  }, [record, orderId, awb]);

  // The tracking number comes from the record, since the params may lack it. Before the record has
  // loaded the button still works and reports none.
  function contact() {
    openContactPage();
    trackBoth('contact_us_clicked', {transaction_id: orderId, content_group: PAGE, tracking_id: record?.shipment?.awb});
  }

  // The header stays in all three states, so contact is possible while loading and after a
  // failure.
  return (
    <View style={look.fill}>
      <OrderHeader
        headerComponent={
          <HeaderTitle title={`Delivery ${currentShipmentNumber} of ${totalShipments}`} subtitle={`Order #${orderName}`} />
        }
        endComponent={<ContactButton onPress={contact} />}
      />
      {isLoading ? (
        <Loading />
      ) : !record ? (
        <NotLoaded onRetry={reload} />
      ) : (
        <BottomSheetContext value={drawers}>
          <Refreshable onRefresh={reload}>
            <Sections params={params} shipmentDetails={record} />
          </Refreshable>
        </BottomSheetContext>
      )}
    </View>
  );
}
