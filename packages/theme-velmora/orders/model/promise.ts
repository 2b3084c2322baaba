/** How fast a shipment was promised, and how well the promise is kept. */
import type {OrderShipmentSummary} from './records';

/** Unlike a shipment's status, this is compared exactly. */
export const DELAY_STATUS = {
  ON_TIME: 'ON TIME',
  EARLY_DELIVERY: 'EARLY DELIVERY',
  DELAYED: 'DELAYED',
  RUNNING_DELAYED: 'RUNNING DELAYED',
} as const;

export const EDD_TYPE = {
  STANDARD_DELIVERY: 'STANDARD',
  NEXT_DAY_DELIVERY: 'NDD',
  SAME_DAY_DELIVERY: 'SDD',
  SUPER_FAST_DELIVERY: 'SUPERFAST',
} as const;

export function getEDDType(dayCount: string | undefined, isSuperFast?: boolean): string {
  if (isSuperFast) return EDD_TYPE.SUPER_FAST_DELIVERY;
  if (dayCount === '0') return EDD_TYPE.SAME_DAY_DELIVERY;
  return dayCount === '1' ? EDD_TYPE.NEXT_DAY_DELIVERY : EDD_TYPE.STANDARD_DELIVERY;
}

/** As analytics name it. */
export const eddOf = (shipment?: OrderShipmentSummary): string =>
  getEDDType(shipment?.dayCount?.toString(), shipment?.isSuperFastDelivery);
