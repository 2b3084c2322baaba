import {getOption} from '#/corvana-core/settings/build-config';
import type {AnyRecord} from '#/corvana-core/types';
import {settingsHolder} from '#/plugins/settings-holder';

interface OneClickSettings {
  /** Anything but "production" means the provider's sandbox. */
  environment?: string;
  /** The shop's merchant id. */
  mid?: string;
  /** Further members of the store info; a dot in a key leads into a member. */
  config?: AnyRecord;
  disable_opening_home?: unknown;
  /** Minutes, in spite of its name. */
  utm_session_timeout_in_seconds?: number | string;
}

export const {setSettings, getSettings} = settingsHolder<OneClickSettings>();

export const checkoutHost = (): string =>
  getOption(getSettings().environment === 'production' ? 'oneClickBaseUrl' : 'oneClickSandboxBaseUrl', '');
