/** The cards of parcels that are not on their way. */
import type {ComponentProps} from 'react';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {isPaidOnline} from '../../model/payment';
import {ink, look} from '../../parts/look';
import {linesOf} from '../lines';
import {classic, StatusChip, Strip} from '../parts';
import type {PendingShipmentEntry, ShownOrder} from '../records';
import {pendingColors, REFUND_ICON, statusColors} from '../status';
import {ItemTile, productOpener} from './item-tile';

/**
 * `number` counts from 1, and parcels that have left and those still pending share one count: two
 * shipped and one pending give 1/3, 2/3 and 3/3.
 */
export interface Numbered {
  number: number;
  of: number;
}

/**
 * Whatever is not a number or a date passes on to the chip. An empty `edd` hides the truck line,
 * which is how a delivered parcel drops its expected day.
 */
export const ShipmentHead = ({number, of, edd, ...chip}: Numbered & {edd?: string} & ComponentProps<typeof StatusChip>) => (
  <>
    <View style={classic.spread}>
      <Text accessibilityRole="header" style={look.heading}>{`Shipment ${number}/${of}`}</Text>
      <StatusChip {...chip} />
    </View>
    {edd ? (
      <View style={look.row}>
        <Icon name="truck" size={16} color={ink.green} />
        <Text style={look.text}>{`Expected by ${edd}`}</Text>
      </View>
    ) : null}
  </>
);

export function PendingShipment({entry, number, of, order, onAction}: ShownOrder & Numbered & {entry: PendingShipmentEntry}) {
  // The backend may send a SKU as a number, so 1042 is turned into '1042' before the strict
  // comparison. A SKU without a match gives undefined, and its tile then shows the parcel picture
  // and cannot be pressed.
  const lineOf = (sku: string | number) => linesOf(order).find(({variant}) => variant?.sku === String(sku));
  return (
    <View style={look.inside}>
      <ShipmentHead
        number={number}
        of={of}
        edd={entry.edd}
        text={entry.shipmentStatus}
        colors={pendingColors(entry.shipmentLabel)}
      />
      <Strip>
        {entry.skus?.map((sku, place) => (
          <ItemTile key={place} line={lineOf(sku)} onAction={onAction} />
        ))}
      </Strip>
    </View>
  );
}

/**
 * Shows all lines of the order as one shipment, 1/1, whatever parcels it once had.
 */
export function CancelledShipment({order, record, onAction}: ShownOrder) {
  // Only an order paid online is called refunded. The same word also picks the chip's colours.
  const chip = isPaidOnline(record) ? {text: 'Refunded', icon: REFUND_ICON} : {text: 'Cancelled'};
  return (
    <View style={look.inside}>
      <ShipmentHead number={1} of={1} {...chip} colors={statusColors(chip.text)} />
      <Strip>
        {linesOf(order).map((line, place) => (
          <ItemTile key={place} line={line} onAction={onAction} />
        ))}
      </Strip>
    </View>
  );
}

/**
 * One entry for each line, with fixed words in place of title and price. A press opens the product
 * directly, without the gift check that item tiles make, and does nothing when the variant has no
 * product id.
 */
export const ServiceOrder = ({order, onAction}: ShownOrder) => (
  <View style={look.inside}>
    <Strip>
      {linesOf(order).map(({variant}, place) => (
        <Touchable
          key={place}
          accessibilityRole="button"
          onPress={() => variant?.product?.id && productOpener(onAction, variant.id)(variant.product.id)}
          style={look.row}
        >
          <View style={[look.card, styles.picture]}>
            {variant?.image?.url ? <Image source={variant.image.url} fit="contain" style={look.fill} /> : null}
          </View>
          <View>
            <Text style={look.strong}>Instant consultation</Text>
            <Text style={look.small}>10 A.M. - 8 P.M.</Text>
          </View>
        </Touchable>
      ))}
    </Strip>
  </View>
);

const styles = StyleSheet.create({picture: {width: 80, height: 80}});
