/*
 * Draws the shared tile on the theme's white with its caption in small text; both are set after
 * the spread, so they win over props.
 */
import {type GridItemProps, GridTile} from '#/corvana-screens/core-blocks/grid/grid-item';
import {CorvanaText} from '../primitives/corvana-text';
import {useCvThemeState} from '../theme/theme-provider';

/** One picture of a grid, with a caption. */
export function GridItem(props: GridItemProps) {
  const {color} = useCvThemeState();
  return (
    <GridTile {...props} ground={color.white} drawCaption={(caption) => <CorvanaText category="bodySubText" {...caption} />} />
  );
}
