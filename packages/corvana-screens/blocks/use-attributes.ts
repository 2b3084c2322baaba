/*
 * Turns a block's attributes into the values its view receives. A plan made from the attributes
 * says which data the templates read, useTemplateData supplies that data and follows it, and the
 * templates are evaluated with it. The result is then merged with that of the previous drawing.
 */
import {useRef} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {useNearestPageState} from '#/corvana-core/state/page-state';
import {tellUnknownName} from '#/corvana-core/templates/faults';
import {getCustomStyle} from '#/corvana-core/templates/lookups';
import {evaluateTemplates} from '#/corvana-core/templates/parse';
import type {AnyRecord, BlockAttributes, BlockItemProps, BlockViewProps} from '#/corvana-core/types';
import {planOf} from './attribute-plan';
import {blockOfItem} from './block-type';
import {useTemplateData} from './followed-state';
import {keepEqualMembers} from './kept-members';

const NONE: BlockAttributes = Object.freeze({});

/** The block's attributes for the data it is drawn with. What a new evaluation leaves equal keeps its identity. */
export function useAttributes(props: BlockItemProps): BlockViewProps['attributes'] {
  const {block, blockData} = props;
  const own = block.attributes ?? NONE;
  const itemBlock = blockOfItem(blockData);
  // When the item is itself a block, its attributes are used and the filters are not run, even if
  // it has none.
  const plan = planOf((itemBlock ? itemBlock.attributes : applyFilters('block-attributes', own, block)) ?? NONE, own);
  const data = useTemplateData(props, block.dependencies ?? plan.dependencies, plan);

  const page = useNearestPageState();
  const attributes = evaluateTemplates(plan.templates, data, {
    onFailure: (template, error) => tellUnknownName(page?.getState().pageId, (itemBlock ?? block).name, template, error),
  });
  // Set after the evaluation, so these two replace whatever the definition holds under the same
  // names.
  attributes.blockItem = blockData;
  attributes.__corvanaCustomStyles = getCustomStyle(attributes.__corvanaStylesClassName);
  const kept = useRef<AnyRecord>(undefined);
  // If price goes from 5 to 6 while style evaluates to an equal record, the new record carries the
  // earlier style object. If nothing differs, the earlier record itself is returned.
  kept.current = keepEqualMembers(kept.current, attributes);
  return kept.current;
}
