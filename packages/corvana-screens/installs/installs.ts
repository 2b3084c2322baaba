/** Tells analytics and the event service about this install: new, updated, reachable by push, used by a customer. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {appConfig} from '#/corvana-core/configuration/app-config';
import {CoreEvents, onEvent} from '#/corvana-core/hooks/events';
import {getOption} from '#/corvana-core/settings/build-config';
import type {RemoteAppConfig} from '#/corvana-core/types';
import {firebase} from '#/platform/firebase';
import {store} from '#/platform/storage';
import {reportPushTokens} from './push-tokens';

const INSTALL_ID = '_corvana_install_id';
const APP_VERSION = '_corvana_app_version';

/** Nothing until the first start has made one. */
export function getCorvanaInstallId(): Promise<string | undefined> {
  return store.get<string>(INSTALL_ID);
}

/**
 * Tells a first start from an update by two saved values. With neither a version nor an install
 * id, the app is new; otherwise a version that differs from the saved one counts as an update, so
 * '1.0' saved and '1.1' running sends `app_updated` with `old_version` '1.0'. It must run before
 * `installIdOf`, which saves an id and would make a first start look like an update.
 */
async function reportVersion(appInstanceId: string | null): Promise<void> {
  const [known, installId] = await Promise.all([store.get<string | false>(APP_VERSION), getCorvanaInstallId()]);
  const version = getOption<string | false>('app_version', false);
  if (!known && !installId) {
    // Awaited, so that a failed save throws before the event goes out. `reportStart` then makes no
    // id either, and the next start still counts as the first.
    await store.save(APP_VERSION, version);
    analytics.track('app_installed', {app_instance_id: appInstanceId, version});
  } else if (known !== version) {
    store.save(APP_VERSION, version).catch((error) => console.error('### corvana error =>', error));
    analytics.track('app_updated', {app_instance_id: appInstanceId, version, old_version: known});
  }
}

/** The id stays the same for as long as the app is installed. */
async function installIdOf(appInstanceId: string | null, projectId: string | undefined): Promise<string> {
  const known = await getCorvanaInstallId();
  if (known) return known;
  // Sent before the id is made and saved: if either step fails, the next start sends it again.
  analytics.trackSystemEvents('app-install', {app_instance_id: appInstanceId, projectId});
  const made = await firebase.installationId();
  await store.save(INSTALL_ID, made);
  return made;
}

async function reportStart(config: RemoteAppConfig): Promise<void> {
  try {
    const appInstanceId = await firebase.appInstanceId();
    const {projectId} = config;
    let installId = '';
    // A failure here costs only the version and the id; the push tokens are still reported.
    try {
      await reportVersion(appInstanceId);
      installId = await installIdOf(appInstanceId, projectId);
    } catch (error) {
      console.error('### corvana error =>', error);
    }
    reportPushTokens(projectId, installId);
  } catch (error) {
    console.error('### reaching error', error);
  }
}

async function reportCustomer({id, email}: {id?: unknown; email?: unknown}): Promise<void> {
  const {projectId} = appConfig.get();
  try {
    // Only reads the id, so `uuid` is undefined until a start has saved one.
    const uuid = await getCorvanaInstallId();
    analytics.trackSystemEvents('update-user', {uuid, user_id: id, user_email: email, projectId});
  } catch (error) {
    console.warn('The customer of this install could not be reported:', error);
  }
}

export function registerInstallTracking(): void {
  onEvent(CoreEvents.APP_LOAD, reportStart);
  onEvent(CoreEvents.SET_CORVANA_USER, reportCustomer);
}
