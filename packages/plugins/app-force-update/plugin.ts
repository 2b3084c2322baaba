import {setAppForceUpdateStatus} from '#/corvana-core/configuration/app-config';
import {appSettings} from '#/corvana-core/settings/build-config';
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {AnyRecord, PluginDefinition} from '#/corvana-core/types';
import {osName} from '#/platform/device';

interface Build {
  serverConfig?: AnyRecord | null;
  platform: string;
  current_version_code: unknown;
}

/** Settings that cannot be read never close the app. */
export function shouldForceUpdate({serverConfig, platform, current_version_code}: Build): boolean {
  if (!['android', 'ios'].includes(platform) || serverConfig?.[`force_update_${platform}`] !== true) return false;
  return wholeNumber(current_version_code) < wholeNumber(serverConfig[`${platform}_minimum_app_version_required`]);
}

/** Shows the way to the new version in place of a build that is too old. */
export const appForceUpdatePlugin: PluginDefinition = {
  id: 'app-force-update',
  name: 'App Force Upadte',
  activate({settings}) {
    const current_version_code = appSettings.getOption('app_version_code');
    setAppForceUpdateStatus(shouldForceUpdate({serverConfig: settings, platform: osName(), current_version_code}));
  },
};
