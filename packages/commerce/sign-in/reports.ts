/** What analytics and the event bus learn of a customer. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {setCorvanaUser} from '#/corvana-core/hooks/events';
import type {AnyRecord, AppUser} from '#/corvana-core/types';
import {shopifyIdHelper} from '../shop/ids';

type Customer = AppUser | null | undefined;

/**
 * A missing customer gives a record whose email, name and phone are undefined, so callers need no
 * check of their own.
 */
const traitsOf = (customer: Customer) => ({
  email: customer?.email,
  name: customer?.displayName,
  id: shopifyIdHelper(customer?.id, true),
  phone: customer?.phone,
});

/**
 * Members of `more` come last and so replace a trait of the same name, `id` included.
 */
export function trackCustomer(event: string, customer: Customer, more: AnyRecord = {}): void {
  analytics.track(event, {...traitsOf(customer), ...more}, {customer});
}

/**
 * Without an id nothing is sent, since there is nobody to tie the traits to.
 */
export function identifyCustomer(customer: Customer, more: AnyRecord = {}): void {
  if (customer?.id) analytics.identify(customer.id, {...traitsOf(customer), ...more}, {customer});
}

/**
 * Id and email travel apart; whatever else the record holds goes under `params`.
 */
export function announceCustomer(customer: Customer): void {
  if (!customer) return;
  const {id, email, ...params} = customer;
  setCorvanaUser({id, email, params});
}
