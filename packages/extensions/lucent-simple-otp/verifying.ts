/** From a typed code to the customer's sign-in, by way of the account form where there is no account yet. */
import {TOLD} from '#/commerce/sign-in/one-time-code/account-details';
import {openWithData} from '#/commerce/sign-in/one-time-code/pages';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {Action, ActionContext} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {type Channel, isSuccess, type LucentOtpResponse, multipassTokenOf, updateCustomer, verifyOtp} from './client';
import {type CodeForm, numberOf, pageOf, setOnPage} from './page-state';

const INCORRECT = 'Incorrect OTP please try again';
const ATTEMPTS = 3;
const ACCOUNT_TYPE = 'create-account-with-default-email';

/** The sign-in tells the shopper by itself when it fails. */
export async function processLogin(
  answer: LucentOtpResponse,
  context: ActionContext,
  type: Channel,
  redirectAction?: Action,
): Promise<{error: string} | undefined> {
  const multipassToken = multipassTokenOf(answer);
  if (multipassToken !== undefined) {
    await context.handleAction({action: 'LOGIN_USER_MULTIPASS', params: {multipassToken, redirectAction}}, context);
    return isSignedIn(getUser()) ? undefined : {error: TOLD};
  }
  const {email, phone, first_name, last_name} = answer.data ?? {};
  const locks = {email_disabled: type === 'email', phone_disabled: type === 'phone'};
  await openWithData(context, 'AccountDetails', {
    otpId: pageOf(context).otpId,
    email,
    phone,
    first_name,
    last_name,
    ...locks,
    type: ACCOUNT_TYPE,
  });
  return undefined;
}

async function verifyMailedCode(context: ActionContext): Promise<void> {
  const {form, pageData, otpId, otpRetry} = pageOf(context);
  if (!form?.otp) return tell(context.handleAction, 'Please enter OTP');
  const isInFront = pageInFront();
  const answer = await verifyOtp({username: pageData.email ?? '', otp: form.otp, type: 'email', otp_id: otpId});
  if (isSuccess(answer)) return void (await processLogin(answer, context, 'email'));

  const isLastAttempt = otpRetry + 1 >= ATTEMPTS;
  setOnPage(context, 'otpRetry', isLastAttempt ? 0 : otpRetry + 1);
  if (isLastAttempt && isInFront()) await context.handleAction({action: 'GO_BACK'}, context);
  context.coreDispatch?.({type: 'SET_VALUE', name: 'otp', value: '', parent: '_formData'});
  await tell(context.handleAction, INCORRECT);
}

export const LUCENT_VERIFY_EMAIL_OTP = (_: Action, context: ActionContext): Promise<void> =>
  verifyMailedCode(context).finally(() => setOnPage(context, 'loadingButton', false));

export async function LUCENT_VERIFY_MOBILE_OTP({params}: Action, context: ActionContext): Promise<void> {
  const {form, pageData, otpId} = pageOf(context);
  if (!form?.phoneotp) return tell(context.handleAction, 'Please enter OTP');
  const username = (params?.formatedPhone as string) || pageData.phone || '';
  const answer = await verifyOtp({username, otp: form.phoneotp, type: 'phone', otp_id: otpId});
  await (isSuccess(answer) ? processLogin(answer, context, 'phone') : tell(context.handleAction, INCORRECT));
}

interface UpdateParams {
  formData?: CodeForm;
  redirectAction?: Action;
  /** The sender shows a refusal itself. */
  headless?: boolean;
}

export async function LUCENT_UPDATE_USER(
  {params = {}}: {params?: UpdateParams},
  context: ActionContext,
): Promise<{error: string} | undefined> {
  async function refuse(error: string) {
    if (!params.headless) await tell(context.handleAction, error);
    return {error};
  }

  const {form: ofPage, pageData} = pageOf(context);
  const form = ofPage ?? params.formData ?? {};
  const {first_name, last_name, email} = form;
  const phone_no = numberOf(form.phone);
  if (!first_name || !last_name || !phone_no || !email) return refuse('All fields are mandatory');

  const answer = await updateCustomer({
    ...{first_name, last_name, phone_no, email},
    otp_id: pageData.otpId ?? form.otp_id,
    accept_email_marketing: form.market_email || false,
    accept_sms_marketing: form.market_phone || false,
    accept_whatsapp_marketing: form.market_whatsapp || false,
  });
  if (!isSuccess(answer)) return refuse(answer.message || answer.error || SOMETHING_WENT_WRONG);
  return processLogin(answer, context, 'email', params.redirectAction);
}

export const LUCENT_DEBUG_SIGNUP = (_: Action, context: ActionContext) =>
  openWithData(context, 'LucentCustomSignUp', {
    email: 'sample@velmora.example',
    email_disabled: true,
    first_name: 'Sample',
    last_name: 'Shopper',
    otp_id: 'sample',
    type: ACCOUNT_TYPE,
  });
