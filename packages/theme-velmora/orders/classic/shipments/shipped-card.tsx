/*
 * Draws a parcel that has left, with its items, its tracking and whatever can be said or done
 * about returns. The parcel brings its own status and waybill, while the return entries and keys
 * cover the whole order and are narrowed to this parcel here. Return pages are opened only after
 * the keys, completed with this parcel's waybill, have been handed over.
 */
import {analytics} from '#/corvana-core/analytics/analytics';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {color} from '../../../design/tokens';
import {handOverReturn} from '../../../returns/stored-order';
import {getSettings} from '../../../settings/settings';
import {openPage} from '../../../shell/ways';
import {OrderLink} from '../../parts/buttons';
import {Caret, Note} from '../../parts/card';
import {ink, look} from '../../parts/look';
import {linesOf} from '../lines';
import {Footer, Strip} from '../parts';
import type {ShownOrder} from '../records';
import {lowered, statusColors} from '../status';
import {type Numbered, ShipmentHead} from './cards';
import {ItemTile} from './item-tile';
import {isEntryOf, type Parcel, productIdsOf, returnsOf} from './parcels';
import type {Returns} from './use-returns';

/**
 * With 2 of 2 items the text says "a return of all 2 item(s)", with 1 of 3 "a return of 1
 * item(s)".
 */
const InitiateReturn = ({count, of, onPress}: {count: number; of: number; onPress(): void}) => (
  <Touchable accessibilityRole="button" onPress={onPress}>
    <Note
      icon="corner-up-left"
      iconColor={ink.link}
      ground={color.light_orange}
      text={`You have initiated a return of${count === of ? ' all' : ''} ${count} item(s) from this shipment`}
      end={<Caret />}
    />
  </Touchable>
);

/**
 * Appears on delivered parcels once the window has expired, unless the order has at least as many
 * return entries as lines. That count spans the whole order, not this parcel.
 */
const ReturnWindowClosed = () => (
  <Note text="Return window is closed, for any concerns write us at ">
    <Text style={styles.address}>{getSettings().supportEmailAddress}</Text>
  </Note>
);

type Props = ShownOrder & Numbered & {parcel: Parcel; returns: Returns};

export function ShippedShipment({parcel, returns, number, of, order, orderId, orderDate, onAction}: Props) {
  // A fulfilment the backend does not know brings only its nodes, so the rest defaults to empty
  // strings. The tracking event and the return keys thus get strings in any case.
  const {nodes, edd = '', shipmentStatus = '', trackingNumber: awbNumber = ''} = parcel;
  const {isOffered, entries, keys} = returns;
  const label = lowered(parcel.shipmentLabel);
  const returned = returnsOf(parcel, entries);
  // Items that cannot go back. RETURN shows while returned items and these together are fewer than
  // the parcel's lines: of 3 lines, 1 returned and 1 sample leave one to return, but 2 returned
  // and 1 sample hide the button.
  const samples = productIdsOf(nodes).filter((id) => keys.freeGifts[id]);
  // Tests the shown status in its exact spelling, whereas colours, expected day and footer follow
  // the lowered label.
  const tellsOfReturns = isOffered && shipmentStatus === 'Delivered';

  // The order matters: the page that opens relies on the keys handed over just before. The waybill
  // is set here because the shared keys leave it out, and an order may have several parcels.
  function openReturnPage(pageId: string, params: object) {
    handOverReturn({...keys, awbNumber});
    openPage(pageId, {...params, lineItem: nodes});
  }
  // Passes all lines of the order as `lineItems`, while `lineItem` holds those of this parcel.
  function startReturn() {
    analytics.track('Return Btn Clicked', {transaction_id: orderId});
    openReturnPage('ReturnOrder', {title: 'Return Order', lineItems: order.lineItems?.edges, replacePage: true});
  }
  function track() {
    analytics.track('mo_track_shipment', {
      order_name: order.name,
      order_date: orderDate,
      shipment_status: shipmentStatus,
      Shipment_EDD: edd,
      AWB: awbNumber,
    });
    onAction({action: 'OPEN_WEBVIEW', params: {url: parcel.tracking_url}});
  }

  return (
    <View>
      <View style={look.inside}>
        <ShipmentHead
          number={number}
          of={of}
          edd={label === 'delivered' ? '' : edd}
          text={shipmentStatus}
          colors={statusColors(label)}
        />
        {tellsOfReturns && returned.length > 0 ? (
          <InitiateReturn
            count={returned.length}
            of={nodes.length}
            onPress={() => openReturnPage('ReturnDetails', {title: 'Return Details', lineItems: returned})}
          />
        ) : null}
        <Strip>
          {nodes.map(({lineItem}, place) => (
            <ItemTile
              key={place}
              line={lineItem}
              isShipped
              note={isOffered && returned.some((entry) => isEntryOf(entry, lineItem)) ? 'Return Initiated' : undefined}
              onAction={onAction}
            />
          ))}
        </Strip>
        {tellsOfReturns && !keys.expired && returned.length + samples.length < nodes.length ? (
          <OrderLink title="RETURN" onPress={startReturn} style={styles.outlined} />
        ) : null}
        {tellsOfReturns && keys.expired && entries.length < linesOf(order).length ? <ReturnWindowClosed /> : null}
      </View>
      {label === 'shipped' || label === 'partial delivered' ? (
        <Footer actions={[{title: 'Track shipment', icon: 'map-pin', onPress: track}]} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  address: {color: color.blue},
  outlined: {minHeight: 42, borderWidth: 1, borderColor: ink.orange, borderRadius: 8},
});
