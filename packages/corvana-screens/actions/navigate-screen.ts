import {redactAction} from '#/corvana-core/analytics/redact-action';
import type {Action} from '#/corvana-core/types';
import {hasScreenName, navigate, navigationRef} from './navigation';

const WAIT = 1000;

type Target = string | {name: string; params?: object};

/** The same, but a screen that no navigator has yet, such as a tab that is still loading, is waited for. */
export function navigateWhenThere({params, retry = false, maxRetry = 2}: Action & {retry?: boolean; maxRetry?: number}): void {
  const target = params as unknown as Target;
  const name = typeof target === 'string' ? target : target?.name;
  const state = navigationRef.current?.getRootState();
  if (retry === true && maxRetry > 0 && state && !hasScreenName(state, name)) {
    setTimeout(() => navigateWhenThere({params, retry, maxRetry: maxRetry - 1}), WAIT);
    return;
  }
  try {
    navigate(target);
  } catch (error) {
    console.error('navigation error ', error, redactAction(target));
  }
}
