import type {AnyRecord} from '#/corvana-core/types';

type Place = {type: string; key: string};
type MappedKey = {type: string; maping_key: string; mapKey: string};

const table = <Value>(): Record<string, Value> => Object.create(null);

/** Resource type → key → value. */
let resources = table<unknown>();
/** Resource type → kind of secondary key ("handle") → secondary key → key, or null where no resource exists. */
const mappings = table<Record<string, Record<string, string | null>>>();

function resourcesOf(type: string): AnyRecord | undefined {
  const found = resources[type];
  return found && typeof found === 'object' ? (found as AnyRecord) : undefined;
}

/** Products, pages and the like that the app has already seen, kept in memory until it ends. */
export const resourceStore = {
  getItem({type, key, defaultValue = false}: Place & {defaultValue?: unknown}): unknown {
    return resourcesOf(type)?.[key] || defaultValue;
  },
  setItem({type, key, value}: Place & {value: unknown}): void {
    const items = resourcesOf(type) ?? table<unknown>();
    items[key] = value;
    resources[type] = items;
  },
  removeItem({type, key}: Place): void {
    const items = resourcesOf(type);
    if (items?.[key]) delete items[key];
  },
  clearByType({type}: {type: string}): void {
    if (resources[type]) resources[type] = table<unknown>();
  },
  getAll({type}: {type: string}): AnyRecord {
    return resourcesOf(type) ?? {};
  },
  setMaping({type, maping_key, mapKey, targetObjectId}: MappedKey & {targetObjectId: string | null}): void {
    mappings[type] ??= table();
    mappings[type][maping_key] ??= table();
    mappings[type][maping_key][mapKey] = targetObjectId;
  },
  /** The resource; null when it is known not to exist, false when nobody has looked for it yet. */
  getMapedObject({type, maping_key, mapKey}: MappedKey): unknown {
    const key = mappings[type]?.[maping_key]?.[mapKey];
    if (key === undefined) return false;
    return key === null ? null : resourceStore.getItem({type, key});
  },
  get(type: string): unknown {
    return resources[type] ?? null;
  },
  set(type: string, value: unknown): void {
    resources[type] = value;
  },
  clear(): void {
    resources = table();
  },
};
