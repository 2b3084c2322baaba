/** Bundles of code that add views, plugins and themes after the app was built. */
import {request} from '#/platform/http';
import {runModule} from '#/platform/script';
import {getApiBaseUrl} from '../configuration/addresses';
import {getOption} from '../settings/build-config';

type BundleExports = Record<string, unknown>;

const bundleCodeCache = new Map<string, string>();
const bundleExportsCache = new Map<string, BundleExports>();
const modules = new Map<string, () => unknown>();
const laterModules = new Map<string, () => Promise<{default: unknown}>>();

/** Lets bundles require a module under this name; it is loaded when the first one asks for it. */
export function registerModule(name: string, load: () => unknown): void {
  modules.set(name, load);
}

/** The same for a module that may not be on the device yet. Bundles cannot wait, so it is fetched before one that names it. */
export function registerLaterModule(name: string, fetchModule: () => Promise<{default: unknown}>): void {
  laterModules.set(name, fetchModule);
}

async function fetchLaterModules(code: string): Promise<void> {
  for (const [name, fetchModule] of laterModules) {
    if (!code.includes(name)) continue;
    const names = (await fetchModule()).default;
    registerModule(name, () => names);
    laterModules.delete(name);
  }
}

export function dynamicRequire(name: string): unknown {
  return modules.get(name)?.();
}

/** Bundles run with all rights of the app: they come over a secure connection and from the hosts of the settings only. */
function isTrusted(address: string): boolean {
  try {
    const {protocol, host} = new URL(address);
    const hosts = getOption<string[]>('trustedBundleHosts') ?? [new URL(getApiBaseUrl()).host];
    return protocol === 'https:' && hosts.includes(host);
  } catch {
    return false;
  }
}

async function fetchCode(url: string): Promise<string> {
  const answer = await request<string>('GET', url, {as: 'text'});
  if (!isTrusted(answer.url)) throw new Error('The bundle was redirected to an address that is not trusted');
  return answer.data;
}

interface BundleOptions {
  url: string;
  bundleId?: string;
  debug?: boolean;
}

export async function loadBundle({url, debug = false, bundleId = url}: BundleOptions): Promise<BundleExports | undefined> {
  const log = debug ? console.log : () => {};
  try {
    if (!isTrusted(url)) throw new Error('The address of the bundle is not trusted');
    if (!bundleCodeCache.has(bundleId)) {
      log(`Fetching bundle from URL: ${url}`);
      bundleCodeCache.set(bundleId, await fetchCode(url));
      log('Bundle fetched and cached');
    }
    const bundleCode = bundleCodeCache.get(bundleId) ?? '';
    await fetchLaterModules(bundleCode);
    log('Running bundle...');
    return runBundle({bundleCode, bundleId});
  } catch (error) {
    console.error('Error loading bundle', error);
    return undefined;
  }
}

interface RunOptions {
  bundleCode: string;
  bundleId: string;
  forceRun?: boolean;
}

/** Runs a bundle once and remembers what it exports; one that fails runs again the next time. */
export function runBundle({bundleCode, bundleId, forceRun = false}: RunOptions): BundleExports | undefined {
  const known = bundleExportsCache.get(bundleId);
  if (known && !forceRun) {
    console.log(`Using cached bundle exports: ${bundleId}`);
    return known;
  }
  try {
    const exports: BundleExports = {};
    runModule(bundleCode, {require: dynamicRequire, exports});
    bundleExportsCache.set(bundleId, exports);
    console.log(`Bundle executed: ${bundleId}`);
    return exports;
  } catch (error) {
    console.error(`Error running bundle: ${bundleId}`, error);
    return undefined;
  }
}

export function resetCodeCache(): void {
  bundleCodeCache.clear();
  bundleExportsCache.clear();
  console.log('Code cache reset');
}
