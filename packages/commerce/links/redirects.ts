/** The redirects that a shop's owner keeps in the store: "/sale" leads to the collection of the season. */
import {joinParts} from '#/platform/values';
import {runCachedQuery} from '../storefront/request';
import type {Edges} from '../types';

const RedirectUrls = `query RedirectUrls($path: String!) {
  urlRedirects(query: $path, first: 10) {edges {node {id path target}}}
}`;

const MOST_LOOKUPS = 10;

/** The store searches for the path, and so answers those that only resemble it too. */
async function targetOf(path: string): Promise<string | undefined> {
  type Answer = {urlRedirects?: Edges<{path: string; target: string}> | null} | null;
  const answer = await runCachedQuery<Answer>(RedirectUrls, {path}, [`urlRedirects-${path}`]);
  return answer?.urlRedirects?.edges.find(({node}) => node.path === path)?.node.target;
}

/** Where the redirects end that begin at this path; nothing when there is none, or they go round or on and on. */
export async function fetchShopifyRedirects(start: string): Promise<string | undefined> {
  const visited = new Set<string>();
  for (let path = start; !visited.has(path) && visited.size < MOST_LOOKUPS; ) {
    visited.add(path);
    const target = await targetOf(path);
    if (!target) return path === start ? undefined : path;
    path = target;
  }
  return undefined;
}

const ADDRESS = /^((?:https?:\/\/)?[^/?#]+)?(\/[^?#]*)?(?:\?([^#]*))?(#.*)?/s;

/** Nothing for a text without a host. */
export function extractPathname(address: string): string | undefined {
  const [, site, path = '/'] = ADDRESS.exec(address)!;
  return site ? path : undefined;
}

/** The address with the target in the place of its path, or of its site too where the target names one. Both queries stay. */
export function redirected(address: string, target: string): string {
  const [, site, , query, fragment] = ADDRESS.exec(address)!;
  const [, newSite, path = '', newQuery, newFragment] = ADDRESS.exec(target)!;
  const queries = joinParts([newQuery, query], '&');
  return `${newSite ?? site}${path}${queries && `?${queries}`}${newFragment ?? fragment ?? ''}`;
}
