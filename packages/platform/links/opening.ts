/** Tells a start by a link or a tap from one that the app has given itself: the system names the same link to both. */
import {deviceStore} from '#/platform/storage';

const RESTARTED = 'links.restarted';
/** A note that no start has read says nothing about tomorrow's link. */
const RESTART_TIME = 60_000;

let wasAsked = false;

/** False after a restart of a run that has asked already. Ask once in a run. */
export async function isNewOpening(): Promise<boolean> {
  wasAsked = true;
  try {
    const restarted = await deviceStore.get(RESTARTED);
    if (restarted) await deviceStore.remove(RESTARTED);
    return Date.now() - Number(restarted) > RESTART_TIME;
  } catch (error) {
    console.error('It is not known whether the app was restarted:', error);
    return true;
  }
}

export async function noteRestart(): Promise<void> {
  if (!wasAsked) return;
  await deviceStore
    .set(RESTARTED, String(Date.now()))
    .catch((error) => console.error('The restart was not noted, so its link counts as a new one:', error));
}
