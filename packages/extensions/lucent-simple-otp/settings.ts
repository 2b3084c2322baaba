import {settingsHolder} from '#/plugins/settings-holder';

export interface LucentSettings {
  shop_name?: string;
  /** Exactly true: the plugin brings the pages "LoginOptions" and "AccountDetails" too. */
  use_login_ui?: unknown;
  total_otp_digit_count?: number | string;
  /** Without the calling code. */
  phone_number_digit_count?: number | string;
}

export const {setSettings, getSettings} = settingsHolder<LucentSettings>();
