import {useEffect, useState} from 'react';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import type {Wrapped} from '../backend/client';

export const TRY_LATER = 'Something went wrong, Please try again later.';

/**
 * What a page shows. A load that fails keeps the record, as does an answer without one, and is told with `failure`; without
 * a record the page itself says so.
 */
export function useRecord<Shown>(ask: () => Promise<{data: Wrapped<Shown>}>, failure: string) {
  const [{round, keepsLast}, load] = useState({round: 1, keepsLast: false});
  const {answer, lastAnswer, error, isLoading} = useAnswer(
    round,
    async () => (await ask()).data.response,
    'Error fetching data:',
  );
  const record = keepsLast ? lastAnswer : answer;

  // biome-ignore lint/correctness/useExhaustiveDependencies: told once for each failure
  useEffect(() => {
    if (error && record) tell(handleAction, failure);
  }, [error]);

  return {
    record,
    isLoading,
    reload: () => load({round: round + 1, keepsLast: Boolean(record)}),
    /** For a record that is known to be no longer true: it must not stay when the load fails. */
    readAnew: () => load({round: round + 1, keepsLast: false}),
  };
}
