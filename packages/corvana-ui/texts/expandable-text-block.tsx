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

const isOn = (flag: unknown) => flag === true || flag === '1';

/** HTML in a titled card. */
export function ExpandableTextBlock({attributes, clientId}: {attributes: ExpandableTextAttributes; clientId?: string}) {
  const {blockTitle, accessButton, hiddenText, expandedText, accessButtonColor, expandable, expanded} = attributes;
  const card = {
    title: blockTitle,
    accessButton,
    hiddenText,
    expandedText,
    accessButtonColor,
    expandable: isOn(expandable),
    expanded: isOn(expanded),
  };
  return (
    <BlockCard clientId={clientId} attributes={card}>
      <Html attributes={attributes} />
    </BlockCard>
  );
}
