/** The service that finds the customer to whom a verified number belongs. */
import {getProjectId} from '#/corvana-core/configuration/addresses';
import {getOption} from '#/corvana-core/settings/build-config';
import {request} from '#/platform/http';

export interface Profile {
  email?: string;
  first_name?: string;
  last_name?: string;
}

interface Answer {
  /** False: refused, for the reason in `error`. */
  status?: boolean;
  error?: string;
  /**
   * This `status` is a text naming the case that was found, which processLogin switches on; the
   * outer one is a boolean.
   */
  response?: Profile & {status?: string; multipassToken?: string; profile_list?: Profile[]};
}

/**
 * Both requests go to the same address and differ only in their body. An answer without data
 * becomes {}, so callers can destructure it, while a rejected request passes through to them.
 */
async function post(body: object): Promise<Answer> {
  const address = `${getOption('oneTimeCodeBaseUrl', '')}/v2/project/${getProjectId()}/otp-login`;
  return (await request<Answer | null>('POST', address, {body: {...body, provider: 'firebase'}})).data ?? {};
}

export const otpMultipass = (firebase_token: string) => post({firebase_token});

/**
 * Callers pass a whole form; picking three members by name keeps its phone, type and other fields
 * out of the body.
 */
export const otpMultipassLinkAccount = (firebase_token: string, {email, first_name, last_name}: Profile) =>
  post({firebase_token, email, first_name, last_name});
