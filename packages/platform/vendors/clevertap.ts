import * as CleverTap from 'clevertap-react-native';
import {cloneDeep} from 'es-toolkit/object/cloneDeep';
import {connectCleverTap} from '#/platform/marketing';

/** The SDK rewrites dates in the records that it is given, and other providers get the same records: it gets copies. */
export function connect(): void {
  const {recordEvent, recordChargedEvent, onUserLogin, profileSet, getCleverTapID} = CleverTap;
  connectCleverTap({
    recordEvent: (name, properties = {}) => recordEvent(name, cloneDeep(properties)),
    recordCharge: (details, items) => recordChargedEvent(cloneDeep(details), cloneDeep(items)),
    login: (profile) => onUserLogin(cloneDeep(profile)),
    updateProfile: (profile) => profileSet(cloneDeep(profile)),
    attributionId: () => new Promise((resolve) => getCleverTapID((_failure, id) => resolve(id || null))),
  });
}
