export interface GridLayout {
  id: string;
  columns: number;
  /** Each of these items takes the whole width. */
  fullWidthEvery?: number;
}

export const gridLayouts: [GridLayout, ...GridLayout[]] = [
  {id: 'list-view-1', columns: 2, fullWidthEvery: 3},
  {id: 'list-view-2', columns: 1},
  {id: 'list-view-3', columns: 2, fullWidthEvery: 5},
  {id: 'list-view-4', columns: 2},
  {id: 'list-view-5', columns: 4},
];

/** How many columns an item takes; blocks among the products can ask for all of them. */
export function spanOf({columns, fullWidthEvery}: GridLayout, index: number, blockSpan?: unknown): number {
  return blockSpan === 'full' || (fullWidthEvery && index % fullWidthEvery === 0) ? columns : 1;
}
