/*
 * Reads a merchant's payment terms from a configuration service and works out when four payments
 * are due. `readTerms` rejects when the answer is no object, so that its caller can show nothing
 * instead of wrong terms. The interval that it finds is what `dueDates` expects.
 */
import {getOption} from '#/corvana-core/settings/build-config';
import {request} from '#/platform/http';
import {dayjs} from '#/platform/time';

interface WidgetConfiguration {
  maxPrice?: number;
  promotion?: {text?: string};
  isDynamicModal?: boolean;
  priceLimit?: number;
  modalConfig?: {installmentIntervalInDays?: number};
}

export interface Terms {
  /** Days between two payments. */
  interval: number | undefined;
  maxPrice: number | undefined;
  promotion: string;
}

/**
 * With a limit of 5000, a dynamic plan gives 14 days for a price of 4000 and 30 for 5000 or more.
 * A missing limit becomes NaN, below which no price lies, so that gives 30. Otherwise the
 * merchant's own interval counts, which may be undefined, and 14 applies only without a
 * `modalConfig`.
 */
function intervalFor(price: number, {isDynamicModal, priceLimit, modalConfig}: WidgetConfiguration): number | undefined {
  if (isDynamicModal === true) return price < Number(priceLimit) ? 14 : 30;
  return modalConfig ? modalConfig.installmentIntervalInDays : 14;
}

export async function readTerms(merchant: string, price: number): Promise<Terms> {
  const address = `${getOption('sezzleWidgetBaseUrl', '')}/v2/config/${encodeURIComponent(merchant)}`;
  const {data} = await request<WidgetConfiguration | string | null>('GET', address);
  if (!data || typeof data !== 'object') throw new Error('The answer cannot be read');
  // A highest price of null must become undefined: `Number(null)` is 0, and the widget would then
  // find every positive price too high.
  return {interval: intervalFor(price, data), maxPrice: data.maxPrice ?? undefined, promotion: data.promotion?.text ?? ''};
}

export function dueDates(interval: number): string[] {
  const after = (payments: number) =>
    dayjs()
      .add(payments * interval, 'day')
      .format('Do MMM');
  return ['today', after(1), ` ${after(2)}`, ` ${after(3)}`];
}
