import type {ViewStyle} from '#/platform/views';

export interface CardShape {
  /** The picture stands beside the texts; else above them. */
  isRow: boolean;
  picture: ViewStyle;
  titleLines?: number;
  textLines: number;
  metaColumns: number;
}

const square = (side: number) => ({width: side, height: side});

/** How a card of that type is laid out. */
export function cardShape(type: string | undefined, restrictLines = true): CardShape {
  const usual = {isRow: true, titleLines: 2, textLines: 2, metaColumns: 3};
  if (type === 'type-1') return {...usual, picture: square(150), textLines: 3, metaColumns: 2};
  if (type === 'type-2') return {...usual, picture: square(105), titleLines: restrictLines ? 1 : undefined};
  if (type === 'review') return {...usual, picture: {...square(48), margin: 12, marginEnd: 0}};
  return {...usual, isRow: false, picture: {width: '100%', height: 185}};
}
