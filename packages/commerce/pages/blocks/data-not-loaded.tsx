import {usePageState} from '#/corvana-core/state/page-state';
import type {BlockViewProps} from '#/corvana-core/types';
import {Layout} from '#/corvana-screens/layout/layout';

/** Stands in the place of a page while its data is on its way, and when it could not be read. */
export function DataNotLoaded({onAction}: BlockViewProps) {
  const isLoading = usePageState((state) => state.blockDataSourceLoading);
  const setPageStateVar = usePageState((state) => state.setPageStateVar);
  const readAgain = () => setPageStateVar('refreshInAppPage', Date.now());
  return <Layout loading={isLoading} error="not loaded" onErrorRetry={readAgain} onAction={onAction} />;
}
