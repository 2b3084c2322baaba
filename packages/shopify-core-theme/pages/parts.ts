import type {Block, BlockAttributes} from '#/corvana-core/types';

/** Plugins find their place on a page by a block's `clientId`. */
export const block = (name: string, clientId: string, attributes: BlockAttributes = {}): Block => ({name, clientId, attributes});

export const WHITE = {backgroundColor: '#fff'};

/** What scrolls, or stands in the middle, needs the screen's height. */
export const WHOLE_SCREEN = {rootContainerStyle: {flex: 1}, contentContainerStyle: {flex: 1}};
