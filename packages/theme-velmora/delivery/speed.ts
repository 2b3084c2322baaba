import type {EddPromise} from './edd-promise';

export type DeliveryLabel = 'Superfast' | 'Fast';

/** Only what arrives by tomorrow has one. */
export function deliveryLabel(promise: EddPromise | undefined): DeliveryLabel | undefined {
  if (!((promise?.dayCount ?? Number.NaN) <= 1)) return undefined;
  return promise?.is2HourDelivery ? 'Superfast' : 'Fast';
}

export const takesDays = ({dayCount = 0}: EddPromise): boolean => dayCount > 1;

const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** "Tue" → "Tuesday"; any other text stays. */
export const wholeWeekday = (text: string): string => WEEKDAYS.find((day) => day.slice(0, 3) === text) ?? text;
