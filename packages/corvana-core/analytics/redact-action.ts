const SECRET_NAME = /password|token|otp|secret/i;
const MASK = '***';

/** How often an address is packed into a parameter of another one, at most. */
const PACKED_DEPTH = 3;

/** Values may be addresses themselves: they are looked through once unpacked. */
function maskValue(value: string, depth: number): string {
  if (depth > PACKED_DEPTH || !value.includes('%')) return value;
  try {
    const plain = decodeURIComponent(value);
    const masked = maskText(plain, depth);
    return masked === plain ? value : encodeURIComponent(masked);
  } catch {
    return value;
  }
}

/** A "key" opens a cart or an order when it is part of an address; elsewhere it is the name of an attribute. */
const isSecretParameter = (name: string) => name === 'key' || SECRET_NAME.test(name);

/** Push messages carry their action as a text. */
function maskJson(text: string): string | undefined {
  if (!/^\s*[{[]/.test(text)) return undefined;
  try {
    const value: unknown = JSON.parse(text);
    const masked = redactAction(value);
    return masked === value ? text : JSON.stringify(masked);
  } catch {
    return undefined;
  }
}

/** In addresses: the code of a link that sets a password, signs in or shows an order, and the parameters that are named like a secret. */
function maskText(text: string, depth = 0): string {
  return (
    maskJson(text) ??
    text
      .replace(/(account\/(?:reset|activate|login\/multipass)\/|\/orders\/)[^\s"'<>]+/gi, `$1${MASK}`)
      .replace(
        /([?&#])([^=?&#\s]+)=([^&#\s"'<>]+)/g,
        (_, mark, name, value) => `${mark}${name}=${isSecretParameter(name) ? MASK : maskValue(value, depth + 1)}`,
      )
  );
}

function isPlain(value: unknown): value is Record<string, unknown> {
  if (typeof value !== 'object' || value === null) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null || Array.isArray(value);
}

function holdsSecret(value: unknown, seen: Set<unknown>): boolean {
  if (typeof value === 'string') return maskText(value) !== value;
  if (!isPlain(value) || seen.has(value)) return false;
  seen.add(value);
  const named = !Array.isArray(value);
  return Object.entries(value).some(([name, member]) => (named && SECRET_NAME.test(name)) || holdsSecret(member, seen));
}

function copy(value: unknown, copies: Map<unknown, unknown>): unknown {
  if (typeof value === 'string') return maskText(value);
  if (!isPlain(value)) return value;
  if (copies.has(value)) return copies.get(value);
  const named = !Array.isArray(value);
  const result: Record<string, unknown> = named ? {} : ([] as unknown as Record<string, unknown>);
  copies.set(value, result);
  for (const [name, member] of Object.entries(value)) {
    result[name] = named && SECRET_NAME.test(name) ? MASK : copy(member, copies);
  }
  return result;
}

/**
 * What analytics, the event bus and logs may see of an action: passwords, tokens and one-time codes become "***", at any
 * depth. An action without secrets is given back as it is.
 */
export function redactAction<Value>(action: Value): Value {
  return holdsSecret(action, new Set()) ? (copy(action, new Map()) as Value) : action;
}
