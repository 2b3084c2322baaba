import {type ComponentType, type ReactElement, useRef} from 'react';
import {jsx} from 'react/jsx-runtime';
import type {AnyRecord, Block, BlockViewProps} from '#/corvana-core/types';
import {sameMembers} from '#/platform/state';

type View = ComponentType<BlockViewProps>;

interface Drawn {
  View?: View;
  props?: BlockViewProps;
  element: ReactElement | null;
  /** Whether the view, or whatever it handed its properties to, has ever looked at its item. */
  hasLooked: boolean;
  item: unknown;
}

/** The same properties, which notice when the item in them is read. Handlers that look late find the present one. */
function noticing(drawn: Drawn, props: BlockViewProps): BlockViewProps {
  const look = {
    enumerable: true,
    get() {
      drawn.hasLooked = true;
      return drawn.item;
    },
  };
  const attributes = Object.defineProperty({...props.attributes}, 'blockItem', look);
  return Object.defineProperty({...props, attributes}, 'blockData', look);
}

/** Classes compare their properties with the last ones after each drawing, and may look at their item only then. */
const isClass = (View: View) => Boolean((View.prototype as {isReactComponent?: object} | undefined)?.isReactComponent);

const withoutItem = ({attributes, blockData, ...props}: BlockViewProps): AnyRecord => props;

function isUnchanged({View: last, props: before, hasLooked}: Drawn, View: View, props: BlockViewProps): boolean {
  if (!before || last !== View) return false;
  if (hasLooked) return sameMembers(before, props);
  const attributes = (of: BlockViewProps) => ({...of.attributes, blockItem: null});
  return sameMembers(withoutItem(before), withoutItem(props)) && sameMembers(attributes(before), attributes(props));
}

/**
 * Draws a view only for what it shows. A new evaluation that leaves all as it was draws nothing: the tiles of a row stay at
 * rest while the page's cart changes. Nor does a new item, usually the page's data, draw a view that has never looked at it: most
 * show nothing of it, or follow a part of it in the page's state.
 * Whoever names dependencies wants to be drawn with them, whatever the templates make of them.
 */
export function useAtRest(block: Block, View: View | undefined, props: BlockViewProps): ReactElement | null {
  const {current: drawn} = useRef<Drawn>({element: null, hasLooked: false, item: undefined});
  if (!View) return null;
  drawn.hasLooked ||= isClass(View);
  const isAtRest = !block.dependencies && isUnchanged(drawn, View, props);
  if (!drawn.hasLooked) drawn.item = props.blockData;
  // React's own function takes the properties as they are. Written as JSX they would be copied, and so looked at.
  if (!isAtRest) Object.assign(drawn, {View, props, element: jsx(View, drawn.hasLooked ? props : noticing(drawn, props))});
  return drawn.element;
}
