import {useEffect, useRef} from 'react';
import {useDataSource, useMetaDataSource} from '#/corvana-core/data-sources/use-data-source';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {Action, DataSourceDescriptor, InAppPageDefinition} from '#/corvana-core/types';
import type {ScreenHandle} from '../header/screen-handle';
import {useOnFocus} from './focus';
import {carriedData} from './screen-state';

interface PageDataProps {
  inAppPage?: InAppPageDefinition;
  action?: Action;
  navigation?: ScreenHandle;
}

/** A page can leave its data source to the action that opens it. */
function dataSourceToRun({inAppPage, action}: PageDataProps): DataSourceDescriptor | undefined {
  const dataSource = inAppPage?.dataSource;
  const runs = dataSource?.runByDefault !== false || action?.params?.runDataSourceByDefault === true;
  return runs && dataSource?.source ? dataSource : undefined;
}

/**
 * Brings the page's data into the state of its screen: what the action carries at once, then what the sources answer. The
 * answer of the page's own source is returned too.
 */
export function useBlockAndMetaData({inAppPage, action, navigation}: PageDataProps) {
  const page = usePageStateApi();
  const dataSource = dataSourceToRun({inAppPage, action});
  const hasNothingToWaitFor = Boolean(inAppPage) && !dataSource;

  const [{loading, data, error}, refetch] = useDataSource({dataSource, stateVars: {currentAction: action}}, true, true);
  useOnFocus(() => dataSource?.attributes?.reloadOnFocus && refetch(), {navigation});

  // A page that is loaded again reads its data again where that has failed.
  const wish = usePageState((state) => state.refreshInAppPage);
  const answeredWish = useRef(wish);
  useEffect(() => {
    if (answeredWish.current !== wish && page.getState().blockDataError) refetch();
    answeredWish.current = wish;
  }, [wish, page, refetch]);

  const [metaData] = useMetaDataSource(inAppPage?.metaDataSource);
  useEffect(() => page.getState().setMetaData(metaData), [page, metaData]);

  // The order counts: data that the action carries ends the loading that the data source has begun.
  useEffect(() => {
    page.getState().setBlockDataSourceLoading(loading && !hasNothingToWaitFor);
  }, [page, loading, hasNothingToWaitFor]);
  useEffect(() => {
    if (data) page.getState().setBlockData(data);
  }, [page, data]);
  // Apart from the data: what was read before a failure is older than what actions have put on the page since.
  useEffect(() => {
    if (error) page.getState().setBlockDataError(error);
    else if (page.getState().blockDataError) page.setState({blockDataError: null});
  }, [page, error]);
  useEffect(() => {
    const blockData = carriedData(action);
    if (blockData != null) page.getState().setBlockData(blockData);
    page.getState().setCurrentAction(action);
  }, [page, action]);

  return data;
}
