/**
 * Pages of the system and of SDKs, such as a picker or a payment's, stand above all overlays. On an iPhone no window below them
 * may go before they are out of sight: it would stay, unseen, over the whole app. So they take turns with the overlays.
 */
import {Platform} from 'react-native';
import {createChannel} from '../sdk/channel';
import type {Remove} from '../types';
import {type Layer, onLayers, rootLayer, takeTurn, topLayer} from './layers';

const isIos = Platform.OS === 'ios';

/** Milliseconds of a page's way in or out, on a busy phone. Most answer as they begin to leave. */
const WAY = 1000;
/** Below a payment's page stands no overlay that could go too soon, and the shopper waits for what follows it. */
const WAY_OF_PAYMENT = 700;

async function turnAbove(wanted?: Layer): Promise<Remove> {
  const removals: Remove[] = [];
  const hasTurn = await new Promise<boolean>((tell) => {
    removals.push(takeTurn(wanted ?? topLayer(), () => tell(true)));
    // Another overlay can come up or go meanwhile.
    if (!wanted) removals.push(onLayers(() => tell(false)));
  });
  const [endTurn, stopListening] = removals;
  stopListening?.();
  if (hasTurn) return endTurn!;
  endTurn!();
  return turnAbove(wanted);
}

let allGone: Promise<unknown> = Promise.resolve();

/** Whoever leads the shopper to another page waits for this: overlays go with their page. */
export async function systemPagesGone(): Promise<void> {
  let awaited: typeof allGone;
  do {
    awaited = allGone;
    await awaited;
  } while (awaited !== allGone);
}

/**
 * Waits for the turn above a layer, the topmost unless told. Above `rootLayer` it comes when no overlay stands, and none comes
 * up until it ends. The returned function is for the page's answer: the turn ends when the page is out of sight.
 */
export async function takePageTurn(layer?: Layer): Promise<Remove> {
  if (!isIos) return () => {};
  let tellGone = () => {};
  const gone = new Promise<void>((resolve) => {
    tellGone = resolve;
  });
  allGone = Promise.all([allGone, gone]);
  const endTurn = await turnAbove(layer);
  const leave = () => {
    endTurn();
    tellGone();
  };
  return () => void setTimeout(leave, layer === rootLayer ? WAY_OF_PAYMENT : WAY);
}

/** When they were opened, by what ends their turns. */
const unanswered = new Map<Remove, number>();

/** Opens a page over whatever stands. */
export async function aboveOverlays<Answer>(open: () => Promise<Answer>): Promise<Answer> {
  if (!isIos) return open();
  const endTurn = await takePageTurn();
  unanswered.set(endTurn, Date.now());
  return open().finally(() => {
    if (unanswered.delete(endTurn)) endTurn();
  });
}

const touches = createChannel<void>({passing: true});

/** Hears of each finger that reaches the app. */
export const onTouch = touches.on;

/**
 * A finger that reaches the app finds no page above it. Its answer can come much later, as when a chosen photo is fetched from
 * the cloud, or never.
 */
export function noteTouch(): void {
  touches.send();
  for (const [endTurn, opened] of unanswered) {
    if (Date.now() - opened > WAY && unanswered.delete(endTurn)) endTurn();
  }
}
