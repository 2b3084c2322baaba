/*
 * Checks which directly logged events reach Firebase, and with what parameters, by reading back
 * the SDK calls recorded since the last reset.
 */
import {beforeEach, expect, test} from 'vitest';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {resetSdks, sdkCalls} from '#/platform/sdk';
import {logSubmitOTP, logUserLogin} from './account';
import {logAddToCart, logViewProduct} from './buying';
import {logEvent} from './log-event';

const logged = () => sdkCalls('firebase').map(({args}) => args);
beforeEach(resetSdks);

test('what lacks its facts, or has another target, is not logged', async () => {
  // Three reasons for silence: a product with nothing but an id, a sign-in without facts, and a
  // target that is neither 'firebase' nor 'all'.
  await Promise.all([logViewProduct({id: '1'}), logUserLogin({}), logEvent('search', 'other')]);
  expect(logged()).toEqual([]);
});

test("events carry the customer's id and a price as a number; fixed members win over the caller's", async () => {
  appStorageApi().setState({user: {id: '3001', accessToken: 'secret'}});
  await logAddToCart({
    id: '1',
    title: 'Rope',
    pageId: 'unknown',
    priceRange: {minVariantPrice: {amount: '99.50', currencyCode: 'INR'}},
  });
  await logSubmitOTP({eventCategory: 'Mine'});
  // The text '99.50' has to arrive as the number 99.5, both as value and in the item. The pageId
  // 'unknown' has no screen name, so its category is empty, and the caller's 'Mine' has to lose.
  expect(logged()).toMatchObject([
    [
      'add_to_cart',
      {value: 99.5, eventCategory: '', user_id: '3001', items: [{item_name: 'Rope', price: 99.5, currency: 'INR'}]},
    ],
    ['SubmitOTP', {eventCategory: 'Login Screen'}],
  ]);
});
