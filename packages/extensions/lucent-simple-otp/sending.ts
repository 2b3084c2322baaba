/** Asking for a code from a page's form, or again from the page that waits for it. */
import {openWithData} from '#/commerce/sign-in/one-time-code/pages';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Action, ActionContext} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {isSuccess, type LucentOtpResponse, requestOtp} from './client';
import {numberOf, pageOf, setOnPage} from './page-state';

const CODE_PAGE = 'LucentEmailOtpVerify';
const UNKNOWN_NUMBER = 'No customer found.';

const RUN = String.raw`[^\s@<>()[\]\\.,;:"]+`;
const EMAIL = new RegExp(String.raw`^(${RUN}(\.${RUN})*|".+")@(\[\d{1,3}(\.\d{1,3}){3}\]|([A-Za-z\d-]+\.)+[A-Za-z]{2,})$`);

export const verifyEmail = (text: string): boolean => EMAIL.test(text);

async function send(sending: Parameters<typeof requestOtp>[0], {fromResend}: Action, context: ActionContext) {
  if (fromResend) setOnPage(context, 'resendOTPLoading', true);
  try {
    return await requestOtp(sending);
  } finally {
    if (fromResend) setOnPage(context, 'resendOTPLoading', false);
  }
}

/** Keeps the new code's id, or tells the shopper that there is none. */
async function isSent(answer: LucentOtpResponse, {fromResend}: Action, context: ActionContext): Promise<boolean> {
  if (!isSuccess(answer)) {
    await tell(context.handleAction, 'Something went wrong, Please try again');
    return false;
  }
  setOnPage(context, 'otpId', answer.data?.otpId);
  if (fromResend) await tell(context.handleAction, 'OTP Sent Successfully');
  return true;
}

export async function LUCENT_REQUEST_EMAIL_OTP(action: Action, context: ActionContext): Promise<void> {
  const {form, pageData} = pageOf(context);
  const typed = form?.email;
  const email = typed || pageData.email;
  if (!email) return tell(context.handleAction, 'Please enter your email to continue');
  if (!verifyEmail(email)) return tell(context.handleAction, 'Please enter a valid email');

  const isInFront = pageInFront();
  const answer = await send({username: email, type: 'email', action: typed ? 'sendOTP' : 'resendOTP'}, action, context);
  if (!(await isSent(answer, action, context)) || !typed || !isInFront()) return;
  await openWithData(context, applyFilters('lucent-email-otp-verify', CODE_PAGE), {otpId: answer.data?.otpId, email});
}

export async function LUCENT_REQUEST_MOBILE_OTP(action: Action, context: ActionContext): Promise<void> {
  const {form, pageData} = pageOf(context);
  const phone = pageData.phone || numberOf(form?.phone);
  if (!phone) return tell(context.handleAction, 'Please enter your phone number to continue');

  const isInFront = pageInFront();
  const answer = await send({username: (action.params?.formatedPhone as string) || phone, type: 'phone'}, action, context);
  if (answer.error === UNKNOWN_NUMBER) {
    if (isInFront()) await context.handleAction({action: 'OPEN_REGISTER'}, context);
    throw new Error(UNKNOWN_NUMBER);
  }
  if (!(await isSent(answer, action, context)) || action.fromResend || !isInFront()) return;
  await openWithData(context, applyFilters('lucent-phone-otp-verify', CODE_PAGE), {otpId: answer.data?.otpId, phone});
}
