import {type ComponentType, memo, useContext, useMemo} from 'react';
import {useInAppPage} from '#/corvana-core/pages/use-in-app-page';
import type {BlockViewProps} from '#/corvana-core/types';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {InlinePagesAround} from '#/corvana-screens/page/pages-around';
import {StyleSheet} from '#/platform/views';
import {Layout, type LayoutProps} from '../atoms/layout';

type Props = Pick<BlockViewProps<{pageId?: string}>, 'attributes' | 'currentAction' | 'onAction'> & {
  Frame?: ComponentType<LayoutProps>;
};

/** Another page inside this one. It has no screen of its own: its blocks read and write the state of the host. */
export const InAppPage = memo(function InAppPage({attributes: {pageId = ''}, currentAction, onAction, Frame = Layout}: Props) {
  const around = useContext(InlinePagesAround);
  const carried = around.includes(currentAction?.inAppPage) ? undefined : currentAction?.inAppPage;
  const [{loading, inAppPage}, reload] = useInAppPage({pageId, action: carried && currentAction});
  const aroundBlocks = useMemo(() => (carried ? [...around, carried] : around), [around, carried]);
  return (
    <Frame
      loading={loading && !inAppPage?.blocks}
      loadingLayout={pageId === 'home' ? 'home' : textOf(inAppPage?.attributes?.loadingLayout)}
      style={styles.page}
    >
      <InlinePagesAround value={aroundBlocks}>
        <BlocksView
          inAppPage={inAppPage}
          currentAction={currentAction}
          onAction={onAction}
          headerHeight={0}
          isRefreshing={loading}
          onRefresh={inAppPage?.attributes?.enablePullRefresh ? reload : undefined}
        />
      </InlinePagesAround>
    </Frame>
  );
});

// As high as its content among other blocks, and as high as the room it is given in a tab.
const styles = StyleSheet.create({page: {flexGrow: 1, flexShrink: 1}});
