import {useEffect, useState} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {engagement} from '#/platform/engagement';
import {deviceStore} from '#/platform/storage';
import {throttle} from '#/platform/time';
import {SELECTED_TAB} from './tabs';

const PAUSE = 2000;

function createReporter() {
  const visited = new Set<string | null>();
  let reported: string | null = null;
  async function report() {
    const title = await deviceStore.get(SELECTED_TAB);
    visited.add(title);
    if (title === reported) return;
    reported = title;
    analytics.track('Screen View', {pageName: 'Home page', subPageName: title});
    if (title === 'All') engagement.track('screen_view', {title: 'All Page', page_id: 'Home'});
  }
  const check = throttle(() => report().catch((error) => console.error('The chosen pet could not be read:', error)), PAUSE);
  return {visited, check};
}

/** Reports the first visit of each tab. The device's word counts, so a shopper who has chosen nothing is not reported. */
export function useScreenViews(currentTitle: string | undefined, keptTitle: string | undefined): void {
  const [{visited, check}] = useState(createReporter);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a tab is current before the device holds it
  useEffect(() => {
    if (currentTitle !== undefined && !visited.has(currentTitle)) check();
  }, [currentTitle, keptTitle, visited, check]);
  useEffect(() => () => check.cancel(), [check]);
}
