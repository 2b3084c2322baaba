/** What the plugin's actions read and write on the page that has sent them. */

import type {ActionContext} from '#/corvana-core/types';
import type {PhoneValue} from '#/corvana-ui/fields/phone-field';

export interface CodeForm {
  email?: string;
  phone?: PhoneValue | string;
  otp?: string;
  phoneotp?: string;
  first_name?: string;
  last_name?: string;
  otp_id?: string;
  market_email?: unknown;
  market_phone?: unknown;
  market_whatsapp?: unknown;
}

interface CodePageState {
  _formData?: CodeForm;
  blockData?: {otpId?: string; email?: string; phone?: string};
  otpId?: string;
  otpRetry?: number;
}

export function pageOf({pageState}: ActionContext) {
  const {_formData: form, blockData, otpId, otpRetry = 0} = (pageState ?? {}) as CodePageState;
  // A resend has made the id void that the page was opened with.
  return {form, pageData: blockData ?? {}, otpId: otpId ?? blockData?.otpId, otpRetry};
}

export const setOnPage = ({coreDispatch}: ActionContext, name: string, value: unknown) =>
  coreDispatch?.({type: 'SET_VALUE', name, value});

export const numberOf = (phone: CodeForm['phone']): string | undefined => (typeof phone === 'object' ? phone?.formated : phone);
