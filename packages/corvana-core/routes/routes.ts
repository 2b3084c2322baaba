/** Paths of the app that packages claim by pattern: "/shopify/products/:handle". */
import {redactAction} from '../analytics/redact-action';
import {applyFilters} from '../hooks/hooks';

interface RouteRequest {
  params: Record<string, string>;
  query: Record<string, unknown>;
}
type RouteHandler = (request: RouteRequest, extra?: unknown) => unknown;
interface RouteEntry {
  pattern: RegExp;
  handler: RouteHandler;
}
type RouteTarget = string | {path: string; query?: Record<string, unknown>};

const routes = new Map<string, RouteEntry>();

/** A part that begins with a colon takes one segment of the path; a slash at the end makes no difference. */
function compilePattern(pattern: string): RegExp {
  const parts = pattern.replace(/\/$/, '').split('/');
  const source = parts.map((part) => {
    const name = /^:(\w+)$/.exec(part)?.[1];
    return name ? `(?<${name}>[^/]+)` : part.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  });
  return new RegExp(`^${source.join('/')}/?$`);
}

function parseTarget(text: string): {path: string; query: Record<string, unknown>} {
  try {
    // The host only serves paths without one.
    const {pathname, searchParams} = new URL(text, 'https://app.invalid');
    return {path: pathname || text, query: Object.fromEntries(searchParams)};
  } catch {
    return {path: text, query: {}};
  }
}

/** Registering a pattern again replaces its handler and keeps its place in the order. */
export function registerRoute(pattern: string, handler: RouteHandler): void {
  routes.set(pattern, {pattern: compilePattern(pattern), handler});
}

export function getAllRoutes(): Map<string, RouteEntry> {
  return applyFilters('corvana-routes', routes);
}

/** Runs the first route that matches. Links can hold a reset token, which no log may show. */
export async function handleRoute(target: RouteTarget, extra?: unknown): Promise<unknown> {
  console.log('handleRoute', redactAction(target));
  const {path, query} = parseTarget(typeof target === 'string' ? target : target.path);
  const table = getAllRoutes();
  for (const {pattern, handler} of table.values()) {
    const match = pattern.exec(path);
    if (!match) continue;
    const ownQuery = typeof target === 'string' ? undefined : target.query;
    return handler({params: {...match.groups}, query: {...query, ...ownQuery}}, extra);
  }
  console.log(`No route found for ${redactAction(path)}`, [...table.keys()]);
  return undefined;
}
