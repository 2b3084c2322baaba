/** What the courier must be told for another attempt depends on why the last one failed. */
import {dayjs} from '#/platform/time';
import type {NdrStatus, RescheduleDeliveryRequest} from '../../backend/orders';

export const EMPTY_ATTEMPT = {address: '', landmark: '', drop_pincode: '', phone_number: '', preferred_date: '', comment: ''};

export type Attempt = typeof EMPTY_ATTEMPT;
export type Courier = NonNullable<NdrStatus['response']>;

const NEEDS: {codes: unknown[]; fields: (keyof Attempt)[]}[] = [
  {codes: [0, 1, 3, 4, 7, 10, 11, 12, 13], fields: ['preferred_date']},
  {codes: [5], fields: ['preferred_date', 'phone_number']},
  {codes: [6, 8, 9], fields: ['preferred_date', 'address', 'landmark']},
];

/** Empty where no further attempt can be asked for. */
export const neededFields = (courier: Courier | undefined) =>
  NEEDS.find(({codes}) => codes.includes(courier?.ndr_status_code))?.fields ?? [];

export function isButtonDisabled(courier: Courier | undefined, attempt: Attempt): boolean {
  const fields = neededFields(courier);
  return fields.length === 0 || fields.some((field) => attempt[field] === '');
}

export function attemptRequest(waybill: string, courier: Courier, attempt: Attempt): RescheduleDeliveryRequest {
  const partner = Number.parseInt(String(courier.cp_id), 10);
  return {
    action: 'REATTEMPT',
    waybill,
    cp_id: Number.isNaN(partner) ? null : partner,
    ...attempt,
    account_code: courier.account_code ?? null,
  };
}

/** The three days after today, in the phone's own calendar. */
export const nextDays = (today = new Date()) =>
  [1, 2, 3].map((ahead) => {
    const day = dayjs(today).locale('en').add(ahead, 'day');
    return {label: `${day.format('dddd')}, 10 PM`, value: day.format('YYYY-MM-DD')};
  });
