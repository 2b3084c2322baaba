/**
 * A tab that the browser restores has kept its page and the first scripts. After a release the later ones can be gone from the
 * server: then the page is loaded anew, and brings the new version.
 */
import {restartApp} from '../app';
import {navigationRef} from '../navigation/ref';

/** What the history's entry keeps over a load, also where the browser allows no storage. */
interface Kept {
  /** When the page was loaded anew for this, and the screen that is to open then. */
  newVersionAt?: number;
  newVersionScreen?: string;
  /** The page's link was followed before. */
  opened?: boolean;
}
const kept = (): Kept => history.state ?? {};

/** Where something on the way rewrites pages, each of them may seem to be new. Only a press may load sooner. */
const PAUSE = 10 * 60_000;

/** What the shopper waits for. Whoever touches the page has something to lose: a text, a payment, another screen. */
let awaited: 'start' | 'screen' | undefined;
let isLooking = false;

/** From the start on, and again from a press that asks once more for what is missing on a screen. */
export function awaitScripts(of: 'start' | 'screen'): void {
  // A link that is followed for the first time may be filling the cart, and would not do so again.
  if (of === 'start' && !kept().opened) return;
  awaited = of;
  for (const touch of ['pointerdown', 'click', 'keydown'])
    addEventListener(touch, () => (awaited = undefined), {capture: true, once: true});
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
    const isDue = awaited === 'screen' || Date.now() - (kept().newVersionAt ?? 0) > PAUSE;
    if (!isDue || !(await hasNewVersion()) || !mayLoad()) return;
    const next: Kept = {...kept(), newVersionAt: Date.now()};
    if (awaited === 'screen') {
      const {name, params} = navigationRef.getCurrentRoute() ?? {};
      next.newVersionScreen = JSON.stringify({name, params});
    }
    // The link that has opened the shop would put its own page over that screen.
    history.replaceState(next, '', next.newVersionScreen && '/');
    await restartApp();
  } catch (error) {
    console.warn('It is not known whether there is a new version', error);
  } finally {
    isLooking = false;
  }
}

/** The screen that was in front when the page was loaded anew. */
export function screenToOpen(): {name: string; params?: object} | undefined {
  const {newVersionScreen, ...rest} = kept();
  if (!newVersionScreen) return undefined;
  history.replaceState(rest, '');
  return JSON.parse(newVersionScreen);
}
