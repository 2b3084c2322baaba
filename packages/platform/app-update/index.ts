import {checkForUpdate, startUpdate} from 'expo-in-app-updates';

/** Whether the store holds a newer version that is not being fetched already. */
export async function needsUpdate(): Promise<boolean> {
  const {updateAvailable, updateInProgress} = await checkForUpdate();
  return updateAvailable && !updateInProgress;
}

/** The phone asks its owner, and fetches the new version while the app stays in use. False: it has not started. */
export const startFlexibleUpdate = (): Promise<boolean> => startUpdate(false);
