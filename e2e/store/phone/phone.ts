/** A phone that runs a bundle as it is. Only what is Java, Kotlin, Swift or C++ on a real one is played. */
import {withAnyMember} from './any-member';
import {createEngine, type Engine} from './engine';
import {createExpo, type Device, type Network} from './expo-modules';
import {createNativeModules, type Platform} from './native-modules';
import {createScreen, type View} from './screen';

interface Options {
  platform: Platform;
  code: string;
  ask: Network;
  device?: Device;
  /** Native modules that the test plays, such as a vendor's. */
  modules?: Record<string, Record<string, unknown>>;
}

/** Worklets run on the thread of the animations, which is not played: what they are given goes nowhere. */
function playWorklets({world, own}: Engine) {
  const given = (value: unknown) => value;
  const nothing = () => () => own({});
  const versionOf = (name: string): string => require(`${name}/package.json`).version;
  Object.assign(world, {
    _WORKLETS_VERSION_CPP: versionOf('react-native-worklets'),
    _REANIMATED_VERSION_CPP: versionOf('react-native-reanimated'),
    _REANIMATED_IS_REDUCED_MOTION: false,
    _IS_FABRIC: true,
    __workletsModuleProxy: withAnyMember(
      {
        ...Object.fromEntries(['', 'String', 'Number', 'Boolean'].map((kind) => [`createSerializable${kind}`, given])),
        createSerializableUndefined: () => undefined,
        createSerializableNull: () => null,
        // What the app has written to an animated value is never newer than what it reads.
        synchronizableGetBlocking: () => false,
        getStaticFeatureFlag: () => false,
        getDynamicFeatureFlag: () => false,
      },
      nothing,
    ),
    __reanimatedModuleProxy: withAnyMember(
      {
        getStaticFeatureFlag: (name: string) => name === 'USE_SYNCHRONIZABLE_FOR_MUTABLES',
        registerEventHandler: () => 1,
        registerSensor: () => 1,
        subscribeForKeyboardEvents: () => 1,
        getSettledUpdates: () => [],
      },
      nothing,
    ),
  });
}

/** The played core has no flags of its own; the gesture library asks every phone in an old way. */
const IGNORED = /^Could not access feature flag|getViewManagerConfig\('getConstants'\)/;

export function startPhone({platform, code, ask, device = {texts: new Map(), secrets: new Map()}, modules = {}}: Options) {
  const faults: string[] = [];
  const note = (error: unknown) => faults.push(String((error as Error)?.stack ?? error));
  const engine = createEngine({log: (text, level) => void (level >= 2 && !IGNORED.test(text) && faults.push(text)), fail: note});
  const {world} = engine;
  let underWay = 0;
  let lastAnswer = 0;
  const counted: Network = (...request) => {
    underWay++;
    return ask(...request).finally(() => {
      underWay--;
      lastAnswer = performance.now();
    });
  };
  const callable = new Map<string, () => Record<string, (...args: unknown[]) => void>>();
  const moduleOf = createNativeModules(platform, engine.own, {
    NativeMicrotasksCxx: {queueMicrotask: world.queueMicrotask},
    NativeIdleCallbacksCxx: {requestIdleCallback: engine.requestIdleCallback, cancelIdleCallback() {}},
    ...modules,
  });
  Object.assign(world, {
    __turboModuleProxy: moduleOf,
    nativeModuleProxy: new Proxy({}, {get: (_target, name) => (typeof name === 'symbol' ? undefined : moduleOf(name))}),
    RN$registerCallableModule: (name: string, get: () => Record<string, () => void>) => callable.set(name, get),
    __nativeComponentRegistry__hasComponent: () => true,
    expo: createExpo(device, counted),
  });
  playWorklets(engine);
  const screen = createScreen(engine);
  engine.run(code, `${platform}.js`);
  if (faults.length) throw new Error(`The bundle does not start: ${faults.join('\n')}`);
  const registry = callable.get('AppRegistry')?.() ?? (world.RN$AppRegistry as Record<string, (...args: unknown[]) => void>);
  registry.runApplication!('main', {rootTag: 1, initialProps: {}, fabric: true, concurrentRoot: true}, 1);

  return {
    platform,
    faults,
    screen,
    device,
    /** Nothing is asked for, and what was answered has been drawn. */
    isAtRest: (ms: number) => underWay === 0 && performance.now() - lastAnswer > ms && screen.stillFor() > ms,
    emit: (event: string, body?: unknown) => callable.get('RCTDeviceEventEmitter')?.().emit?.(event, engine.own(body)),
    stop: engine.stop,
  };
}

export type Phone = ReturnType<typeof startPhone>;
export type {View};
