/** What the prescription service says about products that need a vet's word. */
import {log} from '#/corvana-core/developer-log/log';
import {request} from '#/platform/http';
import {Config} from '../../../backend/client';

/** Short HTML: for a cart with a prescription, and for one without. */
export interface AppointmentStatusMessage {
  isAdded?: string;
  isNotAdded?: string;
}

const ask = (address: string) => request<{msg?: AppointmentStatusMessage} | undefined>('GET', address);

export const getAppointmentStatus = (base: string | undefined) => ask(`${base}${Config.APPOINTMENT_STATUS_PDP}`);

export function getAppointmentStatusCart(base: string | undefined, isUploaded: boolean) {
  const address = `${base}${Config.APPOINTMENT_STATUS_CART}${isUploaded}`;
  log('Asking for the appointment status of the cart');
  log(address);
  return ask(address);
}
