import {useEffect, useState} from 'react';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {useRenewal} from '#/platform/query/use-renewal';
import type {Wrapped} from '../backend/client';

export const TRY_LATER = 'Something went wrong, Please try again later.';

const FIRST = {round: 1, keepsLast: false, hasEnded: false, isUnseen: false};

/**
 * What a page shows. A load that fails keeps the record, as does an answer without one, and is told with `failure`; without
 * a record the page itself says so, until one of the next attempts brings it. What is shown is only asked for when the shopper
 * wants it.
 */
export function useRecord<Shown>(ask: () => Promise<{data: Wrapped<Shown>}>, failure: string) {
  const [{round, keepsLast, hasEnded, isUnseen}, load] = useState(FIRST);
  const {answer, lastAnswer, error, isAwaited} = useAnswer(
    !hasEnded && round,
    async () => (await ask()).data.response,
    'Error fetching data:',
  );
  const record = keepsLast ? lastAnswer : answer;

  // biome-ignore lint/correctness/useExhaustiveDependencies: told once for each failure
  useEffect(() => {
    if (!error || !record || isUnseen) return;
    tell(handleAction, failure);
    load({...FIRST, round, keepsLast, hasEnded: true});
  }, [error]);

  // Yesterday's state must not stand there as today's.
  useRenewal(record && (async () => load({...FIRST, round: round + 1, keepsLast: true, isUnseen: true})));

  return {
    record,
    isLoading: isAwaited && !isUnseen,
    reload: () => load({...FIRST, round: round + 1, keepsLast: Boolean(record)}),
    /** For a record that is known to be no longer true: it must not stay when the load fails. */
    readAnew: () => load({...FIRST, round: round + 1}),
  };
}
