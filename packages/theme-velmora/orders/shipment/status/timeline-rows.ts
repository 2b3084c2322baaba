import {factsOf, SHIPMENT_STATUS} from '../../model/status';

const {ORDER_PLACED, ORDER_SHIPPED, OUT_FOR_DELIVERY, DELIVERED} = SHIPMENT_STATUS;
const {RETURN_REQUESTED, RETURN_APPROVED, OUT_FOR_PICKUP, REFUNDED} = SHIPMENT_STATUS;

const WAYS = {
  out: [ORDER_PLACED, ORDER_SHIPPED, OUT_FOR_DELIVERY, DELIVERED],
  back: [RETURN_REQUESTED, RETURN_APPROVED, OUT_FOR_PICKUP, REFUNDED],
};

/** The four steps that a status shows, and how far the lines between them are filled. Nothing for one without a timeline. */
export function timelineOf(status: string | undefined) {
  const {text = '', timeline} = factsOf(status) ?? {};
  if (!timeline) return undefined;
  const {way, at, icon, name = text, onwards = 0, fails, dates = 0, height} = timeline;
  const steps = WAYS[way].map((usual, place) => ({
    status: place === at ? name : (factsOf(usual)?.text ?? ''),
    icon,
    isActive: place < at,
    // On the way out the steps that are done stay bold.
    isStatusMatched: place === at || (place < at && way === 'out'),
    isError: fails !== undefined,
    hasDate: place < dates,
    /** The line that leads on from it. */
    line: {percentage: place < at ? 100 : place === at ? onwards : 0, isFailed: place === at - 1 && fails === 'after a red line'},
  }));
  return {steps, height};
}
