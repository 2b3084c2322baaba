/*
 * Checks that choosing a language stores it, and that the app restarts only when the direction of
 * writing changes. The restart is replaced by one that reads the language back from the device's
 * storage and notes it in a shared list. A case therefore passes only if the choice was written
 * before the restart began.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {CoreDispatch} from '#/corvana-core/types';
import {setRtl} from '#/platform/device';
import {deviceStore} from '#/platform/storage';
import {chooseLanguage} from './language';

/**
 * Hoisted because `vi.mock` is lifted above the imports, and its factory uses this list.
 */
const restarts = vi.hoisted(() => [] as unknown[]);
vi.mock('#/platform/app', async (original) => ({
  ...(await original<object>()),
  // A restart knows only what the device has kept.
  restartApp: async () => restarts.push(JSON.parse((await deviceStore.get('app-Storage')) ?? '{}').state?.language),
}));

/**
 * Does the one state change that `chooseLanguage` asks for and ignores others.
 */
const coreDispatch: CoreDispatch = (change) => {
  if (change.type === 'SWITCH_LANGUAGE') appStorageApi().setState({language: change.language});
};
// Puts the direction back to left-to-right, so the Arabic case does not decide whether the next
// one restarts.
afterEach(() => void setRtl(false));

// `es-AR` has `AR` as its region, not its language, and must not count as Arabic.
test.each([
  ['ar-EG', true],
  ['es-AR', false],
  ['zh-Hant', false],
])('choosing %s starts the app anew: %s', async (language, restarted) => {
  restarts.length = 0;
  await chooseLanguage({params: {language}}, {coreDispatch, handleAction: async () => {}});
  expect(appStorageApi().getState().language).toBe(language);
  // The restart reads storage before it adds to the list, so the list may fill a little later.
  await vi.waitFor(() => expect(restarts).toEqual(restarted ? [language] : []));
});
