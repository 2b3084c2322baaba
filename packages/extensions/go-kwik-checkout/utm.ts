/** The campaign that brought the shopper, kept on the device until the session has been idle for too long. */
import {analytics} from '#/corvana-core/analytics/analytics';
import type {AnyRecord} from '#/corvana-core/types';
import {onAppState} from '#/platform/app';
import {inTurns} from '#/platform/state/turns';
import {deviceStore} from '#/platform/storage';
import {randomId} from '#/platform/values';
import {getSettings} from './settings';

const [RECORD, SESSION, ACTIVITY] = ['gokwikUTM', 'gokwikUTMSessionId', 'gokwikUTMLastActivity'];

/**
 * Adjust-style names on the left, and on the right the ones under which the values are stored.
 */
const NEW_NAMES = {adj_adgroup: 'utm_source', adj_creative: 'utm_medium', adj_campaign: 'utm_campaign'};

/**
 * Turns a failure into a logged message and a neutral result, so callers need no error handling of
 * their own. The `await` before `work()` matters: without it a rejection would slip past the
 * catch.
 */
async function attempt<Result, Neutral>(
  failure: string,
  neutral: Neutral,
  work: () => Promise<Result>,
): Promise<Result | Neutral> {
  try {
    return await work();
  } catch (error) {
    console.error(failure, error);
    return neutral;
  }
}

/** A link that wakes the app would start two sessions, and the second would remove what the first has stored. */
const inTurn = inTurns();

const noteActivity = () =>
  attempt('Error updating last activity:', undefined, () => deviceStore.set(ACTIVITY, String(Date.now())));

/**
 * Takes no turn itself, because `checkSession` calls it from within a turn.
 */
const startSession = () =>
  attempt('Error generating session:', null, async () => {
    // The removal has to finish before the new id is written, or it could delete that id. If it
    // fails, the session starts all the same.
    await attempt('Error clearing data:', undefined, () =>
      Promise.all([RECORD, SESSION, ACTIVITY].map((key) => deviceStore.remove(key))),
    );
    const id = randomId();
    await deviceStore.set(SESSION, id);
    await noteActivity();
    return id;
  });

const checkSession = () =>
  attempt('Error checking session:', null, async () => {
    const [activity, id] = await Promise.all([deviceStore.get(ACTIVITY), deviceStore.get(SESSION)]);
    // A missing, empty or zero setting counts as 30 minutes, which is 1,800,000 ms; "15" gives
    // 900,000 ms.
    const minutes = Number.parseInt(String(getSettings().utm_session_timeout_in_seconds || 30), 10);
    // Reaching the limit exactly already ends the session. Starting a new one also removes the
    // stored campaign, so the two expire together.
    if (!activity || !id || Date.now() - Number(activity) >= minutes * 60_000) return startSession();
    await noteActivity();
    return id;
  });

/**
 * Reading counts as activity and prolongs the session. With no campaign stored, the text 'null' is
 * parsed, so the result is null just as after a failure.
 */
export const getUTM = (): Promise<AnyRecord | null> =>
  inTurn(() =>
    attempt('Error getting UTM params:', null, async () =>
      (await checkSession()) ? JSON.parse((await deviceStore.get(RECORD)) ?? 'null') : null,
    ),
  );

export const setUTM = (record: AnyRecord | null | undefined): Promise<boolean> =>
  inTurn(() =>
    attempt('Error setting UTM params:', false, async () => {
      // The session is checked before the record is written: an expired one clears the store, and
      // in the reverse order it would delete the campaign that has just come in.
      if (!record || !(await checkSession())) return false;
      await deviceStore.set(RECORD, JSON.stringify(record));
      await noteActivity();
      return true;
    }),
  );

/**
 * Works on a copy. {adj_campaign: 'sale'} becomes {utm_campaign: 'sale'}, replacing a
 * `utm_campaign` that was there before; an empty old value is left where it is.
 */
function renamed(parameters: AnyRecord): AnyRecord {
  const record = {...parameters};
  for (const [old, name] of Object.entries(NEW_NAMES)) {
    if (!record[old]) continue;
    record[name] = record[old];
    delete record[old];
  }
  return record;
}

export function initializeUTMTracking(): void {
  onAppState((state) => {
    // The check alone is enough here: it renews the time of the last activity or starts a new
    // session.
    if (state === 'active') void inTurn(checkSession);
  });
  analytics.onTrackSystemEvents((event, parameters) => {
    if (event === 'campaign_details' && parameters) void setUTM(renamed(parameters));
  }, 'gokwik-checkout');
}
