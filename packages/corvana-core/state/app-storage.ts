import type {AppStorageState} from '#/corvana-core/types';
import {createStore, type Store} from '#/platform/state';
import {withMember} from './members';
import {storedShapes} from './stored-shapes';

type AppStorage = AppStorageState & {
  /** Changes a copy of the record in place. */
  setState(change: (state: AppStorageState) => void): void;
  setkeyValue(key: string, value: unknown): void;
  setSettings(key: string, value: unknown): void;
};

/** What the app keeps on the device between two runs. On phones the customer's token lies apart, in the secure store. */
const appStorage: Store<AppStorage> = createStore<AppStorage>(
  {
    user: {},
    checkout: {},
    language: null,
    country: null,
    setState: (change) => appStorage.edit(change),
    setkeyValue: (key, value) => appStorage.setState({[key]: value}),
    setSettings: (key, value) => appStorage.setState(({settings}) => ({settings: withMember(settings, key, value)})),
  },
  {key: 'app-Storage', secret: ['user.accessToken'], shapes: storedShapes},
);

/** The store itself, for code outside views; its `loaded` settles when the device's record is in place. */
export function appStorageApi(): Store<AppStorage> {
  return appStorage;
}

export function useAppStorage<Selected>(
  select: (state: AppStorage) => Selected,
  equal?: (a: Selected, b: Selected) => boolean,
): Selected {
  return appStorage(select, equal);
}
