/*
 * Shows why a return was rejected and lets the customer start it again. A tap stores this
 * shipment's return keys and then opens the return flow with the items that were sent back,
 * already selected.
 */
import {useContext} from 'react';
import {StyleSheet, Text} from '#/platform/views';
import {face} from '../../../design/face';
import {handOverReturn} from '../../../returns/stored-order';
import {openPage, openReturnPolicy} from '../../../shell/ways';
import {convertLineItemToCartItem} from '../../hand-over/lines';
import type {ShipmentDetailsShipment, ShipmentLineItem} from '../../model/records';
import {OrderButton} from '../../parts/buttons';
import {Note} from '../../parts/card';
import {ink} from '../../parts/look';
import {ReturnKeysContext} from '../return-keys';

/** Where the backend does not say what was sent back, it was everything. */
function sentBack(lines: ShipmentLineItem[]): ShipmentLineItem[] {
  // The returned units replace the ordered ones: a line of 2 with 1 returned goes on with quantity
  // 1. A line with 0 or no returned units is dropped.
  const returned = lines.flatMap((line) => (line.returnedQuantity ? [{...line, quantity: line.returnedQuantity}] : []));
  return returned.length > 0 ? returned : lines;
}

/** What was sent back goes into the return flow again. */
function secondTry({line_items = [], return_request_id}: ShipmentDetailsShipment) {
  const selectedItems = sentBack(line_items).map((line) => convertLineItemToCartItem(line));
  // Builds one lookup by variant id, for example from id to quantity. Items without an id are left
  // out, and of two items with the same id the later one counts.
  const byVariant = (read: (item: (typeof selectedItems)[number]) => unknown) =>
    Object.fromEntries(selectedItems.flatMap((item) => (item.variant.id ? [[item.variant.id, read(item)]] : [])));
  return {
    selectedItems,
    title: 'Return Order',
    count: 1,
    skus: byVariant(({variant}) => variant.sku),
    sizes: byVariant(({variant}) => variant.title),
    itemCount: byVariant(({quantity}) => quantity),
    return_request_id,
  };
}

export function ReturnRejected({shipment}: {shipment: ShipmentDetailsShipment}) {
  // Undefined outside the provider; the flow then opens without storing keys.
  const keys = useContext(ReturnKeysContext)?.keys;
  function tryAgain() {
    // Must come before the page opens: another shipment page may have stored its keys since, and
    // the flow would start with that parcel.
    if (keys) handOverReturn(keys);
    openPage('ReturnOrderFlowV2', secondTry(shipment));
  }
  return (
    <Note
      end={<OrderButton kind="small" title="Try again" onPress={tryAgain} />}
      text="Return rejected due to the item not being in its original condition. "
    >
      <Text accessibilityRole="link" onPress={openReturnPolicy} style={styles.policy}>
        Check return policy
      </Text>
    </Note>
  );
}

const styles = StyleSheet.create({policy: {...face('bold', 'mini', ink.link), textDecorationLine: 'underline'}});
