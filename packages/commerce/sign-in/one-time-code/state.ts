/** The steps of a sign-in with a one-time code, alike for a phone number and an e-mail address. */
import type {Action} from '#/corvana-core/types';

type Status = 'idle' | 'loading' | 'success' | 'error';

/** What a provider wants done next. */
export interface NextStep {
  multipassToken?: string;
  nextStep?: string;
  customAction?: Action;
}

/**
 * A provider can refuse by answering with `error` as well as by throwing. The hooks test `error`
 * first, so a token or a next step beside it is ignored.
 */
export interface OtpProviderResult extends NextStep {
  data?: unknown;
  error?: unknown;
}

export interface OtpLoginState {
  /** "send", "verify", "done", or a step that the provider names. */
  currentStep: string;
  /** Where the code went. */
  address: string | null | undefined;
  sendStatus: Status;
  verifyStatus: Status;
  resendStatus: Status;
  sendErrorMessage: unknown;
  verifyErrorMessage: unknown;
  resendErrorMessage: unknown;
  /** What the provider answered to the latest sending; it gets that back with the code. */
  otpResponse: unknown;
  otpCode: string | null;
  verifyResponse: OtpProviderResult | null;
  canResend: boolean;
  /**
   * Failed checks in a row. A resend leaves the count alone, so a new code brings no new attempts;
   * a successful check or a reset sets it to 0.
   */
  failedAttemptCount: number;
  resendCount: number;
}

export type OtpEvent =
  | {type: 'RESET' | 'RESEND_CODE'}
  | {type: 'SEND_CODE'; address: string}
  | {type: 'VERIFY_CODE'; code: string}
  | {type: 'SEND_CODE_SUCCESS' | 'RESEND_CODE_SUCCESS'; data: unknown}
  | {type: 'VERIFY_CODE_SUCCESS'; answer: OtpProviderResult}
  | {type: 'SEND_CODE_ERROR' | 'VERIFY_CODE_ERROR' | 'RESEND_CODE_ERROR'; error: unknown};

export type Channel = 'phone' | 'email';

export const firstState: OtpLoginState = {
  ...{currentStep: 'send', address: null, sendStatus: 'idle', verifyStatus: 'idle', resendStatus: 'idle'},
  ...{sendErrorMessage: null, verifyErrorMessage: null, resendErrorMessage: null},
  ...{otpResponse: null, otpCode: null, verifyResponse: null, canResend: false, failedAttemptCount: 0, resendCount: 0},
};

/** The members that an event changes. */
export function changesOf(event: OtpEvent, state: OtpLoginState, channel: Channel): Partial<OtpLoginState> {
  // For a phone this is `false`, and spreading `false` adds no members. So a reset and a first
  // sending empty `otpCode` for e-mail only, while the phone keeps what it had.
  const freshCode = channel === 'email' && {otpCode: ''};
  switch (event.type) {
    case 'RESET': {
      const noErrors = {sendErrorMessage: null, verifyErrorMessage: null};
      return {currentStep: 'send', address: undefined, ...noErrors, resendCount: 0, failedAttemptCount: 0, ...freshCode};
    }
    case 'SEND_CODE':
      // The step moves to "verify" before the provider has answered, and a failed sending does not
      // move it back. A screen has to read `sendStatus` to know whether a code is on its way.
      return {currentStep: 'verify', sendStatus: 'loading', address: event.address, sendErrorMessage: null};
    case 'SEND_CODE_SUCCESS':
      return {sendStatus: 'success', otpResponse: event.data, canResend: true, ...freshCode};
    case 'SEND_CODE_ERROR':
      return {sendStatus: 'error', sendErrorMessage: event.error};
    case 'VERIFY_CODE':
      return {verifyStatus: 'loading', verifyErrorMessage: null, otpCode: event.code};
    case 'VERIFY_CODE_SUCCESS':
      // An empty `nextStep` counts as none and gives "done"; a name such as "custom_action"
      // becomes the current step as it stands.
      return {
        currentStep: event.answer.nextStep || 'done',
        verifyStatus: 'success',
        verifyResponse: event.answer,
        failedAttemptCount: 0,
      };
    case 'VERIFY_CODE_ERROR':
      // `state` is the one before this event, so a third failure in a row turns 2 into 3.
      return {
        verifyStatus: 'error',
        verifyErrorMessage: event.error,
        failedAttemptCount: state.failedAttemptCount + 1,
        otpCode: '',
      };
    case 'RESEND_CODE':
      return {resendStatus: 'loading', resendErrorMessage: null};
    case 'RESEND_CODE_SUCCESS':
      // The new answer replaces the old one, because the next check sends `otpResponse` along with
      // the code and the two must belong together. The typed code is emptied for both channels
      // here.
      return {resendStatus: 'success', resendCount: state.resendCount + 1, otpCode: '', otpResponse: event.data};
    case 'RESEND_CODE_ERROR':
      return {resendStatus: 'error', resendErrorMessage: event.error};
  }
}
