import {createPort} from '#/platform/sdk';
import {installationText} from '#/platform/sdk/installation';

type Parameters = Record<string, unknown>;

interface FirebaseTrace {
  setAttribute(name: string, value: string): void;
  stop(): void;
}

const {port: analytics, connect: connectAnalytics} = createPort(
  'firebase',
  {
    logEvent(_name: string, _parameters?: Parameters): void | Promise<void> {},
    setUserId(_id: string | null): void | Promise<void> {},
    setUserProperty(_name: string, _value: string | null): void | Promise<void> {},
    appInstanceId: (): Promise<string | null> => installationText('firebase.app-instance'),
    installationId: (): Promise<string> => installationText('firebase.installation'),
    startTrace: (_name: string): FirebaseTrace | Promise<FirebaseTrace> => ({setAttribute() {}, stop() {}}),
  },
  {quiet: ['logEvent', 'setUserId', 'setUserProperty']},
);

const {port: crash, connect: connectCrash} = createPort(
  'firebase.crash',
  {
    log(_text: string): void | Promise<void> {},
    recordError(_error: Error): void | Promise<void> {},
  },
  {quiet: ['log', 'recordError']},
);

let values: Record<string, string> = {};
const setValues = (given: Record<string, string | number | boolean>) => {
  for (const [key, value] of Object.entries(given)) values[key] = String(value);
};

const {port: remoteValues, connect: connectRemoteValues} = createPort(
  'firebase.remoteValues',
  {
    /** Fetches the values; the defaults hold until then, and where there are none. */
    async load(defaults: Record<string, string | number | boolean>): Promise<void> {
      setValues({...defaults, ...values});
    },
    text: (key: string): string => values[key] ?? '',
  },
  {
    quiet: ['load'],
    controls: {set: setValues},
    reset: () => {
      values = {};
    },
  },
);

/** A trace that works whatever the SDK does. Attributes and the end wait until the SDK has started it. */
function startTrace(name: string): FirebaseTrace {
  const started = Promise.resolve(analytics.startTrace(name)).catch(() => undefined);
  const tell = (step: (trace: FirebaseTrace | undefined) => unknown) =>
    void started.then(step).catch((error) => console.error(`firebase.startTrace failed: ${error?.message}`));
  return {
    setAttribute: (attribute, value) => tell((trace) => trace?.setAttribute(attribute, value)),
    stop: () => tell((trace) => trace?.stop()),
  };
}

export const firebase = {...analytics, startTrace, crash, remoteValues};

/** For the live build. */
export function connectFirebase(adapter: {
  analytics?: Partial<typeof analytics>;
  crash?: Partial<typeof crash>;
  remoteValues?: Partial<typeof remoteValues>;
}): void {
  if (adapter.analytics) connectAnalytics(adapter.analytics);
  if (adapter.crash) connectCrash(adapter.crash);
  if (adapter.remoteValues) connectRemoteValues(adapter.remoteValues);
}
