import {onePerPage} from '#/commerce/sign-in/one-time-code/one-per-page';
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {isExactlyTrue} from '#/corvana-core/settings/readings';
import type {PluginDefinition} from '#/corvana-core/types';
import {setShop} from './client';
import {activateFilters} from './filters';
import {LoginCard} from './login-card';
import {codePages, loginPages} from './pages';
import {ResendButton} from './resend-button';
import {LUCENT_REQUEST_EMAIL_OTP, LUCENT_REQUEST_MOBILE_OTP} from './sending';
import {getSettings, setSettings} from './settings';
import {LUCENT_DEBUG_SIGNUP, LUCENT_UPDATE_USER, LUCENT_VERIFY_EMAIL_OTP, LUCENT_VERIFY_MOBILE_OTP} from './verifying';

/** Signs shoppers in with a code that an outside service sends to their phone or e-mail address. */
export const lucentPlugin: PluginDefinition = {
  id: 'lucent-simple-otp',
  name: 'Lucent-simple-otp',
  activate(entry) {
    setSettings(entry.settings);
    const settings = getSettings();
    setShop(settings.shop_name);
    corvana.pages.registerPages(codePages());
    if (isExactlyTrue(settings.use_login_ui)) corvana.pages.registerPages(loginPages());
    corvana.actions.registerActions({
      CUSTOM_REQUEST_OTP: onePerPage(LUCENT_REQUEST_MOBILE_OTP),
      CUSTOM_VERIFY_OTP: onePerPage(LUCENT_VERIFY_MOBILE_OTP),
      LUCENT_REQUEST_EMAIL_OTP: onePerPage(LUCENT_REQUEST_EMAIL_OTP),
      LUCENT_VERIFY_EMAIL_OTP: onePerPage(LUCENT_VERIFY_EMAIL_OTP),
      LUCENT_DEBUG_SIGNUP,
      LUCENT_UPDATE_USER,
    });
    registerBlockTypes([
      blockType('corvana/otp-resend-button', () => ResendButton),
      blockType('corvana/otp-login', () => LoginCard),
    ]);
    activateFilters(settings);
  },
};
