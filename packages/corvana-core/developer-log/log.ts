/** What the app tells its developers while developer mode is on: kept on the device, and sent to the event service. */
import {osName} from '#/platform/device';
import {request} from '#/platform/http';
import {redactAction} from '../analytics/redact-action';
import {getOption} from '../settings/build-config';

export interface DeveloperLogEntry {
  /** The arguments of the call, without their secrets. */
  data: unknown[];
  __timeStamp: number;
}

let active = false;
let entries: DeveloperLogEntry[] = [];
let session = {installId: '', sessionId: ''};

export function activateDeveloperMode(): void {
  active = true;
}

export function deActivateDeveloperMode(): void {
  active = false;
}

export function isDeveloperModeActivated(): boolean {
  return active;
}

/** Told by whoever opens the session at the event service. */
export function setEventSession(opened: {installId: string; sessionId: string}): void {
  session = opened;
}

async function send(entry: DeveloperLogEntry) {
  const log = {
    params: entry,
    app_name: getOption('appname'),
    project_id: getOption('project_id'),
    device_os: osName(),
    install_id: session.installId,
    session_id: session.sessionId,
  };
  try {
    await request('POST', `${getOption('eventServiceBaseUrl', '')}/v2/events/app-logs`, {body: {logs: [log]}});
  } catch {
    // The entry stays in the list; a log about the log would help nobody.
  }
}

/** Does nothing while developer mode is off, so that it may be called anywhere. */
export function log(...data: unknown[]): void {
  if (!active) return;
  const entry = {data: redactAction(data), __timeStamp: Date.now()};
  send(entry);
  entries.unshift(entry);
}

/** Newest first. */
export function getLogs(): DeveloperLogEntry[] {
  return entries;
}

/** A list handed out before keeps its entries. */
export function clearLogs(): void {
  entries = [];
}
