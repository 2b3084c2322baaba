/*
 * Shares the loaded order and the open flag of its cancel drawer; without a provider the setter
 * does nothing.
 */
import {createContext} from 'react';
import type {OrderDetailsRecord} from '../model/records';

export const BottomSheetContext = createContext<{
  showCancelOrderDrawer: boolean;
  setShowCancelOrderDrawer(isShown: boolean): void;
  orderDetails?: OrderDetailsRecord;
}>({showCancelOrderDrawer: false, setShowCancelOrderDrawer() {}});
