import {appSettings} from '#/corvana-core/settings/build-config';
import {appStorageApi} from './app-storage';

/** The language that the shopper chose, else the one that the app was built with. */
export function currentLanguage(): string {
  return appStorageApi().getState().language || appSettings.getOption('defaultLanguage', 'en');
}
