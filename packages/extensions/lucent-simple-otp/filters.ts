/** Makes the service the provider of the store's own sign-in by code. */
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {Action, OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';
import {isSuccess, type LucentOtpResponse, multipassTokenOf, requestOtp, resendOtp, verifyOtp} from './client';
import type {LucentSettings} from './settings';

const NOT_SENT = 'Unable to send otp';

/**
 * Makes a filter from either sending function, so the first code and a repeated one are answered
 * alike: `data` on success, `error` with a text otherwise. It does not reject when the request
 * fails.
 */
const sendingBy =
  (send: typeof requestOtp) =>
  async ({phone}: {phone: string}) => {
    try {
      // The channel is named because `requestOtp` would otherwise send by email.
      const answer = await send({username: phone, type: 'phone'});
      // The service's own explanation comes first and the general text last, for an answer that
      // carries neither.
      return isSuccess(answer) ? {data: answer} : {error: answer.error || answer.message || NOT_SENT};
    } catch (error) {
      console.warn('No code was sent:', (error as Error).message);
      return {error: NOT_SENT};
    }
  };

interface Verification {
  phone: string;
  otpCode: string;
  otpResponse?: LucentOtpResponse | null;
  redirectAction?: Action;
}

/**
 * A refused code is returned as a result, while a request that breaks down is thrown. After a
 * success, the multipass token decides whether the sign-in is done or the shopper must first fill
 * in account details.
 */
async function verify({phone, otpCode, otpResponse, redirectAction}: Verification) {
  const otpId = otpResponse?.data?.otpId;
  const answer = await verifyOtp({username: phone, otp: otpCode, otp_id: otpId, type: 'phone'}).catch((error: Error) => {
    console.warn('The code was not checked:', error.message);
    // The code card shows this text, and that of a request names method and path.
    throw new Error('Unable to verify otp!');
  });
  if (!isSuccess(answer)) return {status: 'fail', error: answer};

  const multipassToken = multipassTokenOf(answer);
  const names = {first_name: answer.data?.first_name || '', last_name: answer.data?.last_name || ''};
  // The account page starts with the verified phone number locked and the email empty and open for
  // input. The names are empty texts if the service knows none.
  const pageData = {redirectAction, otpId, email: '', email_disabled: false, phone_disabled: true, phone, ...names};
  // `customAction` is built in both cases, but `nextStep` points to it only when there is no
  // token.
  return {
    status: 'success',
    nextStep: multipassToken ? 'done' : 'custom_action',
    customAction: {action: 'OPEN_INAPP_PAGE', pageId: 'AccountDetails', params: {redirectAction, pageData}},
    multipassToken,
    userCredentials: {},
    data: answer,
  };
}

type Submission = {onAction: OnAction; redirectAction?: Action; extraData?: {otpId?: string}} & Partial<
  Record<'first_name' | 'firstName' | 'last_name' | 'lastName' | 'phone' | 'email', string>
>;

/**
 * Accepts both spellings of the names; an empty `first_name` gives way to `firstName`. The id of
 * the code travels along so that the update can refer to the earlier verification.
 */
async function submitAccount({onAction, redirectAction, extraData, phone, email, ...names}: Submission) {
  const formData = {
    first_name: names.first_name || names.firstName,
    last_name: names.last_name || names.lastName,
    phone,
    email,
    otp_id: extraData?.otpId,
  };
  try {
    // The `await` keeps a rejected action inside this try, so the form gets an error text instead
    // of an exception.
    return await onAction({action: 'LUCENT_UPDATE_USER', params: {redirectAction, formData, headless: true}});
  } catch (error) {
    console.warn('The account details were not sent:', (error as Error).message);
    return {error: SOMETHING_WENT_WRONG};
  }
}

/**
 * The digit counts may come as texts: '4' gives 4, while a missing count, zero or a word falls
 * back to 6 digits for the code and 10 for the phone number.
 */
export function activateFilters({total_otp_digit_count, phone_number_digit_count}: LucentSettings): void {
  addFilter('corvana-otp-digit-count', 'lucent-otp', () => Number(total_otp_digit_count) || 6);
  addFilter('corvana-phone-digit-count', 'lucent-otp', () => Number(phone_number_digit_count) || 10);
  addFilter('shopify-renew-token-on-app-open', 'user-token-renewal', () => true);
  addFilter('corvana-send-phone-otp', 'lucent-otp', sendingBy(requestOtp));
  addFilter('corvana-re-send-phone-otp', 'lucent-otp', sendingBy(resendOtp));
  addFilter('corvana-verify-phone-otp', 'lucent-otp', verify);
  addFilter('corvana-submit-account-details', 'lucent-account-update', submitAccount);
}
