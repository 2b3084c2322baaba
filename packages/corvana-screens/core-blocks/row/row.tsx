/*
 * Lays out inner blocks in a flex container whose style comes from the attributes and the current
 * ground colour. No view is styled here: the style travels to InnerBlocks as the attributes of a
 * small page.
 */
import {useContext, useMemo} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import type {ViewStyle} from '#/platform/views';
import {HasOwnGround, isGround, useBlockColors} from '../../styles/block-colors';
import {recordOf} from '../attributes';
import {type BoxAttributes, boxStyle} from '../box-style';
import {InnerBlocks} from '../inner-blocks';

type Attributes = BoxAttributes & {
  direction?: ViewStyle['flexDirection'];
  justify?: ViewStyle['justifyContent'];
  alignment?: ViewStyle['alignItems'];
};

/** Blocks side by side, or one below the other, on a ground of their own. */
export function Row({attributes, innerBlocks, blockData, onAction}: BlockViewProps<Attributes>) {
  const {ground} = useBlockColors();
  // Once true, this stays true further down: a row without a bgColor inside a coloured one still
  // passes on true.
  const isOnGround = useContext(HasOwnGround);
  const page = useMemo(() => {
    // Later entries win, so advancedStyle has the last word: its flexDirection "column" beats a
    // direction of "row".
    const contentContainerStyle: ViewStyle = {
      ...boxStyle(attributes, ground),
      flexDirection: attributes.direction || 'row',
      justifyContent: attributes.justify || 'center',
      alignItems: attributes.alignment || 'center',
      ...recordOf<ViewStyle>(attributes.advancedStyle),
    };
    return {renderType: 'normal', contentContainerStyle};
  }, [attributes, ground]);
  return (
    <HasOwnGround value={isOnGround || isGround(attributes.bgColor)}>
      <InnerBlocks blocks={innerBlocks} attributes={page} onAction={onAction} customBlockData={blockData} />
    </HasOwnGround>
  );
}
