/** The service that sends and checks the codes. It tells a refusal in the body of an ordinary answer. */
import {getOption} from '#/corvana-core/settings/build-config';
import {request} from '#/platform/http';

export type Channel = 'email' | 'phone';

export interface LucentOtpResponse {
  /** 200, or it is a failure. */
  status?: number;
  data?: {otpId?: string; multipass_url?: string; first_name?: string; last_name?: string; phone?: string; email?: string};
  error?: string;
  message?: string;
}

interface Sending {
  username: string;
  action?: string;
  type?: Channel;
}

/**
 * Shared by the whole module and sent with each request, so `setShop` has to run before the first
 * one.
 */
let shopName = '';

export function setShop(name = ''): void {
  shopName = name;
}

/**
 * All requests go to one address, and the `action` header tells them apart. An answer without a
 * body becomes an empty record, which has no status and therefore counts as a failure.
 */
async function post(action: string, body: object): Promise<LucentOtpResponse> {
  const headers = {shop_name: shopName, action, 'Content-Type': 'application/json'};
  return (
    (
      await request<LucentOtpResponse | null>('POST', `${getOption('oneTimeCodeBaseUrl', '')}/simplyotplogin/v5/otp`, {
        headers,
        body,
      })
    ).data ?? {}
  );
}

/**
 * Goes by email unless told otherwise, whereas `resendOtp` goes by phone; a caller that needs a
 * certain channel should name it.
 */
export const requestOtp = ({username, action = 'sendOTP', type = 'email'}: Sending) =>
  post(action, {username: username.trim(), type});

export const resendOtp = ({username, action = 'resendOTP', type = 'phone'}: Sending) =>
  post(action, {username: username.trim(), type});

/**
 * `otp_id` names the sent code that is being checked, and the user name is trimmed just as it was
 * for sending.
 */
export const verifyOtp = ({username, type, otp, otp_id}: {username: string; type: Channel; otp: string; otp_id?: string}) =>
  post('verifyOTP', {username: username.trim(), otp, type, otp_id, checkout_url: '', domain: shopName});

interface CustomerFields {
  first_name?: string;
  last_name?: string;
  phone_no?: string;
  email?: string;
  username?: string;
  otp?: string;
  type?: Channel;
  otp_id?: string;
  accept_email_marketing?: unknown;
  accept_sms_marketing?: unknown;
  accept_whatsapp_marketing?: unknown;
}

/**
 * The fixed members come after the spread, so a caller cannot override them. Unlike in the other
 * requests, the user name is sent untrimmed.
 */
export const updateCustomer = (fields: CustomerFields) => post('updateEmail', {...fields, checkout_url: '', domain: shopName});

export const isSuccess = ({status}: LucentOtpResponse) => status === 200;

const BEFORE_TOKEN = 'multipass/';

/** Nothing while the shopper has no account yet. The address is a secret, so the error does not name it. */
export function multipassTokenOf({data}: LucentOtpResponse): string | undefined {
  // No address gives undefined, but an address without the marker is an error, so the two cases
  // stay distinct. From 'account/login/multipass/abc' the result is 'abc'.
  const address = data?.multipass_url;
  if (!address) return undefined;
  const start = address.indexOf(BEFORE_TOKEN);
  if (start < 0) throw new Error('Something went wrong');
  return address.slice(start + BEFORE_TOKEN.length);
}
