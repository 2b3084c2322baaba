/** What both sign-ins with a one-time code do alike. Codes are sent and checked by a provider, which answers the filters. */
import {useReducer} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Action, OnAction} from '#/corvana-core/types';
import {answeredText} from '#/corvana-screens/actions/tell';
import {HttpError} from '#/platform/http';
import {
  type Channel,
  changesOf,
  firstState,
  type NextStep,
  type OtpEvent,
  type OtpLoginState,
  type OtpProviderResult,
} from './state';

export interface OtpLoginProps {
  handleAction: OnAction;
  redirectAction?: Action;
  ignoreLoginRedirect?: boolean;
}

export const customActionOf = ({nextStep, customAction}: NextStep) => (nextStep === 'custom_action' ? customAction : undefined);

/** The text of an error that is one, or that carries one. */
export function errorText(error: unknown): string | undefined {
  if (error instanceof HttpError) return answeredText(error);
  const text = typeof error === 'string' ? error : (error as {message?: unknown} | null | undefined)?.message;
  return (typeof text === 'string' && text) || undefined;
}

export function useCodeSteps(channel: Channel, {handleAction, redirectAction, ignoreLoginRedirect = false}: OtpLoginProps) {
  const [{address, ...state}, step] = useReducer(
    (before: OtpLoginState, event: OtpEvent) => ({...before, ...changesOf(event, before, channel)}),
    firstState,
  );

  /** Without a provider the filter hands the request back, which counts as a success without data. */
  async function ask(request: 'send' | 're-send' | 'verify', values: object): Promise<OtpProviderResult> {
    try {
      return (await applyFilters<OtpProviderResult | undefined>(`corvana-${request}-${channel}-otp`, values)) ?? {};
    } catch (error) {
      // The screens show an error's text as it is.
      throw error instanceof HttpError ? new Error(errorText(error), {cause: error}) : error;
    }
  }

  return {
    address,
    state,
    step,
    ask,
    verify: (otpCode: string) => ask('verify', {[channel]: address, otpResponse: state.otpResponse, otpCode, redirectAction}),
    signIn: (multipassToken: string) =>
      handleAction({
        action: 'LOGIN_USER_MULTIPASS',
        params: {multipassToken, method: 'otp', redirectAction, ignoreLoginRedirect},
      }),
    reset: () => step({type: 'RESET'}),
  };
}
