/*
 * Draws the head of an order on top of `StatusBand`: the colour follows the status, a button sends
 * TRACK_ORDER for the parcel, and plugins can change the tracking address and add footers.
 */
import type {ComponentType} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import type {OnAction} from '#/corvana-core/types';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';
import {t} from '#/corvana-screens/texts/translations';
import {View} from '#/platform/views';
import {Button} from '../../buttons/button';
import {arrange} from '../../primitives/arrange';
import {fulfilmentColor} from '../../templates/cards/fulfilment-colors';
import {type OrderFacts, StatusBand} from './status-band';

type Tracking = {url?: string; number?: string | number};
type Fulfilment = {trackingInfo?: Tracking[]};

interface Props {
  attributes: OrderFacts & {orderFulfillment?: Fulfilment[]};
  blockData?: unknown;
  onAction?: OnAction;
}

/**
 * `StatusBand` opens the bracket before the count, so the word closes it: with 2 items, "(2
 * Items)".
 */
const WORDS = {items: 'Items)', payment: 'Payment status'};

/** The head of one of the store's orders, with the way to its first parcel. */
export function OrderDetailHeader({attributes, blockData, onAction}: Props) {
  const {status, orderId, orderFulfillment} = attributes;
  // The first entry of the first fulfilment. Where either list is missing or empty this is
  // undefined, and no button is drawn.
  const tracking = asList<Tracking>(asList<Fulfilment>(orderFulfillment)[0]?.trackingInfo)[0];
  // The filter runs even without a tracking address, and gets the `node` inside `blockData` where
  // there is one, else `blockData` itself.
  const url = applyFilters('shopify-order-track-url', tracking?.url, {order: recordOf(blockData)?.node ?? blockData});
  const footers = applyFilters<ComponentType<Props>[]>('corvana-order-detail-footer', []);
  return (
    <StatusBand {...attributes} colorName={fulfilmentColor(status)} words={WORDS}>
      {tracking?.number ? (
        <View style={arrange.row}>
          <Button small status="dark" onPress={() => onAction?.({type: 'TRACK_ORDER', params: {url, orderId}})}>
            {`${t('Track order - #')}${tracking.number}`}
          </Button>
        </View>
      ) : null}
      {footers.map((Footer, place) => (
        <Footer key={`footer-items-${place}`} attributes={attributes} onAction={onAction} />
      ))}
    </StatusBand>
  );
}
