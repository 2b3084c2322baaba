import {color} from '../../design/tokens';
import type {WebOrderPageDataRecord} from './records';

export interface ChipColors {
  ground: string;
  ink: string;
}

const BLUE = {ground: color.light_blue, ink: color.dark_blue};
const GREEN = {ground: color.light_green, ink: color.dark_green};
const RED = {ground: color.light_red, ink: color.dark_red};
const BLANK = {ground: '#FFF', ink: color.white};

const ORDER_COLORS = new Map<string, ChipColors>([
  ['consultation confirmed', BLUE],
  ['yet to be shipped', BLUE],
  ['partially shipped', BLUE],
  ['shipped', BLUE],
  ['partial delivered', GREEN],
  ['delivered', GREEN],
  ['refunded', {ground: color.light_grey, ink: color.black}],
  ['cancelled', RED],
]);

const PENDING_COLORS = new Map<string, ChipColors>([
  ['yet to be shipped', {ground: color.yetToShip_grey, ink: color.black}],
  ['shipped', BLUE],
  ['partial delivered', {ground: color.light_blue, ink: color.yellow_shipped}],
  ['delivered', GREEN],
  ['cancelled', RED],
]);

export const lowered = (label: string | undefined): string => label?.toLowerCase() ?? '';

export const statusColors = (label: string | undefined): ChipColors => ORDER_COLORS.get(lowered(label)) ?? BLANK;

/** Of a parcel that has not left yet. */
export const pendingColors = (label: string | undefined): ChipColors => PENDING_COLORS.get(lowered(label)) ?? BLANK;

export function newOrderStatus(status: string | undefined, label: string | undefined): string | undefined {
  if (lowered(status) === 'cancelled') return lowered(label) === 'refunded' ? 'Refunded' : 'Cancelled';
  return lowered(status) === 'yet to be shipped' ? 'Order confirmed' : status;
}

/** The backend names no way of payment: an order without a fee for cash was paid online. */
export const isPaidOnline = (record: WebOrderPageDataRecord | undefined): boolean => record?.codCharges === '₹0';

export const paidVia = (record: WebOrderPageDataRecord): string => (isPaidOnline(record) ? 'via online' : 'via COD');

export const isCalledOff = (record: WebOrderPageDataRecord | undefined): boolean =>
  ['cancelled', 'refunded'].includes(lowered(record?.orderLabel));
