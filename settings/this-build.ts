/** For the local shop. A build with EXPO_PUBLIC_SHOP=live takes `this-build.live.ts` in the place of this file. */
import type {ServiceKeys} from '#/corvana-core/settings/keys';
import type {buildSettings} from './build';
import {localKeys} from './keys';
import {localSettings} from './local';

export const settingsOfThisBuild = (): typeof buildSettings => localSettings();

export const keysOfThisBuild = (): ServiceKeys => localKeys;
