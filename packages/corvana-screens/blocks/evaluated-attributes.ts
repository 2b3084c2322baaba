import {useRef} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getDependenciesForBlock} from '#/corvana-core/pages/dependencies';
import {getCustomStyle} from '#/corvana-core/templates/lookups';
import {parse} from '#/corvana-core/templates/parse';
import {useStateVars} from '#/corvana-core/templates/state-vars';
import type {AnyRecord, BlockAttributes, BlockItemProps, BlockViewProps} from '#/corvana-core/types';
import {blockOfItem} from './block-type';
import {keepEqualMembers} from './kept-members';

const NONE: BlockAttributes = Object.freeze({});

/** What the view gets in these members is never taken from the definition, and a product's own texts are no templates. */
function withoutResults(attributes: BlockAttributes): BlockAttributes {
  if (!('blockItem' in attributes) && !('__corvanaCustomStyles' in attributes)) return attributes;
  const {blockItem: _item, __corvanaCustomStyles: _styles, ...templates} = attributes;
  return templates;
}

/** The block's attributes for the data it is drawn with. What a new evaluation leaves equal keeps its identity. */
export function useAttributes({block, blockData, currentAction, skipPageState}: BlockItemProps): BlockViewProps['attributes'] {
  const own = block.attributes ?? NONE;
  const template = withoutResults(blockOfItem(blockData)?.attributes ?? applyFilters('block-attributes', own, block) ?? NONE);
  const isLiteral = own.__experimentalDisableListItemParser === true;
  const dependencies = block.dependencies ?? (isLiteral ? undefined : getDependenciesForBlock(template));
  const extra = blockData ? {blockItem: blockData, currentAction} : undefined;
  const data = useStateVars(extra, dependencies, false, {skipPageState});

  const attributes: AnyRecord = isLiteral ? {...template} : parse({template, data});
  attributes.blockItem = blockData;
  attributes.__corvanaCustomStyles = getCustomStyle(attributes.__corvanaStylesClassName);
  const kept = useRef<AnyRecord>(undefined);
  kept.current = keepEqualMembers(kept.current, attributes);
  return kept.current;
}
