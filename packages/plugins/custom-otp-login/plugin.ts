import {corvana} from '#/corvana-core/registry/corvana';
import type {PluginDefinition} from '#/corvana-core/types';
import {addWidgetinLoginPage, CustomOTPLogin} from './phone-page';

/** The phone page alone: its two actions are another plugin's. */
export const customOtpLoginPlugin: PluginDefinition = {
  id: 'custom-otp-login',
  name: 'Custom-otp-login',
  activate() {
    corvana.pages.registerPages({CustomOTPLogin});
    addWidgetinLoginPage();
  },
};
