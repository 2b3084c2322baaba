/**
 * Turns the number of a scan into the sentence shown for it; a number without one, even NaN, reads
 * as a return, like 12.
 */
export const FAILED_ATTEMPT_CODE = 9;
const RETURNED = 'Your items have been returned to velmora';

const SCAN_TEXTS: Record<number, string> = {
  1: 'Your order has been confirmed',
  4: 'Your items have been shipped',
  5: 'Your items are on their way',
  6: 'Your items are out for delivery',
  [FAILED_ATTEMPT_CODE]: 'Your items could not be delivered',
  12: RETURNED,
  1004: 'Your items have reached the nearest warehouse',
};

export const getStatusText = (statusCode: number): string => SCAN_TEXTS[statusCode] ?? RETURNED;
