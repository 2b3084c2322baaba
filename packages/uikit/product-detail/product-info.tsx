/*
 * Draws a card whose body depends on the attributes: the PIN check, the category links, the date
 * box and the payment list each appear only when their own attribute is truthy. Title and access
 * button go to the card itself. The drop-down is handed the payment options as its data.
 */
import {View} from '#/platform/views';
import {BlockCard} from '../cards/block-card';
import {DropDown} from '../inputs/drop-down';
import {arrange} from '../primitives/arrange';
import {PinCheck} from './pin-check';
import {DatePicker, LinkCloud, type LinkCloudAttributes} from './small-blocks';

interface Attributes extends LinkCloudAttributes {
  blockTitle?: string;
  accessButton?: string;
  pinCheck?: unknown;
  datePicker?: unknown;
  paymentOptions?: {option: string}[];
}

/** A titled card with the parts that its attributes ask for. */
export function ProductInfo({attributes, clientId}: {attributes: Attributes; clientId?: string}) {
  // `pinCheck` and `datePicker` only switch their parts on: neither value is passed further,
  // whereas `linkCloud` and `paymentOptions` are also the content of theirs.
  const {blockTitle: title, accessButton, pinCheck, linkCloud, datePicker, paymentOptions} = attributes;
  return (
    <BlockCard clientId={clientId} attributes={{title, accessButton: accessButton || ''}}>
      {pinCheck ? <PinCheck /> : null}
      {linkCloud ? <LinkCloud attributes={{linkCloud}} /> : null}
      {datePicker ? <DatePicker /> : null}
      {paymentOptions ? (
        <View style={[arrange.row, arrange.padded]}>
          <DropDown attributes={{data: paymentOptions}} />
        </View>
      ) : null}
    </BlockCard>
  );
}
