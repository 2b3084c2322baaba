import type {NamedBlockType} from '#/corvana-core/types';

/** Each folder lists its own blocks. Of two with one name the later is drawn. */
export const themeBlocks: NamedBlockType[] = [];
