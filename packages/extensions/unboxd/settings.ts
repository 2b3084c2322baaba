import {shopifyIdHelper} from '#/commerce/shop/ids';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import {settingsHolder} from '#/plugins/settings-holder';

interface UnbxdSettings {
  site_key?: string;
  api_key?: string;
  /** The visitor id of whoever has none of their own. */
  default_uid?: string;
  client_ip?: string;
  shop_url?: string;
}

export const {getSettings, setSettings} = settingsHolder<UnbxdSettings>();

export const visitorId = () => String(appStorageApi().getState().unboxdUuid || getSettings().default_uid || '');

/** The first customer who is signed in at a start names the device's visitor for good. */
export function nameVisitor(): void {
  const {unboxdUuid, setkeyValue} = appStorageApi().getState();
  const customerId = getUser()?.id;
  if (!unboxdUuid && customerId) setkeyValue('unboxdUuid', `uid-${new Date().getDate()}-${shopifyIdHelper(customerId, true)}`);
}
