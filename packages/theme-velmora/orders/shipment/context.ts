/*
 * Keeps the open or closed state of the shipment page's three drawers and shares it with the
 * sections. `useDrawers` makes the state, and its value is meant for the provider of
 * `BottomSheetContext`.
 */
import {createContext, useMemo, useState} from 'react';
import type {ShipmentDetailsRecord} from '../model/records';

/** How analytics name this page. */
export const PAGE = 'Shipment Details';

export interface SectionProps {
  shipmentDetails: ShipmentDetailsRecord | undefined;
}

export function useDrawers() {
  const [openItemSummaryModal, setOpenItemSummaryModal] = useState(false);
  const [openTimelineDrawer, setOpenTimelineDrawer] = useState(false);
  const [cancelOrderDrawer, setCancelOrderDrawer] = useState(false);
  // State setters stay the same between renders, so the three flags suffice as dependencies, and
  // readers of the context get a new object only when a drawer opens or closes.
  return useMemo(
    () => ({
      openItemSummaryModal,
      setOpenItemSummaryModal,
      openTimelineDrawer,
      setOpenTimelineDrawer,
      cancelOrderDrawer,
      setCancelOrderDrawer,
    }),
    [openItemSummaryModal, openTimelineDrawer, cancelOrderDrawer],
  );
}

/** Through it the sections open the page's drawers. */
export const BottomSheetContext = createContext<ReturnType<typeof useDrawers>>({
  openItemSummaryModal: false,
  // Without a provider a section can still be drawn; its attempts to open a drawer then do
  // nothing.
  setOpenItemSummaryModal() {},
  openTimelineDrawer: false,
  setOpenTimelineDrawer() {},
  cancelOrderDrawer: false,
  setCancelOrderDrawer() {},
});
