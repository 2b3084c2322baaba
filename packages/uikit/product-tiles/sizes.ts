/*
 * Works out the widths and picture boxes of the tiles from their attributes and the picture's
 * ratio.
 */
import {dimensions, isWideScreen} from '#/corvana-screens/styles/tokens';
import type {ViewStyle} from '#/platform/views';
import type {ProductTileAttributes} from './attributes';

/**
 * Three columns give a third of the width each; a missing, zero or unreadable number counts as
 * two, so 50%.
 */
export const gridCell = (numColumns: number | undefined): ViewStyle => ({
  width: `${100 / (Number(numColumns) || 2)}%`,
  padding: 4,
});

/** A ratio is the picture's height by its width. */
export const smallPicture = (ratio: number | undefined): ViewStyle => ({width: 100, height: ratio ? 80 * ratio : 100});

/** Of the tiles that are as wide as their picture. */
export function pictureTile({gridViewListing, numColumns}: ProductTileAttributes, perScreen?: number): ViewStyle {
  // In a grid the column decides the width and `perScreen` is not looked at.
  if (gridViewListing) return gridCell(numColumns);
  return {width: isWideScreen() ? 300 : perScreen ? dimensions.fullWidth / perScreen : 196, marginStart: 12};
}

export function roundedPicture({size}: ProductTileAttributes, ratio: number | undefined): ViewStyle {
  // `aspectRatio` is width by height, hence the inverse: a ratio of 1.25 becomes 0.8, and no ratio
  // gives a square.
  const box: ViewStyle = size === 'sm' ? smallPicture(ratio) : {width: '100%', aspectRatio: ratio ? 1 / ratio : 1};
  return {...box, borderRadius: 8, overflow: 'hidden'};
}
