import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {isLooselyTrue, isSet} from '#/corvana-core/settings/readings';
import {shopSetting} from '../settings/switches';

/** The editor writes these two switches as the text "1" or as the number. */
export function isSwitchedOn(name: 'show_message_on_success_login' | 'show_modal_on_logout'): boolean {
  return String(shopSetting(name)) === '1';
}

export const showsTermsBox = (): boolean => getExtensionAsBoolean('shopify', 'show_accept_terms_in_register');

/** Nobody could tick a box that the shop hides. A shop that has set "hide" to anything else, such as "0", shows it. */
export function requiresTerms(): boolean {
  const hide = shopSetting('hide_accept_terms_in_register');
  return showsTermsBox() || (isSet(hide) && !isLooselyTrue(hide) && hide !== 'true');
}
