/*
 * Lists a shipment's items in a drawer whose visibility lives in `BottomSheetContext`, where the
 * summary button sets it and closing clears it; without `items` the list is empty.
 */
import {useContext} from 'react';
import type {ShipmentLineItem} from '../../model/records';
import {OrderDrawer} from '../../parts/drawer';
import {ScrollingItems} from '../../parts/item-tile';
import {BottomSheetContext} from '../context';

export function ItemSummaryDrawer({items = []}: {items?: ShipmentLineItem[]}) {
  const {openItemSummaryModal, setOpenItemSummaryModal} = useContext(BottomSheetContext);
  return (
    <OrderDrawer title="Items" visible={openItemSummaryModal} onClose={() => setOpenItemSummaryModal(false)}>
      <ScrollingItems items={items} />
    </OrderDrawer>
  );
}
