/*
 * Answers the facts about the shop itself: its name, policies, payment settings, and the
 * countries, languages and markets it serves. Most values are constants; policies come from the
 * shop's records and addresses from the request's origin. The answers are plain objects, and a
 * field that holds a function is called by the resolver only when a query selects it. Country and
 * market answers are built from codes in `shipsTo`, with `IN` as the fallback.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {globalId} from './ids';
import {metafieldFields} from './metafields';
import {countryName, shipsTo} from './places';
import type {Answer, RootFields, StorefrontRequest} from './schema';

/**
 * The keys are country codes, not currency codes. A country added to `shipsTo` needs an entry
 * here, or its currency is undefined.
 */
const currencies: Record<string, Answer<Storefront.Currency>> = {
  IN: {isoCode: 'INR', name: 'Indian Rupee', symbol: '₹'},
  AE: {isoCode: 'AED', name: 'United Arab Emirates Dirham', symbol: 'د.إ'},
  QA: {isoCode: 'QAR', name: 'Qatari Riyal', symbol: 'ر.ق'},
};

/**
 * The first entry is the fallback for a request without a language or with one not listed, so the
 * order matters.
 */
const languages: Answer<Storefront.Language>[] = [
  {isoCode: 'EN', name: 'English', endonymName: 'English'},
  {isoCode: 'AR', name: 'Arabic', endonymName: 'العربية'},
];

/**
 * The id depends on the place in `shipsTo`: the first country gets 1101, the third 1103.
 * Reordering that list changes the ids. `answer` is handed over inside a function because the
 * constant has no value yet while its own object is being built.
 */
function marketAnswer(country: string, {shop}: StorefrontRequest) {
  const id = globalId('Market', 1101 + shipsTo.indexOf(country));
  const answer: Answer<Storefront.Market> = {
    __typename: 'Market',
    id,
    handle: country.toLowerCase(),
    ...metafieldFields({metafields: [], id, since: shop.now(), answer: () => answer}),
  };
  return answer;
}

const countryAnswer = (isoCode: string, request: StorefrontRequest): Answer<Storefront.Country> => ({
  isoCode,
  name: countryName(isoCode),
  currency: currencies[isoCode],
  unitSystem: 'METRIC_SYSTEM',
  availableLanguages: languages,
  // A function, so the market is built only for queries that ask for it.
  market: () => marketAnswer(isoCode, request),
});

/**
 * Used for both the root field and the field inside `shop`, so the two cannot differ.
 */
const paymentSettings = ({origin}: StorefrontRequest): Answer<Storefront.PaymentSettings> => ({
  acceptedCardBrands: ['VISA', 'MASTERCARD'],
  cardVaultUrl: `${origin}/sessions`,
  countryCode: 'IN',
  currencyCode: 'INR',
  enabledPresentmentCurrencies: ['INR'],
  shopifyPaymentsAccountId: null,
  supportedDigitalWallets: [],
});

export const shopQueries: RootFields<Storefront.QueryRoot> = {
  shop(_, request) {
    const {shop, origin} = request;
    // `host` includes a port that is not the scheme's default, as in `shop.test:4010`.
    const {host, protocol} = new URL(origin);
    const id = globalId('Shop', 1001);
    // Gives undefined when the shop has no policy with this handle, which the query then sees as
    // null.
    const policy = (asked: string) => {
      const found = shop.world.policies.find(({handle}) => handle === asked);
      return (
        found && {
          id: globalId('ShopPolicy', found.id),
          handle: asked,
          title: found.title,
          body: found.body,
          url: `${origin}/policies/${asked}`,
        }
      );
    };
    const answer: Answer<Storefront.Shop> = {
      __typename: 'Shop',
      id,
      name: 'Velmora',
      description: 'Everything for pets and their people',
      moneyFormat: '₹{{amount}}',
      primaryDomain: {host, sslEnabled: protocol === 'https:', url: origin},
      shipsToCountries: shipsTo,
      paymentSettings: paymentSettings(request),
      refundPolicy: policy('refund-policy'),
      privacyPolicy: policy('privacy-policy'),
      termsOfService: policy('terms-of-service'),
      shippingPolicy: policy('shipping-policy'),
      ...metafieldFields({metafields: [], id, since: shop.now(), answer: () => answer}),
    };
    return answer;
  },

  paymentSettings: (_, request) => paymentSettings(request),

  /** A country that the shop does not serve is answered as the shop's own. */
  localization: (_, request): Answer<Storefront.Localization> => ({
    availableCountries: shipsTo.map((code) => countryAnswer(code, request)),
    availableLanguages: languages,
    country: countryAnswer(shipsTo.find((code) => code === request.country) ?? 'IN', request),
    language: languages.find(({isoCode}) => isoCode === request.language) ?? languages[0],
    market: marketAnswer(shipsTo.find((code) => code === request.country) ?? 'IN', request),
  }),
};
