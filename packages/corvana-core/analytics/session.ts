/** The id under which analytics gathers what a shopper does in one go; a long absence ends it. */
import {type AppState, onAppState} from '#/platform/app';
import {deviceStore} from '#/platform/storage';
import {randomId} from '#/platform/values';

const SESSION_KEY = 'SESSION_ID';
const ACTIVITY_KEY = 'LAST_ACTIVITY';
/**
 * Thirty minutes in milliseconds.
 */
const SESSION_TIMEOUT = 1_800_000;

/**
 * Empty until generateNewSession has run; getSessionId then falls back to the device.
 */
let sessionId = '';
let stopListening: (() => void) | undefined;

/** Before this run has a session, the one of the previous run counts. */
export async function getSessionId(): Promise<string | undefined> {
  try {
    return sessionId || (await deviceStore.get(SESSION_KEY)) || undefined;
  } catch (error) {
    console.error('Error reading session ID:', error);
    return undefined;
  }
}

/**
 * A failed write is logged and not thrown, so callers go on without it.
 */
export async function updateLastActivity(): Promise<void> {
  try {
    await deviceStore.set(ACTIVITY_KEY, String(Date.now()));
  } catch (error) {
    console.error('Error updating last activity:', error);
  }
}

async function generateNewSession() {
  try {
    // Set in memory before the write, so the run has its new id even if the device refuses to
    // store it.
    sessionId = randomId();
    await deviceStore.set(SESSION_KEY, sessionId);
    await updateLastActivity();
  } catch (error) {
    console.error('Error generating new session ID:', error);
  }
}

async function checkAndUpdateSession() {
  try {
    const lastActivity = await deviceStore.get(ACTIVITY_KEY);
    // After 29 minutes the session goes on and after 30 it ends. No stored time also ends it,
    // while an unreadable one gives NaN, for which the comparison is false, and the session goes
    // on.
    const ended = !lastActivity || Date.now() - Number.parseInt(lastActivity, 10) >= SESSION_TIMEOUT;
    await (ended ? generateNewSession() : updateLastActivity());
  } catch (error) {
    console.error('Error checking and updating session:', error);
  }
}

export async function handleAppStateChange(state: AppState): Promise<void> {
  try {
    // Other states write nothing, so the stored time is not renewed when the app is left.
    if (state === 'active') await checkAndUpdateSession();
  } catch (error) {
    console.error('Error handling app state change:', error);
  }
}

/** Every start of the app begins a new session. */
export async function initSession(): Promise<void> {
  try {
    await generateNewSession();
    // Drops the listener of an earlier call; with two, one return to the app would be checked
    // twice.
    stopListening?.();
    stopListening = onAppState(handleAppStateChange);
  } catch (error) {
    console.error('Error initializing SessionManager:', error);
  }
}

/**
 * Stops the listening only; the session id stays in memory and on the device.
 */
export function dispose(): void {
  try {
    stopListening?.();
    stopListening = undefined;
  } catch (error) {
    console.error('Error disposing SessionManager:', error);
  }
}
