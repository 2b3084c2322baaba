import {useContext} from 'react';
import type {Block} from '#/corvana-core/types';
import {FlatListContext} from '#/corvana-screens/blocks/viewable-blocks';
import {useIsFocused} from '#/platform/navigation';
import {Video, type VideoProps} from '#/platform/video';

const holds = (block: Block | undefined, clientId: string): boolean =>
  block?.clientId === clientId || (Array.isArray(block?.innerBlocks) && block.innerBlocks.some((one) => holds(one, clientId)));

/** A block that no list knows cannot be scrolled out of sight. */
function useIsInSight(clientId: string | undefined): boolean {
  const {blocks = [], viewableItems = []} = useContext(FlatListContext);
  if (!clientId || !blocks.some((block) => holds(block, clientId))) return true;
  return viewableItems.some(({item}) => holds(item, clientId));
}

/** The looping video of a block. It rests while it is scrolled away or another screen covers it. */
export function SeenVideo({clientId, ...video}: VideoProps & {clientId?: string}) {
  const isInSight = useIsInSight(clientId);
  const isFocused = useIsFocused();
  return <Video {...video} repeat paused={!isInSight || !isFocused} />;
}
