import {analytics} from '#/corvana-core/analytics/analytics';
import {onEvent} from '#/corvana-core/hooks/events';
import {isSet, wholeNumber} from '#/corvana-core/settings/readings';
import type {PluginDefinition} from '#/corvana-core/types';
import {inTurns} from '#/platform/state/turns';
import {deviceStore} from '#/platform/storage';
import {canReview, requestReview} from '#/platform/store-review';

const TRIES = 'corvana_reviews_try';

const logFailure = (error: unknown) => console.error('The shopper was not asked for a review:', error);

/** A request counts whatever comes of it: the phone does not tell whether it has shown one. */
export async function askForReview(max_try: unknown): Promise<void> {
  const currentTry = wholeNumber(await deviceStore.get(TRIES), 0);
  if (!(currentTry < Number(max_try))) return;
  analytics.track('in_app_review_try', {currentTry, max_try});
  if (!(await canReview())) return;
  requestReview().then((isDone) => analytics.track(isDone ? 'in_app_review_success' : 'in_app_review_fail'), logFailure);
  await deviceStore.set(TRIES, String(currentTry + 1));
}

/** Asks for a review of the app after an event of the shop's choice, a few times in the life of an install. */
export const inAppReviewPlugin: PluginDefinition = {
  id: 'in-app-review',
  name: 'In-app-review',
  activate({settings: {ask_for_review, trigger_when, trigger_delay, max_try} = {}}) {
    if (!isSet(ask_for_review)) return;
    // One after another: two events at once would read the same count.
    const inTurn = inTurns();
    const ask = () => inTurn(() => askForReview(max_try)).catch(logFailure);
    onEvent(String(trigger_when), () => setTimeout(ask, wholeNumber(trigger_delay, 0)));
  },
};
