import {useEffect, useState} from 'react';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import type {Wrapped} from '../backend/client';

export const TRY_LATER = 'Something went wrong, Please try again later.';

/**
 * What a page shows. A load that fails keeps the record, as does an answer without one, and is told with `failure`; without
 * a record the page itself says so.
 */
export function useRecord<Shown>(ask: () => Promise<{data: Wrapped<Shown>}>, failure: string) {
  const [record, setRecord] = useState<Shown>();
  const [isLoading, setLoading] = useState(true);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a page's params never change, and each load begins by setting the flag
  useEffect(() => {
    if (!isLoading) return;
    let isShown = true;
    ask()
      .then(({data: {response}}) => response && setRecord(response))
      .catch((error) => {
        console.error('Error fetching data:', error);
        if (isShown && record) tell(handleAction, failure);
      })
      .finally(() => setLoading(false));
    return () => {
      isShown = false;
    };
  }, [isLoading]);

  const reload = () => setLoading(true);
  /** For a record that is known to be no longer true: it must not stay when the load fails. */
  function readAnew() {
    setRecord(undefined);
    reload();
  }
  return {record, isLoading, reload, readAnew};
}
