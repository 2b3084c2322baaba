/** The four steps that each status shows, and how far the lines between them are filled. */
import {SHIPMENT_STATUS, SHIPMENT_STATUS_TO_TEXT} from '../../model/status';

const {ORDER_PLACED, ORDER_SHIPPED, REACHED_NEAREST_HUB, OUT_FOR_DELIVERY, DELIVERED, DELIVERY_FAILED} = SHIPMENT_STATUS;
const {RETURNED_TO_VELMORA, RETURN_REQUESTED, RETURN_APPROVED, RETURN_REJECTED, OUT_FOR_PICKUP} = SHIPMENT_STATUS;
const {RETURN_ITEM_PICKED_UP, ITEM_NOT_PICKED_UP, REFUNDED} = SHIPMENT_STATUS;

const WAY_OUT = [ORDER_PLACED, ORDER_SHIPPED, OUT_FOR_DELIVERY, DELIVERED];
const WAY_BACK = [RETURN_REQUESTED, RETURN_APPROVED, OUT_FOR_PICKUP, REFUNDED];

interface Row {
  way: string[];
  /** The step that the shipment stands at, from 0. Those before it are done. */
  at: number;
  /** What that step is called, where it is not the usual one. */
  instead?: string;
  /** Per cent of the line to the next step. */
  onwards?: number;
  /** "after a red line": the line that leads to the failed step is red too. */
  fails?: 'after a red line' | 'after a green line';
  /** So many steps show their dates. */
  dates?: number;
  height: number;
}

const rows: Record<string, Row> = {
  [ORDER_PLACED]: {way: WAY_OUT, at: 0, onwards: 20, height: 52},
  [ORDER_SHIPPED]: {way: WAY_OUT, at: 1, height: 52},
  [REACHED_NEAREST_HUB]: {way: WAY_OUT, at: 1, onwards: 75, height: 52},
  [OUT_FOR_DELIVERY]: {way: WAY_OUT, at: 2, height: 52},
  [DELIVERY_FAILED]: {way: WAY_OUT, at: 3, instead: DELIVERY_FAILED, fails: 'after a red line', height: 52},
  [RETURNED_TO_VELMORA]: {way: WAY_OUT, at: 3, instead: RETURNED_TO_VELMORA, fails: 'after a red line', height: 65},
  [RETURN_REQUESTED]: {way: WAY_BACK, at: 0, onwards: 20, dates: 4, height: 90},
  [RETURN_APPROVED]: {way: WAY_BACK, at: 1, onwards: 40, dates: 4, height: 90},
  [RETURN_REJECTED]: {way: WAY_BACK, at: 1, instead: RETURN_REJECTED, fails: 'after a red line', dates: 2, height: 65},
  [OUT_FOR_PICKUP]: {way: WAY_BACK, at: 2, dates: 4, height: 90},
  [RETURN_ITEM_PICKED_UP]: {way: WAY_BACK, at: 2, instead: RETURN_ITEM_PICKED_UP, dates: 4, height: 90},
  [ITEM_NOT_PICKED_UP]: {way: WAY_BACK, at: 2, instead: ITEM_NOT_PICKED_UP, fails: 'after a green line', dates: 3, height: 90},
};

export const hasTimeline = (status: string): boolean => Object.hasOwn(rows, status);

/** Nothing for a status that has no row. */
export function timelineOf(status: string) {
  const row = hasTimeline(status) ? rows[status] : undefined;
  if (!row) return undefined;
  const {way, at, instead, onwards = 0, fails, dates = 0, height} = row;
  const steps = way.map((usual, place) => ({
    status: SHIPMENT_STATUS_TO_TEXT[(place === at && instead) || usual] ?? '',
    isActive: place < at,
    // On the way out the steps that are done stay bold.
    isStatusMatched: place === at || (place < at && way === WAY_OUT),
    isError: fails !== undefined,
    hasDate: place < dates,
    /** The line that leads on from it. */
    line: {percentage: place < at ? 100 : place === at ? onwards : 0, isFailed: place === at - 1 && fails === 'after a red line'},
  }));
  return {steps, height};
}
