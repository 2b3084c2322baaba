/**
 * A tab that the browser restores has kept its page and the first scripts. After a release the later ones can be gone from the
 * server: then the page is loaded anew, and brings the new version.
 */
import {restartApp} from '../app';
import {navigationRef} from '../navigation/ref';

/** Kept by the tab: when it was loaded anew for this, and the screen that is to open then. */
const LOADED_AT = 'newVersionAt';
const SCREEN = 'newVersionScreen';
/** Where something on the way rewrites pages, each of them may seem to be new. */
const PAUSE = 10 * 60_000;

/** What the shopper waits for. Whoever touches the page has something to lose: a text, a payment, another screen. */
let awaited: 'start' | 'screen' | undefined;
let isLooking = false;

/** From the start on, and again from a press that asks once more for what is missing on a screen. */
export function awaitScripts(of: 'start' | 'screen'): void {
  awaited = of;
  for (const touch of ['click', 'keydown']) addEventListener(touch, () => (awaited = undefined), {capture: true, once: true});
}

/** Before the first screen there is nothing to lose. */
const mayLoad = () => awaited || !navigationRef.isReady();

/** In the midst of a release a script may still be missing, and servers may answer with a page for it. */
async function isThere(script: string): Promise<boolean> {
  const {ok, headers} = await fetch(script, {method: 'HEAD'});
  return ok && /javascript/.test(headers.get('content-type') ?? '');
}

async function hasNewVersion(): Promise<boolean> {
  const page = await (await fetch(location.href, {cache: 'reload'})).text();
  const scripts = page.match(/\/_expo\/[\w./-]+\.js/g) ?? [];
  const ours = Array.from(document.scripts, ({src}) => src).join();
  if (scripts.every((script) => ours.includes(script))) return false;
  return (await Promise.all(scripts.map(isThere))).every(Boolean);
}

/** For whoever lacks a later script. */
export async function takeNewVersion(): Promise<void> {
  if (isLooking || !mayLoad()) return;
  isLooking = true;
  try {
    const isDue = Date.now() - Number(sessionStorage.getItem(LOADED_AT)) > PAUSE;
    if (!isDue || !(await hasNewVersion()) || !mayLoad()) return;
    // A tab that can keep nothing fails here and stays as it is: it might be loaded without end.
    sessionStorage.setItem(LOADED_AT, String(Date.now()));
    if (awaited === 'screen') {
      const {name, params} = navigationRef.getCurrentRoute() ?? {};
      sessionStorage.setItem(SCREEN, JSON.stringify({name, params}));
      // The link that has opened the shop would put its own page over that one.
      history.replaceState(history.state, '', '/');
    }
    await restartApp();
  } catch (error) {
    console.warn('It is not known whether there is a new version', error);
  } finally {
    isLooking = false;
  }
}

/** The screen that was in front when the page was loaded anew. */
export function screenToOpen(): {name: string; params?: object} | undefined {
  try {
    const screen = sessionStorage.getItem(SCREEN);
    sessionStorage.removeItem(SCREEN);
    return screen ? JSON.parse(screen) : undefined;
  } catch {
    return undefined;
  }
}
