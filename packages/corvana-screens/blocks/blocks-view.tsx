/*
 * Resolves a page definition to the page that applies and draws its blocks between a fixed header
 * and a fixed footer. The blocks stand either directly one after the other, if need be inside one
 * scroll view, or in BlocksList. Data comes from the nearest page state unless the caller supplies
 * its own, and goes down to each block together with the action and scroll handlers. BlocksView
 * hands itself to the blocks, so that a block can draw its inner blocks by the same path.
 */
import {type Key, memo} from 'react';
import {useInAppPageTemplate} from '#/corvana-core/pages/variants';
import {usePageValue} from '#/corvana-core/state/page-value';
import type {AnyRecord, Block, BlocksViewProps, InAppPageDefinition} from '#/corvana-core/types';
import {PageScrollView, testProps, View, type ViewStyle} from '#/platform/views';
import {BlockItemRender} from './block-item';
import {blockKeys} from './block-keys';
import {needsScroll} from './block-type';
import {BlocksList} from './blocks-list';
import {FixedBlocks, SafeAreaViewWrap} from './page-containers';

export {BlockItemRender} from './block-item';
export {AnimatedValueProvider} from './scroll-value';
export {PageListContext, useScrollToBlock, ViewableItemContext} from './viewable-blocks';

export interface BlocksViewInputs extends BlocksViewProps {
  isRefreshing?: boolean;
  onRefresh?(): void;
  handleScroll?(event: unknown): void;
  headerHeight?: number;
  /** Takes the place of the page's data for the blocks of this view. */
  customBlockData?: unknown;
  blockListKey?: string;
}

const FILL: ViewStyle = {flex: 1};
/** A list scrolls only where its height ends. */
const WITHIN_SCREEN: ViewStyle = {flexShrink: 1};
/**
 * Shared constants stand in for absent values, so that a default is the same object at each
 * drawing and comparisons by identity see no change.
 */
const EMPTY_PAGE: InAppPageDefinition = {};
const NO_BLOCKS: Block[] = [];
const PLAIN_PAGE_ATTRIBUTES = {loadingType: 'product', rootContainerStyle: FILL, contentContainerStyle: FILL};

interface PageStyle {
  rootContainerStyle?: ViewStyle;
  contentContainerStyle?: ViewStyle;
}

const blocksOf = (part: {blocks?: unknown} | null | undefined): Block[] =>
  Array.isArray(part?.blocks) ? (part.blocks as Block[]) : NO_BLOCKS;

/** Draws the blocks of a page definition, or those inside a block: one after the other, or in a list that scrolls. */
export const BlocksView = memo(function BlocksView(props: BlocksViewInputs) {
  const {inAppPage = EMPTY_PAGE, onAction, currentAction, handleScroll, headerHeight} = props;
  const pageData = usePageValue((state) => state.blockData);
  const pageStyle = usePageValue((state) => state.pageStyle as PageStyle | undefined);
  // Only null and undefined fall back to the page's data; an empty string, 0 or false from the
  // caller is kept as the data.
  const blockData = props.customBlockData ?? pageData;
  const [page = EMPTY_PAGE, isChoosing] = useInAppPageTemplate({inAppPage, blockData});
  // All hooks of this component stand above this return. One placed below it would be skipped
  // while the page is being chosen, and React needs the same hooks at each drawing.
  if (isChoosing) return null;

  const attributes: AnyRecord = page.attributes ?? PLAIN_PAGE_ATTRIBUTES;
  const blocks = blocksOf(page);
  // A page always names its header's height, also one inside another, and the blocks inside a block never do.
  const isWholePage = headerHeight !== undefined;
  const lacksScroll = isWholePage && !attributes.renderInScroll && needsScroll(blocks[0]);
  const needsNoList = blocks.length === 1 && !lacksScroll;
  // Example: a lone block that needs scrolling, on a page with headerHeight 0 and no
  // renderInScroll, makes lacksScroll true and goes into the list. The same block with
  // headerHeight undefined is drawn plainly. A renderType of 'normal' avoids the list in both
  // cases, and ignoreScrollView forces it whatever the rest says.
  const isPlain = (attributes.renderType === 'normal' || needsNoList) && !attributes.ignoreScrollView;
  const footer = blocksOf(page.stickyFooter);
  // With footer blocks the view fills the height, which leaves them at the lower edge. Plain
  // blocks inside a block get no style of their own and take the height of their content.
  const ownStyle = footer.length || (isPlain && isWholePage) ? FILL : isPlain ? undefined : WITHIN_SCREEN;
  // The page state's style wins over the page's attributes, and the style worked out above is only
  // the last resort.
  const style = (name: keyof PageStyle) => pageStyle?.[name] ?? (attributes[name] as ViewStyle | undefined) ?? ownStyle;

  // The index serves only as the React key: plain blocks pass one from blockKeys, the fixed ones
  // their position.
  const drawBlock = ({item, index}: {item: Block; index: Key}) => (
    <BlockItemRender
      key={index}
      block={item}
      blockData={blockData}
      BlocksView={BlocksView}
      onAction={onAction}
      currentAction={currentAction}
      handleScroll={handleScroll}
    />
  );

  let content = isPlain ? (
    blockKeys(blocks).map((index, place) => drawBlock({item: blocks[place]!, index}))
  ) : (
    <BlocksList {...props} page={page} attributes={attributes} blocks={blocks} blockData={blockData} BlocksView={BlocksView} />
  );
  // Only plain content is wrapped here, since a list brings its own scrolling. The header's height
  // becomes padding at the top unless the attributes bring a container style, which replaces that
  // padding altogether.
  if (isPlain && attributes.renderInScroll) {
    content = (
      <PageScrollView
        bounces={false}
        overScrollMode="never"
        scrollEventThrottle={16}
        onScroll={handleScroll}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={attributes.showsVerticalScrollIndicator as boolean | undefined}
        contentContainerStyle={(attributes.scrollViewContentContainerStyle as ViewStyle) ?? {paddingTop: headerHeight}}
      >
        {content}
      </PageScrollView>
    );
  }

  const view = (
    <View {...testProps(page.clientId ?? '')} style={style('rootContainerStyle')}>
      <FixedBlocks blocks={blocksOf(page.stickyHeader)} renderItem={drawBlock} />
      <View style={style('contentContainerStyle')}>{content}</View>
      <FixedBlocks blocks={footer} renderItem={drawBlock} __depreacatedFixedFooter={page.fixedFooter} />
    </View>
  );
  return attributes.insideSafeAreaView ? (
    <SafeAreaViewWrap top={Boolean(attributes.enableSafeAreaTopInset)}>{view}</SafeAreaViewWrap>
  ) : (
    view
  );
});
