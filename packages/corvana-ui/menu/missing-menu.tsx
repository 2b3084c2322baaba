import {useEffect, useEffectEvent} from 'react';
import {usePageState} from '#/corvana-core/state/page-state';
import type {OnAction} from '#/corvana-core/types';
import {Layout} from '#/corvana-screens/layout/layout';
import {useIsDrawerOpen} from '#/platform/navigation';

/** Stands in the place of a menu whose entries have not come. They are asked for again whenever the drawer opens. */
export function MissingMenu({onAction}: {onAction?: OnAction}) {
  const error = usePageState((state) => state.blockDataError);
  const setPageStateVar = usePageState((state) => state.setPageStateVar);
  const isOpen = useIsDrawerOpen();
  const askAgain = () => setPageStateVar('refreshInAppPage', Date.now());

  const whenOpened = useEffectEvent(() => {
    if (error) askAgain();
  });
  useEffect(() => {
    if (isOpen) whenOpened();
  }, [isOpen]);

  return <Layout loading={!error} error={error} onErrorRetry={askAgain} onAction={onAction} />;
}
