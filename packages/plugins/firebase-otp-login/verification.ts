/** A number is verified by a typed code, or by a phone that reads the message itself. A typed code sets off both. */
import type {ActionContext} from '#/corvana-core/types';
import {identity, type PhoneConfirmation} from '#/platform/identity';
import {processLogin, type Verified} from './account';

type Entry = {params: {formatedPhone: string; otp?: string}};

/** Of the code that was sent last. */
let outcome: Promise<unknown> | undefined;

export function forgetVerification(): void {
  outcome = undefined;
}

/** The second of the two ways shares the first one's outcome. After a failure the shopper may try again. */
function concludeOnce(verified: Verified, context: ActionContext): Promise<unknown> {
  outcome ??= processLogin(verified, context).catch((error) => {
    forgetVerification();
    throw error;
  });
  return outcome;
}

export async function CUSTOM_REQUEST_OTP({params}: Entry, {coreDispatch}: ActionContext): Promise<void> {
  forgetVerification();
  try {
    coreDispatch?.({type: 'SET_OBJECT', name: 'confirmOTP', value: await identity.signInWithPhone(params.formatedPhone)});
  } catch (error) {
    console.warn('No code was sent:', (error as Error).message);
    throw new Error('Unable to send otp');
  }
}

export async function CUSTOM_VERIFY_OTP({params}: Entry, context: ActionContext): Promise<unknown> {
  let firebase_token: string;
  try {
    const confirmation = context.pageState?.confirmOTP as PhoneConfirmation | undefined;
    if (!confirmation) throw new Error('No code was sent');
    await confirmation.confirm(params.otp ?? '');
    firebase_token = await identity.idToken();
  } catch {
    throw new Error('Please enter correct OTP');
  }
  return concludeOnce({firebase_token, phone: params.formatedPhone}, context);
}

export const AUTO_CUSTOM_VERIFY_OTP = ({params: {firebase_token, phone}}: {params: Verified}, context: ActionContext) =>
  concludeOnce({firebase_token, phone}, context);
