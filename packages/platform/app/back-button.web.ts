/**
 * The browser's back button, answered as on Android. One entry of the history stands guard above the page's own: "back"
 * leads from the guard to the page, the handlers are asked there, and the way forward puts the guard up again. Only when
 * nobody answers does the browser leave.
 */
import type {Remove} from '../types';
import type {BackHandler} from './types';

const GUARD = {velmora: 'guard'};

const handlers: BackHandler[] = [];
let listening = false;
let guarded = false;
let leaving = false;

const onGuard = () => (history.state as typeof GUARD | null)?.velmora === GUARD.velmora;

/** Browsers skip entries that no press has added, and to WebKit a touch is none before its click. */
function putUpGuard(): void {
  if (guarded) return;
  guarded = true;
  leaving = false;
  if (!onGuard()) history.pushState({...history.state, ...GUARD}, '');
}

function answered(): boolean {
  for (const handler of [...handlers].reverse()) {
    try {
      if (handler()) return true;
    } catch (error) {
      console.error('A back handler failed', error);
    }
  }
  return false;
}

function onHistory(): void {
  if (onGuard() || !guarded || leaving) return;
  if (answered()) {
    history.forward();
    return;
  }
  guarded = false;
  leaving = true;
  history.back();
}

/** Two quick steps back leave the page before it hears of the first. Shown again, it is as it was left. */
function lookWhereItStands(): void {
  guarded = onGuard();
}

function listen(): void {
  if (listening) return;
  listening = true;
  lookWhereItStands();
  window.addEventListener('pageshow', lookWhereItStands);
  window.addEventListener('popstate', onHistory);
  window.addEventListener('click', putUpGuard, true);
  window.addEventListener('keydown', putUpGuard, true);
}

/** Asks the newest handler first. */
export function onBackPress(handler: BackHandler): Remove {
  listen();
  const entry: BackHandler = () => handler();
  handlers.push(entry);
  return () => {
    const index = handlers.indexOf(entry);
    if (index >= 0) handlers.splice(index, 1);
  };
}

/**
 * A frame's steps are steps of the whole tab, and stay in its history when the frame has gone: as many presses of "back" would
 * do nothing. One step to the page passes them all, and with the guard in front again they lie ahead.
 */
export function passFrameSteps(): void {
  if (!guarded || !onGuard() || typeof navigation === 'undefined') return;
  const remove = onBackPress(() => {
    remove();
    return true;
  });
  navigation.back();
}
