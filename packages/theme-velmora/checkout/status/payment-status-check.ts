import {useScreenFocus} from '#/platform/navigation';
import {checkPaymentStatus} from '../attempt/verify';

/** Draws nothing. Without it on the first page, no payment is taken up again when the app starts. */
export function PaymentStatusCheck(): null {
  useScreenFocus(() => void checkPaymentStatus());
  return null;
}
