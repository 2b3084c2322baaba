/*
 * Turns the action stored with a personal banner into the one to run, from nothing but that action
 * and the user. Several cases build a new action with just the fields they name; other kinds go
 * through unchanged.
 */
import {NavigationAction} from '#/commerce/navigation/navigation-action';
import {isEmpty} from '#/corvana-core/settings/readings';
import type {Action, AppUser} from '#/corvana-core/types';

const FALLBACK_TAG = {label: '#1-cat-food', value: '#1-cat-food'};

/**
 * `user` may be null: the account page is opened for a guest too, with null as its page data.
 */
const withCustomer = (pageId: string, user: AppUser | null): Action => ({
  action: 'OPEN_INAPP_PAGE',
  pageId,
  params: {pageData: user},
});

/** What a tap on a personal banner does. */
export function bannerAction(given: Action, user: AppUser | null): Action {
  const {action, title} = given;
  switch (action) {
    case 'COPY_TO_CLIPBOARD':
      return {action, text: given.text, title};
    case 'OPEN_URL':
    case 'OPEN_DEEPLINK_URL':
      return {action: 'OPEN_URL', params: {url: given.url}};
    case 'OPEN_PRODUCT':
      return NavigationAction.openProduct({productId: given.productId as string, variantId: given.variantId as string});
    case 'LIST_ORDER':
      // A guest gets the bare action, without the stored title.
      return isEmpty(user) ? {action} : withCustomer('OrderList', user);
    case 'OPEN_BY_TAG':
      // The fallback tag steps in when there are neither tags nor a tag id; either one is enough
      // to leave the action alone.
      return isEmpty(given.tags) && !given.OPEN_BY_TAG_ID ? {...given, tags: [FALLBACK_TAG]} : given;
    case 'OPEN_COLLECTION':
      return {action, collectionId: given.collectionId, title};
    case 'OPEN_INAPP_PAGE':
      return {action, pageId: given.pageId, params: given.params};
    case 'OPEN_MY_ACCOUNT':
      return withCustomer('MyAccount', user);
    default:
      return given;
  }
}
