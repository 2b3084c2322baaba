import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {osName} from '#/platform/device';
import {openUrl} from '#/platform/links';
import {StyleSheet} from '#/platform/views';
import {AppTouchable} from '../primitives/app-touchable';
import {FullImage} from './app-image';

async function openStorePage(): Promise<void> {
  const os = osName();
  if (os === 'web') return;
  try {
    const {settings} = appPluginStoreApi().getState().plugins['app-force-update'] ?? {};
    await openUrl(settings?.[`${os}_app_link`] as string);
  } catch (error) {
    console.error('The store page of the new version could not be opened:', error);
  }
}

/** The shop no longer works with an app of this age. */
export function NewVersionAvailable() {
  return (
    <AppTouchable disableTouch onPress={openStorePage} style={styles.page}>
      <FullImage name="newversionavailable" />
    </AppTouchable>
  );
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: '#fff'}});
