/** What the store is told of the shopper when a cart is made for them. */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {appSettings} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import {language} from '#/platform/i18n';
import {LanguageCode} from '../storefront/operations/codes';
import type {DeliveryAddress} from '../types';

export function chosenCountry(): string | undefined {
  return appStorageApi().getState().country || undefined;
}

export function buyerIdentity(): Storefront.CartBuyerIdentityInput {
  const {accessToken, email} = getUser() ?? {};
  const countryCode = chosenCountry() as Storefront.CountryCode | undefined;
  return {
    ...(accessToken && {customerAccessToken: accessToken}),
    ...(email && {email}),
    ...(countryCode && {countryCode}),
  };
}

const known = new Set<string>(Object.values(LanguageCode));

/** The shopper's language as the store names it: it refuses a whole request for the sake of one unknown code. */
export function storeLanguage(): string {
  const sources = [appStorageApi().getState().language, language(), appSettings.getOption('defaultLanguage')];
  const codes = sources.map((code) => code?.replace(/-/g, '_').toUpperCase());
  return codes.find((code) => code && known.has(code)) ?? 'EN';
}

/** After a change of the profile, the customer's record holds no more of the default address than its street. */
export const isWholeAddress = (address: DeliveryAddress | null | undefined): address is DeliveryAddress =>
  Boolean(address?.address1 && address.countryCode);

/** An address as the store takes it into a cart: selected for delivery, and kept for the next order. */
export function deliveryAddressInput(address: DeliveryAddress): Storefront.CartSelectableAddressInput {
  const {address1, address2, city, company, countryCode, firstName, lastName, phone, provinceCode, zip} = address;
  const deliveryAddress = {
    address1,
    address2,
    city,
    ...(company && {company}),
    countryCode: countryCode as Storefront.CountryCode,
    firstName,
    lastName,
    phone,
    provinceCode,
    zip,
  };
  return {address: {deliveryAddress}, selected: true, oneTimeUse: false};
}
