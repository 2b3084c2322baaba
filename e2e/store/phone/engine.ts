/** A realm of its own, with what the phones' engine and React Native's host give to a bundle, and nothing of Node's. */
import vm from 'node:vm';

export type World = typeof globalThis & Record<string, unknown>;

/** What Hermes lacks, as `e2e/phones/globals.js` has it. */
const NOT_ON_PHONES = `
for (const name of ['FinalizationRegistry', 'SharedArrayBuffer', 'Atomics', 'WebAssembly']) delete globalThis[name];
for (const name of ['toSorted', 'toReversed', 'toSpliced', 'with']) delete Array.prototype[name];
for (const name of ['PluralRules', 'RelativeTimeFormat', 'ListFormat', 'DisplayNames', 'Segmenter', 'Locale', 'supportedValuesOf'])
  delete Intl[name];
delete Object.groupBy;
delete Map.groupBy;
delete Array.fromAsync;`;

const PRIORITIES = {Immediate: 1, UserBlocking: 2, Normal: 3, Low: 4, Idle: 5};

/** React hands its work over in tasks that can go on later. */
function createScheduler(soon: (task: () => void) => void) {
  type Work = (isLate: boolean) => unknown;
  const run = (task: {work: Work | null}) => {
    if (!task.work) return;
    const next = task.work(false);
    task.work = typeof next === 'function' ? (next as Work) : null;
    if (task.work) soon(() => run(task));
  };
  return {
    unstable_scheduleCallback(_priority: number, work: Work) {
      const task = {work};
      soon(() => run(task));
      return task;
    },
    unstable_cancelCallback(task: {work: Work | null}) {
      task.work = null;
    },
    unstable_shouldYield: () => false,
    unstable_requestPaint() {},
    unstable_now: () => performance.now(),
    unstable_getCurrentPriorityLevel: () => PRIORITIES.Normal,
    ...Object.fromEntries(Object.entries(PRIORITIES).map(([name, level]) => [`unstable_${name}Priority`, level])),
  };
}

/** `log` hears the console, `fail` each error that nobody has caught. */
export function createEngine({log, fail}: {log(text: string, level: number): void; fail(error: unknown): void}) {
  const world = vm.createContext(vm.constants.DONT_CONTEXTIFY as unknown as object) as World;
  vm.runInContext(NOT_ON_PHONES, world);

  const timers = new Set<NodeJS.Timeout>();
  /** What a task throws would end this process. */
  const guarded =
    (task: (...args: unknown[]) => void, ...args: unknown[]) =>
    () => {
      try {
        task(...args);
      } catch (error) {
        fail(error);
      }
    };
  const later =
    (repeats: boolean) =>
    (task: (...args: unknown[]) => void, wait?: number, ...args: unknown[]) => {
      const guardedTask = guarded(task, ...args);
      const run = () => {
        if (!repeats) timers.delete(timer);
        guardedTask();
      };
      const timer = repeats ? setInterval(run, wait) : setTimeout(run, wait);
      timers.add(timer);
      return timer;
    };
  const end = (timer?: NodeJS.Timeout) => {
    clearTimeout(timer);
    if (timer) timers.delete(timer);
  };
  const soon = later(false);
  const idle = {didTimeout: false, timeRemaining: () => 20};
  const requestIdleCallback = (task: (deadline: typeof idle) => void) => soon(() => task(idle), 20);

  Object.assign(world, {
    window: world,
    self: world,
    global: world,
    setTimeout: soon,
    setInterval: later(true),
    setImmediate: (task: () => void) => soon(task, 0),
    clearTimeout: end,
    clearInterval: end,
    clearImmediate: end,
    requestAnimationFrame: (draw: (now: number) => void) => soon(() => draw(performance.now()), 16),
    cancelAnimationFrame: end,
    requestIdleCallback,
    cancelIdleCallback: end,
    queueMicrotask: (task: () => void) => queueMicrotask(guarded(task)),
    performance: {now: () => performance.now(), mark() {}, measure() {}},
    TextEncoder,
    atob,
    btoa,
    nativeLoggingHook: log,
    nativeRuntimeScheduler: createScheduler((task) => void setImmediate(guarded(task))),
    HermesInternal: {
      getRuntimeProperties: () => ({'OSS Release Version': 'played'}),
      hasPromise: () => true,
      enablePromiseRejectionTracker() {},
      useEngineQueue: () => true,
    },
    RN$Bridgeless: true,
    RN$enableMicrotasksInReact: true,
    RN$handleException(error: unknown, isFatal: boolean) {
      if (isFatal) fail(error);
      return true;
    },
  });

  const read = vm.runInContext('(text) => JSON.parse(text)', world) as (text: string) => unknown;
  return {
    world,
    /** The same data as records of this realm: the app tells those of another one from its own. */
    own: <Data>(data: Data) => (data && typeof data === 'object' ? (read(JSON.stringify(data)) as Data) : data),
    run: (code: string, filename: string) => vm.runInContext(code, world, {filename}),
    requestIdleCallback,
    stop() {
      for (const timer of timers) clearTimeout(timer);
    },
  };
}

export type Engine = ReturnType<typeof createEngine>;
