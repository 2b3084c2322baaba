/** Events that go straight to Firebase, past the analytics services of the configuration. Nobody waits for them. */
import {getUser} from '#/corvana-core/state/user';
import type {AnyRecord} from '#/corvana-core/types';
import {firebase} from '#/platform/firebase';

/**
 * The user is read at each call. As user_id is spread last, it replaces one that the caller
 * passes; for a guest the caller's params go out unchanged.
 */
export async function logEvent(name: string, target = 'firebase', params: AnyRecord = {}): Promise<void> {
  if (target !== 'firebase' && target !== 'all') return;
  const id = getUser()?.id;
  await firebase.logEvent(name, {...params, ...(id && {user_id: id})});
}

export const send = (name: string, params?: AnyRecord) => logEvent(name, 'firebase', params);

/**
 * The named category and action come after `more`, so they win over members of the same name in
 * it. A missing category is sent as '', a missing action stays undefined.
 */
export const sendClick = (name: string, eventCategory: string | undefined, eventAction: string | undefined, more?: AnyRecord) =>
  send(name, {...more, eventCategory: eventCategory ?? '', eventAction});

export const [HOME, PRODUCT, CART, CATEGORY] = ['Home Screen', 'Product Screen', 'Cart Screen', 'Category Screen'];

const screenNames = new Map([
  ['home', HOME],
  ['productDetail', PRODUCT],
  ['cartPageV2', CART],
  ['productsByCollection', CATEGORY],
  ['OTPLogin', 'OTP Login Screen'],
]);

/**
 * An id outside the map gives undefined, which sendClick turns into ''.
 */
export const getScreenName = (pageId = ''): string | undefined => screenNames.get(pageId);

/** Screens are reported by the analytics plugin. */
export async function logScreenName(_page?: unknown): Promise<void> {}
