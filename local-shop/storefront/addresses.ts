/*
 * Turns a stored address into the answers for a customer's address and for a cart's address. Both
 * take their common members from `addressFields`, with null for what is missing. The customer's
 * kind also gets an id with a changing key, which `changedAddress` requires before it reads the
 * number back.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {Address} from '../types';
import {globalId, numberOf} from './ids';
import {addressArea, addressLines, fullName} from './places';
import type {Answer} from './schema';

type Layout = {withName?: boolean | null; withCompany?: boolean | null};

/** The members that a customer's address and a cart's address share. */
const addressFields = (address: Address) => ({
  firstName: address.firstName ?? null,
  lastName: address.lastName ?? null,
  name: fullName(address) || null,
  company: address.company ?? null,
  address1: address.address1 ?? null,
  address2: address.address2 ?? null,
  city: address.city ?? null,
  provinceCode: address.provinceCode ?? null,
  countryCode: address.countryCode ?? null,
  zip: address.zip ?? null,
  phone: address.phone ?? null,
  latitude: address.latitude ?? null,
  longitude: address.longitude ?? null,
  formattedArea: addressArea(address) || null,
  // Without arguments the name is left out and the company is shown; null counts as not given.
  formatted: ({withName, withCompany}: Layout) => addressLines(address, withName === true, withCompany !== false),
});

/**
 * Shared by the whole process and raised for each id built, so one address answered twice has two
 * different ids. Compare addresses by number, not by id string.
 */
let answers = 0;

/** The key behind it is another one each time. */
const mailingAddressId = ({id}: Address) =>
  `${globalId('MailingAddress', id)}?model_name=CustomerAddress&customer_access_token=${++answers}`;

/** Of a whole id: without its key an address cannot be changed. */
export const changedAddress = (id: string) =>
  /[?&]customer_access_token=\w/.test(id) ? numberOf('MailingAddress', id) : Number.NaN;

export const mailingAddressAnswer = (address: Address): Answer<Storefront.MailingAddress> => ({
  __typename: 'MailingAddress',
  id: mailingAddressId(address),
  ...addressFields(address),
  province: address.province ?? null,
  country: address.country ?? null,
  countryCodeV2: address.countryCode ?? null,
});

export const cartAddressAnswer = (address: Address): Answer<Storefront.CartDeliveryAddress> => ({
  __typename: 'CartDeliveryAddress',
  ...addressFields(address),
});
