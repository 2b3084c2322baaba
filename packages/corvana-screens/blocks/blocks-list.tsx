import {type ComponentType, useCallback, useEffect, useMemo, useRef} from 'react';
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {AnyRecord, Block, BlocksViewProps, InAppPageDefinition} from '#/corvana-core/types';
import {osName} from '#/platform/device';
import {TrackedList} from '#/platform/lists';
import {RefreshControl, type ViewStyle} from '#/platform/views';
import {useRoomAtEnd} from '../page/room-at-end';
import {BlockItemRender} from './block-item';
import {blockKeys} from './block-keys';
import {usePageBreak} from './page-breaks';
import {useNearestScrollOffset} from './scroll-value';
import {type ScrollableList, type ViewableBlock, ViewableBlocks} from './viewable-blocks';

const VIEWABILITY = {itemVisiblePercentThreshold: 1};
const RETRY_DELAY = 500;
/** So many blocks a list draws at first, and keeps. */
const USUAL_FIRST = 10;
/** A block that is still not laid out by then will not be. */
const MOST_RETRIES = 3;

interface BlocksListProps extends BlocksViewProps {
  page: InAppPageDefinition;
  attributes: AnyRecord;
  blocks: Block[];
  blockData: unknown;
  BlocksView: ComponentType<BlocksViewProps>;
  isRefreshing?: boolean;
  onRefresh?(): void;
  handleScroll?(event: unknown): void;
  headerHeight?: number;
  blockListKey?: string;
}

/** Detaching what is off screen saves memory; a page can refuse it for one system. */
function detachesHidden(attributes: AnyRecord): boolean {
  const ofSystem = {android: 'removeClippedSubviewsForAndroid', ios: 'removeClippedSubviewsForIOS', web: ''}[osName()];
  return Boolean(attributes.removeClippedSubviews ?? attributes[ofSystem] ?? true);
}

/**
 * A list holds what it has drawn by its place. When a page that is read again has new blocks above, the last ones would leave that
 * range, also in front of the shopper, and be built anew. So it begins with all down to the one below what is seen.
 */
function placesToKeep(blocks: Block[], lastSeen: Block | undefined): number {
  const place = blocks.findIndex((block) => block?.clientId && block.clientId === lastSeen?.clientId);
  return Math.max(USUAL_FIRST, place + 2);
}

/** Scrolls again to a block that was not laid out yet. */
function useScrollRetry(list: React.RefObject<ScrollableList | null>) {
  const last = useRef({index: 0, retries: 0, timer: undefined as ReturnType<typeof setTimeout> | undefined});
  useEffect(() => () => clearTimeout(last.current.timer), []);
  return useCallback(
    ({index}: {index: number}) => {
      const {current} = last;
      if (current.index !== index) Object.assign(current, {index, retries: 0});
      if (!(index > 0) || current.retries === MOST_RETRIES) {
        current.retries = 0;
        return;
      }
      current.retries++;
      clearTimeout(current.timer);
      current.timer = setTimeout(() => list.current?.scrollToIndex({index, animated: true}), RETRY_DELAY);
    },
    [list],
  );
}

/** The blocks of a page in a list that scrolls, builds them in steps and tells them when they are seen. */
export function BlocksList(props: BlocksListProps) {
  const {page, attributes, blocks, blockData, BlocksView, onAction, currentAction, handleScroll} = props;
  const {visibleBlocks, loadNextPage, scrollThreshold} = usePageBreak({blocks, enabled: true});
  const keys = useMemo(() => blockKeys(blocks), [blocks]);
  const list = useRef<ScrollableList>(null);
  const reportViewable = useRef((_: ViewableBlock[]) => {});
  const lastSeen = useRef<Block>(undefined);
  const onViewable = useCallback(({viewableItems}: {viewableItems: ViewableBlock[]}) => {
    lastSeen.current = viewableItems.at(-1)?.item;
    reportViewable.current(viewableItems);
  }, []);
  const firstToDraw = useMemo(() => placesToKeep(blocks, lastSeen.current), [blocks]);
  const retryScroll = useScrollRetry(list);
  const horizontal = Boolean(attributes.horizontal);
  const columns = blocks.length > 1 ? Math.max(1, wholeNumber(attributes.numColumns, 1)) : 1;

  const drawBlock = useCallback(
    ({item}: {item: Block}) => (
      <BlockItemRender
        block={item}
        blockData={blockData}
        BlocksView={BlocksView}
        onAction={onAction}
        currentAction={currentAction}
        handleScroll={handleScroll}
      />
    ),
    [blockData, BlocksView, onAction, currentAction, handleScroll],
  );

  const pageOffset = useNearestScrollOffset();
  const hasListener = Boolean(handleScroll || page.events?.onScroll);
  const tell = (event: unknown) => {
    handleScroll?.(event);
    page.events?.onScroll?.(event, {pageState: {blocks}, blockData});
  };

  // The bar stands in the page's own footer. Lists inside its blocks end above the page's end.
  const room = useRoomAtEnd();
  const paddingBottom = page.stickyFooter?.blocks?.length && !horizontal ? room : 0;
  const own = attributes.flatListContentContainerStyle as ViewStyle | undefined;
  const padding = useMemo(
    () => [own ?? {paddingTop: props.headerHeight}, paddingBottom > 0 && {paddingBottom}],
    [own, props.headerHeight, paddingBottom],
  );
  const view = (
    <TrackedList
      key={props.blockListKey ?? `flatlist-${columns}-${page.inAppPageId ?? page.clientId ?? ''}`}
      ref={list as never}
      data={visibleBlocks}
      renderItem={drawBlock}
      keyExtractor={(_, index) => keys[index]!}
      initialNumToRender={firstToDraw}
      // An iPhone's list that stops at its beginning cannot be pulled down to load the page again.
      bounces={Boolean(props.onRefresh)}
      overScrollMode="never"
      scrollEventThrottle={16}
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={attributes.showsVerticalScrollIndicator as boolean | undefined}
      horizontal={horizontal}
      numColumns={horizontal ? 1 : columns}
      contentContainerStyle={padding}
      refreshControl={props.onRefresh && <RefreshControl refreshing={Boolean(props.isRefreshing)} onRefresh={props.onRefresh} />}
      removeClippedSubviews={detachesHidden(attributes)}
      onEndReached={loadNextPage}
      onEndReachedThreshold={scrollThreshold}
      viewabilityConfig={VIEWABILITY}
      onViewableItemsChanged={onViewable}
      // A row that scrolls sideways says nothing about the page.
      offset={horizontal ? undefined : pageOffset}
      onScrolled={hasListener ? tell : undefined}
      onScrollToIndexFailed={retryScroll}
    />
  );
  return (
    <ViewableBlocks flatListRef={list} blocks={blocks} report={reportViewable}>
      {view}
    </ViewableBlocks>
  );
}
