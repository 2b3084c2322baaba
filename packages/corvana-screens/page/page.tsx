import {useDeferredValue, useEffect, useRef} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {CoreEvents, emitEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {useInAppPage} from '#/corvana-core/pages/use-in-app-page';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {createInAppPageDataStore, InAppPageDataProvider, useInAppPageDataApi} from '#/corvana-core/state/page-data';
import {usePageState} from '#/corvana-core/state/page-state';
import type {Action, BlockType, InAppPageDefinition} from '#/corvana-core/types';
import {useNavigation, useReturn} from '#/platform/navigation';
import {View} from '#/platform/views';
import {getPageNameForId} from '../actions/page-names';
import {useAction} from '../actions/use-action';
import {blockTypeOf} from '../blocks/block-type';
import {BlocksView} from '../blocks/blocks-view';
import {HeaderOwner} from '../blocks/later-views';
import {type ScreenHandle, usePageTitle} from '../header/header';
import {Layout} from '../layout/layout';
import {useInitialAction} from '../start-actions/start-actions';
import {HasOwnGround, isGround} from '../styles/block-colors';
import {createStyleSheet, useStyles} from '../styles/sheet';
import {BrandedLoading, ImageBackgroundWrapper, type LoadingBrand} from './background';
import {useOnFocus} from './focus';
import {useBlockAndMetaData} from './page-data';
import {PageFailure} from './page-failure';

interface PageProps {
  pageId: string;
  action?: Action;
  /** False leaves the header alone. */
  updateTitle?: boolean;
  isModal?: boolean;
  navigation?: ScreenHandle;
  blockListKey?: string;
  /** The page lies beside the screen: its blocks are drawn after all that the shopper sees. */
  isUnseen?: boolean;
}

/**
 * Where the page service has no page to give, its answer is only a message. A page without content would be a blank screen:
 * at its foot stand the bars, which plugins add to every page.
 */
function isMissing(page: InAppPageDefinition | undefined): page is undefined {
  const {blocks, stickyHeader, fixedFooter, pageTypes} = page ?? {};
  return !blocks?.length && !stickyHeader?.blocks?.length && !fixedFooter && !pageTypes;
}

/** The definition of the page, loaded again whenever the page or its screen asks for it. */
function usePageDefinition(pageId: string, action: Action | undefined) {
  const [{inAppPage, loading, error}, reload] = useInAppPage({pageId, action});

  const wish = usePageState((state) => state.refreshInAppPage);
  const answeredWish = useRef(wish);
  useEffect(() => {
    if (answeredWish.current === wish) return;
    answeredWish.current = wish;
    reload();
  }, [wish, reload]);

  const reloadOnReturn = () => {
    const always = applyFilters<string[]>('page-ids-needs-to-reload-on-focus', []);
    if (inAppPage?.attributes?.reloadOnFocus || always.includes(pageId)) reload();
  };
  useOnFocus(reloadOnReturn, {navigation: useNavigation()});
  // After a failure `useInAppPage` looks again by itself.
  useReturn(isMissing(inAppPage) && !loading && !error ? reload : undefined);

  return {inAppPage, loading, reload};
}

function usePageView(pageId: string, inAppPage: InAppPageDefinition | undefined) {
  const name = (inAppPage?.attributes?.name || inAppPage?.attributes?.title) as string | undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: one view of a page is one report, whatever the page is called
  useEffect(() => {
    if (!pageId) return;
    const pageName = getPageNameForId(pageId, name);
    emitEvent(CoreEvents.PAGE_ID, {pageId});
    analytics.page(pageId, pageName, {pageId, pageName});
  }, [pageId]);
}

/** A page can paint itself, or only what holds its blocks. */
function hasOwnGround(attributes: InAppPageDefinition['attributes']): boolean {
  const content = attributes?.contentContainerStyle as {backgroundColor?: unknown} | null | undefined;
  return Boolean(attributes?.backgroundColor) || isGround(content?.backgroundColor);
}

/** A block that fills a page without the navigator's header draws one itself. */
function headerOwner({attributes, blocks = []}: InAppPageDefinition = {}): BlockType | undefined {
  return attributes?.headerShown === false && blocks.length === 1 ? blockTypeOf({block: blocks[0]!}) : undefined;
}

/** Loads a page and draws its blocks. */
export function Page({
  pageId,
  action,
  updateTitle = true,
  isModal = false,
  navigation,
  blockListKey,
  isUnseen = false,
}: PageProps) {
  const {styles, theme} = useStyles(sheet);
  const {inAppPage, loading, reload} = usePageDefinition(pageId, action);
  const data = useBlockAndMetaData({inAppPage, action, navigation});
  const handleAction = useAction();
  const header = usePageTitle({inAppPage, updateTitle, handleAction, navigation, action, pageId, isModal});
  useInitialAction({pageId, handleAction});
  usePageView(pageId, inAppPage);

  const brand = usePluginStore(({plugins}) => plugins['app-branding']?.settings?.pageLoadingBlockProps) as
    | LoadingBrand
    | undefined;
  const attributes = inAppPage?.attributes;
  const waitsForData = Boolean(attributes?.showLoadingTillData || action?.params?.showLoadingTillData) && !data;
  const isWaitingForData = usePageState((state) => waitsForData && state.blockDataSourceLoading);
  const isDue = useDeferredValue(true, !isUnseen) || !isUnseen;
  const backgroundColor = (attributes?.backgroundColor as string | undefined) || theme.colors.pageBackground;

  return (
    <InAppPageDataProvider createStore={createInAppPageDataStore({pageId})}>
      <InAppPageDataSetter inAppPageData={inAppPage} isLoading={loading} />
      <View style={[styles.fill, {backgroundColor}]}>
        <Layout
          loading={(loading && !inAppPage?.blocks) || isWaitingForData}
          loadingLayout={pageId === 'home' ? 'home' : (attributes?.loadingLayout as string | undefined)}
          loadingComponent={brand?.enable ? () => <BrandedLoading {...brand} /> : undefined}
          style={styles.fill}
        >
          {isMissing(inAppPage) ? (
            <PageFailure onReload={reload} />
          ) : (
            <ImageBackgroundWrapper attributes={attributes}>
              <HasOwnGround value={hasOwnGround(attributes)}>
                {isDue && (
                  <HeaderOwner value={headerOwner(inAppPage)}>
                    <BlocksView
                      inAppPage={inAppPage}
                      currentAction={action}
                      onAction={handleAction}
                      handleScroll={header.handleScroll}
                      headerHeight={header.headerHeight}
                      onRefresh={attributes?.enablePullRefresh ? reload : undefined}
                      isRefreshing={loading}
                      blockListKey={blockListKey}
                    />
                  </HeaderOwner>
                )}
              </HasOwnGround>
            </ImageBackgroundWrapper>
          )}
        </Layout>
      </View>
    </InAppPageDataProvider>
  );
}

/** Tells plugins and blocks on which page they are drawn. */
function InAppPageDataSetter({inAppPageData, isLoading}: {inAppPageData?: InAppPageDefinition; isLoading: boolean}) {
  const store = useInAppPageDataApi();
  useEffect(() => {
    if (!isLoading && inAppPageData) store.getState().setInAppPageData({pageData: inAppPageData});
  }, [store, inAppPageData, isLoading]);
  return null;
}

const sheet = createStyleSheet(() => ({fill: {flex: 1}}));
