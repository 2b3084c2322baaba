/**
 * The named hooks through which packages extend one another. A filter passes a value from callback to callback, an
 * action tells all callbacks. Lower priorities run first, equal ones in the order of registration.
 */

// biome-ignore lint/suspicious/noExplicitAny: each hook has arguments of its own, told where the hook is applied
type Callback = (...args: any[]) => any;
interface Handler {
  callback: Callback;
  priority: number;
  /** Who registered it; only a label. */
  namespace: string;
}
type Hooks = Map<string, readonly Handler[]>;

const filters: Hooks = new Map();
const actions: Hooks = new Map();

/** Lists are replaced, not changed, so that a callback may register another one while its hook is running. */
function insert(hooks: Hooks, name: string, handler: Handler) {
  const handlers = hooks.get(name) ?? [];
  const later = handlers.findIndex(({priority}) => priority > handler.priority);
  const place = later < 0 ? handlers.length : later;
  hooks.set(name, [...handlers.slice(0, place), handler, ...handlers.slice(place)]);
}

export function addFilter(name: string, namespace: string, callback: Callback, priority = 10): void {
  insert(filters, name, {callback, priority, namespace});
}

export function applyFilters<Value>(name: string, value: Value, ...args: unknown[]): Value {
  let current = value;
  for (const {callback} of filters.get(name) ?? []) current = callback(current, ...args);
  return current;
}

export function addAction(name: string, namespace: string, callback: Callback, priority = 10): void {
  insert(actions, name, {callback, priority, namespace});
}

export function doAction(name: string, ...args: unknown[]): void {
  for (const {callback} of actions.get(name) ?? []) callback(...args);
}
