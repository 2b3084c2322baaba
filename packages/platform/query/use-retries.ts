import {useCallback, useEffect, useReducer, useRef, useState} from 'react';
import {isUnseen} from '#/platform/app/in-front';
import {isRefusal} from '#/platform/http/request';
import {useNavigation, useReturn} from '#/platform/navigation';
import type {Remove} from '#/platform/types';

/** Milliseconds. Pages that heal themselves within a short gap would ask twice if it were much less. */
const FIRST_PAUSE = 8000;
const MOST_RETRIES = 3;

/** The failures in a row after one more. After a refusal, which is an answer, no time helps. */
export const failuresWith = (error: unknown, before: number): number =>
  isRefusal(error) ? Number.POSITIVE_INFINITY : before + 1;

/** Calls `retry` when a short gap in the network may be over, and again until it is stopped; not after too many failures. */
export function onNextTry(failures: number, retry: () => void): Remove | undefined {
  if (failures > MOST_RETRIES) return undefined;
  const timer = setInterval(() => isUnseen() || retry(), FIRST_PAUSE * 2 ** (failures - 1));
  return () => clearInterval(timer);
}

/** How many in a row, and the number of the retry that has failed last. */
const NO_FAILURES = {count: 0, last: -1};

/**
 * For an effect that asks by itself because `useAnswer` does not serve: it depends on the number, and hands over its requests.
 * After the newest one has failed, the number changes when the page comes back to the front. Nothing tells the end of a short gap
 * in the network. So it also changes after 8, 16 and 32 seconds in front, and then no more until there is an answer: a refusal is
 * one. `retry` changes it at once, unless a request is on its way.
 */
export function useRetries(): [retries: number, watch: <Answer>(request: Promise<Answer>) => Promise<Answer>, retry: () => void] {
  const [retries, countRetry] = useReducer((count: number) => count + 1, 0);
  const [failures, setFailures] = useState(NO_FAILURES);
  const awaited = useRef<Promise<unknown>>(undefined);
  const latest = useRef(retries);
  latest.current = retries;
  const retry = useCallback(() => {
    if (!awaited.current) countRetry();
  }, []);

  const hasFailed = failures.last === retries;
  useReturn(hasFailed ? retry : undefined);
  const navigation = useNavigation();
  useEffect(() => {
    if (hasFailed) return onNextTry(failures.count, () => navigation?.isFocused() === false || retry());
  }, [hasFailed, failures, navigation, retry]);

  const watch = useCallback(<Answer>(request: Promise<Answer>) => {
    awaited.current = request;
    const number = latest.current;
    const end = (failuresAfter: (count: number) => typeof NO_FAILURES) => {
      if (awaited.current !== request) return;
      awaited.current = undefined;
      // Without a retry in between, it was another question.
      setFailures(({count, last}) => failuresAfter(last === number ? 0 : count));
    };
    request.then(
      () => end(() => NO_FAILURES),
      (error) => end((count) => ({count: failuresWith(error, count), last: number})),
    );
    return request;
  }, []);
  return [retries, watch, retry];
}

/** For an effect that shows that it asks, each time it runs: whether that is for a retry alone, of which nobody is to see anything. */
export function useIsRetry(retries: number): () => boolean {
  const last = useRef(retries);
  return () => {
    const isRetry = last.current !== retries;
    last.current = retries;
    return isRetry;
  };
}
