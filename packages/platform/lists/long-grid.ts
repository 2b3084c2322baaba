/**
 * For grids of tall tiles that load page after page. A list by itself first draws ten rows, of which three are seen, and keeps ten
 * screens of them above and below: more pictures than a phone with little memory can hold.
 */
export const LONG_GRID = {initialNumToRender: 4, windowSize: 11};
