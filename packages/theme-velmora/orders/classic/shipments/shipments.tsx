/*
 * Chooses how an order's parcels are shown: as a service, as one cancelled shipment, or as
 * numbered cards. For the last, fulfilments from the store come before the backend's unfulfilled
 * entries, and the presence of `nodes` tells the two kinds apart.
 */
import {Fragment} from 'react';
import {Band} from '../parts';
import type {ShownOrder} from '../records';
import {isCalledOff, lowered} from '../status';
import {CancelledShipment, PendingShipment, ServiceOrder} from './cards';
import {shippedParcels} from './parcels';
import {ShippedShipment} from './shipped-card';
import {useReturns} from './use-returns';

/** A card for each parcel of the order, those that have left first. */
export function Shipments(shown: ShownOrder) {
  const {order, record} = shown;
  const label = record?.orderLabel;
  const isService = lowered(label) === 'consultation confirmed';
  const nothingHasLeft = label === 'Yet To Be Shipped';
  const shipped = isService || nothingHasLeft || isCalledOff(record) ? [] : shippedParcels(order, record);
  // Compared with the label as it arrives, capitals included. Other labels list no pending
  // parcels.
  const pending = nothingHasLeft || label === 'Partially Shipped' ? (record?.unfulfilled ?? []) : [];
  // Called before the early returns, since hooks must run on each render. Services and called-off
  // orders pass no parcels.
  const returns = useReturns(shown, shipped);
  if (isService) return <ServiceOrder {...shown} />;
  if (isCalledOff(record)) return <CancelledShipment {...shown} />;

  const parcels = [...shipped, ...pending];
  return parcels.map((parcel, place) => {
    const card = {...shown, number: place + 1, of: parcels.length};
    return (
      <Fragment key={place}>
        {place > 0 ? <Band /> : null}
        {'nodes' in parcel ? (
          <ShippedShipment {...card} parcel={parcel} returns={returns} />
        ) : (
          <PendingShipment {...card} entry={parcel} />
        )}
      </Fragment>
    );
  });
}
