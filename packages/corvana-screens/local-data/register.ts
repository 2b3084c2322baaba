import {corvana} from '#/corvana-core/registry/corvana';
import {LocalJSON} from './local-json';
import {LocalStorage} from './local-storage';

/** The data sources that take their answers from the phone itself. */
export function registerDataSources(): void {
  corvana.dataStore.registerDataSourceClass('LocalJSON', LocalJSON);
  corvana.dataStore.registerDataSourceClass('LocalStorage', LocalStorage);
}
