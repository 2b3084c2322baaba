import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {AnyRecord} from '#/corvana-core/types';

export const CALVETTO = 'calvetto-503817';

/** The staging plugin reads these too. */
export const calvettoSettings = (): AnyRecord => appPluginStoreApi().getState().plugins[CALVETTO]?.settings ?? {};

/** What a script in a browser accepts. */
export const JSON_FIRST = 'application/json, text/plain, */*';
