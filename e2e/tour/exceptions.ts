/** What the tour does not draw, each with its reason. An entry that is not needed fails the tour too. */

export const undrawnPages: Record<string, string> = {};

export const undrawnBlocks: Record<string, string> = {};

/** Names that a page holds and no package draws. */
export const blocksWithoutView: Record<string, string> = {};
