/*
 * Turns the status text of an order or a parcel into what a page shows for it: an icon, two pairs
 * of chip colours and, for an order, a new wording. The lookups share one table and go through
 * lookOf, which lowers the label first, so callers may pass any casing. A label the table does not
 * hold gives no icon and the blank colours.
 */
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

export const REFUND_ICON = 'rotate-ccw';

interface LabelLook {
  icon: string;
  colors: ChipColors;
  /** Of a parcel that has not left yet. */
  pending: ChipColors;
}

/**
 * Keys must be in lower case: labels are lowered before the lookup, so a key with a capital would
 * not be found.
 */
const LOOKS = new Map<string, LabelLook>([
  ['consultation confirmed', {icon: 'check-circle', colors: BLUE, pending: BLANK}],
  ['yet to be shipped', {icon: 'check-circle', colors: BLUE, pending: {ground: color.yetToShip_grey, ink: color.black}}],
  ['partially shipped', {icon: 'truck', colors: BLUE, pending: BLANK}],
  ['shipped', {icon: 'truck', colors: BLUE, pending: BLUE}],
  ['partial delivered', {icon: 'check-circle', colors: GREEN, pending: {ground: color.light_blue, ink: color.yellow_shipped}}],
  ['delivered', {icon: 'package', colors: GREEN, pending: GREEN}],
  ['refunded', {icon: REFUND_ICON, colors: {ground: color.light_grey, ink: color.black}, pending: BLANK}],
  ['cancelled', {icon: 'x-circle', colors: RED, pending: RED}],
]);

export const lowered = (label: string | undefined): string => label?.toLowerCase() ?? '';

const lookOf = (label: string | undefined) => LOOKS.get(lowered(label));

export const statusIcon = (label: string | undefined): string | undefined => lookOf(label)?.icon;

export const statusColors = (label: string | undefined): ChipColors => lookOf(label)?.colors ?? BLANK;

export const pendingColors = (label: string | undefined): ChipColors => lookOf(label)?.pending ?? BLANK;

/**
 * Cancellation is tested first, and the label matters only then: 'CANCELLED' with the label
 * 'Refunded' gives 'Refunded', with another label or none 'Cancelled'. Apart from 'yet to be
 * shipped', other statuses come back unchanged, undefined included.
 */
export function newOrderStatus(status: string | undefined, label: string | undefined): string | undefined {
  if (lowered(status) === 'cancelled') return lowered(label) === 'refunded' ? 'Refunded' : 'Cancelled';
  return lowered(status) === 'yet to be shipped' ? 'Order confirmed' : status;
}

/**
 * A missing record or label counts as not called off.
 */
export const isCalledOff = (record: WebOrderPageDataRecord | undefined): boolean =>
  ['cancelled', 'refunded'].includes(lowered(record?.orderLabel));
