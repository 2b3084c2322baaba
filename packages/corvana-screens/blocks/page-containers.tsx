import type {ReactNode} from 'react';
import type {Block} from '#/corvana-core/types';
import {useNavigation} from '#/platform/navigation';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {View} from '#/platform/views';

/** Blocks that stay above or below the scrolling part of a page. */
export function FixedBlocks({
  blocks = [],
  renderItem,
  __depreacatedFixedFooter: single,
}: {
  blocks?: Block[];
  renderItem(entry: {item: Block; index: number}): ReactNode;
  /** The footer of older pages, which have only one block there. */
  __depreacatedFixedFooter?: Block;
}) {
  const drawn = single ? [single] : blocks;
  return drawn.length > 0 && <View style={{zIndex: 1}}>{drawn.map((item, index) => renderItem({item, index}))}</View>;
}

/** The tab bar keeps clear of the lower edge itself. */
function useIsInTabs(): boolean {
  let navigation = useNavigation();
  while (navigation && navigation.getState?.()?.type !== 'tab') navigation = navigation.getParent?.();
  return Boolean(navigation);
}

export function SafeAreaViewWrap({top, children}: {top: boolean; children?: ReactNode}) {
  const insets = useSafeAreaInsets();
  const isInTabs = useIsInTabs();
  return <View style={{flex: 1, paddingTop: top ? insets.top : 0, paddingBottom: isInTabs ? 0 : insets.bottom}}>{children}</View>;
}
