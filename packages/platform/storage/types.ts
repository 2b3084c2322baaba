/** Texts kept on the device under keys. */
export interface TextStore {
  get(key: string): Promise<string | null>;
  /** At once, where others may write too: other tabs of the browser. */
  peek?(key: string): string | null;
  set(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
}

/** By another tab. A busy one hears of it late, and can have written over it by then. */
export interface ForeignWrite {
  key: string | null;
  newValue: string | null;
}

/** Values kept on the device as JSON. */
export interface ValueStore {
  get<T>(key: string): Promise<T | undefined>;
  save(key: string, value: unknown): Promise<void>;
  /** Merges members into the stored record; creates a missing one. */
  update(key: string, change: object): Promise<void>;
  delete(key: string): Promise<void>;
}
