/*
 * Starts the app: connects the SDKs, boots, registers the root component, and last calls for the
 * later files.
 */
import 'expo';
import {registerRootComponent} from 'expo';
import {boot} from '#/corvana-screens/app/boot';
import {fetchLaterFiles} from '#/corvana-screens/app/later-files';
import {CustomCorvanaApp} from '#/corvana-screens/app/root';
import {connectSdks} from '#/platform/sdk/connect';

connectSdks();
boot();
registerRootComponent(CustomCorvanaApp);
fetchLaterFiles();
