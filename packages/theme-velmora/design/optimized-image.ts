import {getSettings} from '../settings/settings';

type Rules = Record<string, unknown>;

const SURFACES: Record<string, string> = {collection: 'Collection', pdp: 'PDP', cart: 'Cart'};

/** Operators also write the setting with bare names and single quotes. */
function readRules(text: string): Rules {
  try {
    return JSON.parse(text.replace(/(\w+):/g, '"$1":').replace(/'([^']*)'/g, '"$1"')) ?? {};
  } catch (error) {
    console.error('Failed to parse imageResize:', error);
    return {};
  }
}

/** Every picture of every tile asks. */
let last: {text?: string; rules: Rules} = {rules: {}};

function rules(): Rules {
  const text = getSettings().imageResize;
  if (text !== last.text) last = {text, rules: typeof text === 'string' ? readRules(text) : {}};
  return last.rules;
}

function withSize(url: string, size: string): string {
  const [path = '', ...query] = url.split('?');
  if (url.includes('_large')) return [path.replace('_large', `_${size}`), ...query].join('?');
  const dot = path.lastIndexOf('.');
  if (dot < 0) return `${url}_${size}`;
  // A dot before the last slash belongs to the host.
  return dot < path.lastIndexOf('/') ? url : [`${path.slice(0, dot)}_${size}${path.slice(dot)}`, ...query].join('?');
}

/** The address of a smaller copy of the picture, where the shop has set one for that surface. */
export function getOptimizedImageUrl<Url extends string | null | undefined>(url: Url, surface = 'home'): Url | string {
  const name = SURFACES[surface] ?? 'Home';
  const {[`enableImageResize${name}`]: isOn, [`imageSizeEndStr${name}`]: size = '300x'} = rules();
  return !url || Number(isOn) !== 1 || /_\d+x/.test(url) ? url : withSize(url, String(size));
}
