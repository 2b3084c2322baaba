import {shopResponse} from '../data-source/ask';
import type {StorefrontResponse} from '../types';
import type {CustomerChange} from './signed-in-customer';
import {type UserError, userErrorsOf} from './user-errors';

interface CustomerAnswer extends CustomerChange {
  /** What the store refused; the request's own errors when the change did not run. */
  errors: UserError[];
  response?: StorefrontResponse;
}

/** Sends one change of a customer or a sign-in. `field` names it in the answer, where that is not the method's name. */
export async function changeCustomer(methodName: string, params: object, field = methodName): Promise<CustomerAnswer> {
  const response = await shopResponse<Record<string, unknown>>(methodName, params);
  const payload = response?.data.data?.[field] as CustomerChange | null | undefined;
  return {...payload, errors: userErrorsOf(response, field), response};
}
