/** What the theme's pages have in common. */
import {block, FULL_SCREEN, ON_WHITE} from '#/commerce/pages/parts';
import type {AnyRecord, BlockAttributes, InAppPageDefinition} from '#/corvana-core/types';

/** A block of the theme's own namespace. */
export const own = (name: string, attributes?: BlockAttributes) => block(`theme-velmora/${name}`, attributes);

/** A page that one block of the theme fills. */
export const pageOf = (name: string, attributes?: AnyRecord, title?: string): InAppPageDefinition => ({
  ...(title && {title}),
  ...(attributes && {attributes}),
  blocks: [own(name)],
});

/** The block draws its own header. */
export const WHOLE_SCREEN = {headerShown: false, insideSafeAreaView: true, enableSafeAreaTopInset: true, ...FULL_SCREEN};
export const WHOLE_WHITE_SCREEN = {...WHOLE_SCREEN, ...ON_WHITE};
