/** The native side of Expo's modules: the device's storage, the network, and silence for the rest. */
import {randomUUID, webcrypto} from 'node:crypto';
import {withAnyMember} from './any-member';

type Answers = Record<string, unknown>;
type Listener = (...values: unknown[]) => void;

/** They name the kinds of the native side that the app extends. */
class EventEmitter {
  private listeners = new Map<string, Set<Listener>>();
  addListener(event: string, listener: Listener) {
    const own = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, own.add(listener));
    return {remove: () => void own.delete(listener)};
  }
  removeListener() {}
  removeAllListeners() {}
  emit(event: string, ...values: unknown[]) {
    for (const listener of this.listeners.get(event) ?? []) listener(...values);
  }
  listenerCount = (event: string) => this.listeners.get(event)?.size ?? 0;
}
class SharedObject extends EventEmitter {
  release() {}
}
class SharedRef extends SharedObject {}
class NativeModule extends EventEmitter {}

class VideoPlayer extends SharedObject {
  play() {}
  pause() {}
  replay() {}
  async replaceAsync() {}
}

/** Knows the few sentences with which the app's storage asks: one table of keys and texts. */
function database(texts: Map<string, string>): Answers {
  class NativeStatement extends SharedObject {
    sentence = '';
    async runAsync(_database: unknown, given: Record<string, string>) {
      const [key = '', text = ''] = Object.values(given);
      const none = {lastInsertRowId: 0, changes: 1, firstRowValues: null as string[] | null};
      if (this.sentence.startsWith('SELECT value')) return {...none, firstRowValues: texts.has(key) ? [texts.get(key)!] : null};
      if (this.sentence.startsWith('INSERT')) texts.set(key, text);
      else if (this.sentence.startsWith('DELETE')) texts.delete(key);
      else if (this.sentence.startsWith('PRAGMA user_version')) return {...none, firstRowValues: [1]};
      else throw new Error(`The played database does not know "${this.sentence}"`);
      return none;
    }
    getColumnNamesAsync = async () => [this.sentence.startsWith('PRAGMA') ? 'user_version' : 'value'];
    async stepAsync() {
      return null;
    }
    async getAllAsync() {
      return [];
    }
    async resetAsync() {}
    async finalizeAsync() {}
  }
  class NativeDatabase extends SharedObject {
    async initAsync() {}
    async closeAsync() {}
    async execAsync() {}
    async prepareAsync(statement: NativeStatement, sentence: string) {
      statement.sentence = sentence;
    }
  }
  return {NativeStatement, NativeDatabase, defaultDatabaseDirectory: '/data'};
}

const keychain = (secrets: Map<string, string>): Answers => ({
  getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
  setValueWithKeyAsync: async (text: string, key: string) => void secrets.set(key, text),
  deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
});

export interface NetworkAnswer {
  status: number;
  headers: [name: string, value: string][];
  text: string;
}
/** Rejects when there is no such host. */
export type Network = (
  address: string,
  request: {method?: string; headers?: [string, string][]; body?: Uint8Array<ArrayBuffer>},
) => Promise<NetworkAnswer>;

function network(ask: Network): Answers {
  class NativeResponse extends SharedObject {
    answer: NetworkAnswer = {status: 0, headers: [], text: ''};
    url = '';
    statusText = '';
    redirected = false;
    get _rawHeaders() {
      return this.answer.headers;
    }
    get status() {
      return this.answer.status;
    }
    async text() {
      return this.answer.text;
    }
  }
  class NativeRequest extends SharedObject {
    constructor(private response: NativeResponse) {
      super();
    }
    async start(address: string, {method, headers}: Parameters<Network>[1], body?: Uint8Array) {
      this.response.url = address;
      this.response.answer = await ask(address, {method, headers, body: body?.length ? new Uint8Array(body) : undefined});
    }
    cancel() {}
  }
  return {NativeRequest, NativeResponse};
}

/** A name in capitals is a constant, and one that begins with a capital a class. */
function memberFor(name: string): unknown {
  if (/^[A-Z_]+$/.test(name)) return undefined;
  if (/^[A-Z]/.test(name)) return class extends SharedObject {};
  return /Sync$|^is[A-Z]|^get(?!.*Async)/.test(name) ? () => null : async () => null;
}

/** Only in a development build, or of packages that the app does without. */
const ABSENT = /ExpoUpdates|DevLauncher|DevMenu|ExpoGo|Observe|AppMetrics/;

const MG_ROAD = {latitude: 12.9756, longitude: 77.6066};

export interface Device {
  texts: Map<string, string>;
  secrets: Map<string, string>;
}

export function createExpo({texts, secrets}: Device, ask: Network): object {
  const described: Record<string, Answers> = {
    ExpoSQLite: database(texts),
    ExpoSecureStore: keychain(secrets),
    ExpoFetchModule: network(ask),
    ExpoLocalization: {
      getLocales: () => [{languageTag: 'en-IN', languageCode: 'en', regionCode: 'IN', textDirection: 'ltr'}],
      getCalendars: () => [],
    },
    ExpoCrypto: {getRandomValues: (list: Uint8Array) => webcrypto.getRandomValues(list), randomUUID},
    ExpoFontLoader: {getLoadedFonts: () => [], loadAsync: async () => {}, customNativeFonts: []},
    ExponentConstants: {manifest: '{"name":"Velmora"}', appOwnership: null, executionEnvironment: 'bare', statusBarHeight: 24},
    ExpoInAppUpdates: {checkForUpdate: async () => ({updateAvailable: false})},
    ExpoLocation: {
      hasServicesEnabledAsync: async () => true,
      getCurrentPositionAsync: async () => ({coords: MG_ROAD}),
    },
    ExpoVideo: {VideoPlayer},
    ExpoAsset: {downloadAsync: async (address: string) => address},
  };
  const modules = new Map<string, object>();
  const moduleOf = (name: string) => {
    if (!modules.has(name)) modules.set(name, withAnyMember(Object.assign(new NativeModule(), described[name]), memberFor));
    return modules.get(name);
  };
  return {
    EventEmitter,
    SharedObject,
    SharedRef,
    NativeModule,
    modules: new Proxy(
      {},
      {get: (_target, name) => (typeof name === 'symbol' || ABSENT.test(name) ? undefined : moduleOf(name))},
    ),
    uuidv4: randomUUID,
    uuidv5: randomUUID,
    getViewConfig: () => ({validAttributes: {}, directEventTypes: {}}),
    reloadAppAsync: async () => {},
    installOnUIRuntime() {},
  };
}
