import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Slots} from '#/corvana-core/slots/slots';

/** Draws what plugins have put into a named place, such as "pdp-below-price", with the properties of the block around it. */
export function SlotBlock<Props extends {slotId: string}>({slotId, ...props}: Props) {
  const items = applyFilters<Slots>('slot-block', {})[slotId] ?? [];
  return items.map((Item, position) => <Item key={position} {...props} />);
}
