/*
 * Maps the attributes of a text block to those of a card and draws the block's HTML inside it. The
 * flags are settled on the way, so the card receives real booleans.
 */
import type {CardAttributes} from '#/corvana-screens/core-blocks/card/block-card';
import {BlockCard} from '../cards/block-card';
import {Html} from './html';

export interface ExpandableTextAttributes
  extends Pick<CardAttributes, 'accessButton' | 'hiddenText' | 'expandedText' | 'accessButtonColor'> {
  blockTitle?: string;
  content?: string;
  /** Both are on for true and "1". A text that is neither never shows. */
  expandable?: boolean | string;
  expanded?: boolean | string;
}

/**
 * The comparison is strict: true and "1" are on, while the number 1, "true" and "0" are off.
 */
const isOn = (flag: unknown) => flag === true || flag === '1';

/**
 * The result has just the fields listed here; content is left out because Html draws it.
 */
export function textCardOf(attributes: ExpandableTextAttributes): CardAttributes {
  const {blockTitle: title, accessButton, hiddenText, expandedText, accessButtonColor, expandable, expanded} = attributes;
  return {
    title,
    accessButton,
    hiddenText,
    expandedText,
    accessButtonColor,
    expandable: isOn(expandable),
    expanded: isOn(expanded),
  };
}

/** HTML in a titled card. */
export function ExpandableTextBlock({attributes, clientId}: {attributes: ExpandableTextAttributes; clientId?: string}) {
  return (
    <BlockCard clientId={clientId} attributes={textCardOf(attributes)}>
      <Html attributes={attributes} />
    </BlockCard>
  );
}
