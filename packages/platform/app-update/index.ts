import {checkForUpdate, startUpdate} from 'expo-in-app-updates';
import {Platform} from 'react-native';
import {isTopLayer, rootLayer} from '#/platform/overlays/layers';
import {deviceStore} from '#/platform/storage';

const OFFERED = 'app-update.offered';

let newest: string | undefined;

/**
 * Whether the store holds a newer version that is not being fetched already. An iPhone's is offered once: the store's page comes
 * up over the app without a question.
 */
export async function needsUpdate(): Promise<boolean> {
  const {updateAvailable, updateInProgress, storeVersion} = await checkForUpdate();
  newest = storeVersion;
  if (!updateAvailable || updateInProgress) return false;
  return Platform.OS !== 'ios' || (await deviceStore.get(OFFERED)) !== newest;
}

/** Android asks its owner, and fetches the new version while the app stays in use. False: it has not started. */
export async function startFlexibleUpdate(): Promise<boolean> {
  // Beside an overlay an iPhone would not show the store's page, and say that it has. The next start tries again.
  if (Platform.OS === 'ios' && !isTopLayer(rootLayer)) return false;
  const hasStarted = await startUpdate(false);
  if (hasStarted && newest) await deviceStore.set(OFFERED, newest);
  return hasStarted;
}
