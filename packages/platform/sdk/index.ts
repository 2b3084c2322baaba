/**
 * Outside SDKs stand behind ports. Without the vendor's SDK a stand-in answers, which plays the SDK in development; the
 * live build connects the real ones from `../vendors`, most of them before the app boots.
 */
import {absent} from './absent';
import {offerControls, withdrawControls} from './controls';
import {areSdksAwaited, connectLateSdks, mustWait, tellLater} from './late';
import {isLiveBuild} from './live';

export interface Call {
  port: string;
  method: string;
  args: unknown[];
}

interface PortOptions<T> {
  /** Methods whose result nobody needs: when their promise rejects, that is logged and no more. */
  quiet?: (keyof T & string)[];
  /** Methods whose stand-in makes up an identity, a payment or a token. In a live build they reject until the SDK is connected. */
  invents?: (keyof T & string)[];
  /** The SDK may follow the first screen. These methods wait for it, in the order of all calls; any other brings it at once. */
  patient?: (keyof T & string)[];
  /** What development and tests may do to the stand-in; reachable as `velmora.sdk.<port>`. */
  controls?: object;
  /** Puts the stand-in back to its first state. */
  reset?(): void;
}

const REMEMBERED_CALLS = 1000;

const calls: Call[] = [];
const resets: (() => void)[] = [];

const isPromise = (value: unknown): value is Promise<unknown> =>
  typeof (value as Promise<unknown> | undefined)?.then === 'function';

/** Methods that the adapter lacks stay the stand-in's. A call that throws is logged and answers nothing. */
export function createPort<T extends object>(
  name: string,
  standIn: T,
  {quiet = [], invents = [], patient, controls, reset}: PortOptions<T> = {},
): {port: T; connect(adapter: Partial<T>): void} {
  type Methods = Record<string, ((...args: unknown[]) => unknown) | undefined>;
  let adapter: Partial<T> | undefined;

  function call(method: string, args: unknown[]): unknown {
    const isQuiet = (quiet as string[]).includes(method);
    if ((patient as string[] | undefined)?.includes(method) && mustWait(`${name}.${method}`))
      return tellLater(`${name}.${method}`, args, isQuiet, (kept) => call(method, kept));
    if (patient && areSdksAwaited()) connectLateSdks();
    // In a live build, arguments are nobody else's business.
    if (!isLiveBuild) {
      calls.push({port: name, method, args});
      if (calls.length > REMEMBERED_CALLS) calls.shift();
    }
    const logFailure = (error: unknown) =>
      console.error(`${name}.${method} failed: ${(error as Error | undefined)?.message ?? 'no reason given'}`);
    try {
      const owner = ((adapter as Methods | undefined)?.[method] ? adapter : standIn) as Methods;
      const isAbsent = isLiveBuild && owner === standIn && (invents as string[]).includes(method);
      const result = isAbsent ? absent(name)() : owner[method]!(...args);
      if (!isPromise(result)) return result;
      const logged = result.then((answer) => answer, logFailure);
      return isQuiet ? logged : result;
    } catch (error) {
      logFailure(error);
      return undefined;
    }
  }

  const port: Record<string, unknown> = {};
  for (const method of Object.keys(standIn)) port[method] = (...args: unknown[]) => call(method, args);

  const offer = () => {
    if (controls && !isLiveBuild) offerControls(name, controls);
  };
  offer();
  resets.push(() => {
    adapter = undefined;
    reset?.();
    offer();
  });

  return {
    port: port as T,
    connect(given) {
      adapter = given;
      withdrawControls(name);
    },
  };
}

/** What the ports were asked since the start or the last reset; of one port, or of all. */
export function sdkCalls(port?: string): Call[] {
  return port ? calls.filter((call) => call.port === port) : [...calls];
}

/** For tests: forgets calls, adapters and what the stand-ins remember. */
export function resetSdks(): void {
  calls.length = 0;
  for (const reset of resets) reset();
}
