/*
 * Sends the requests to Findify. They all pass through ask, which adds the key, the user and the
 * time, rejects an unreadable reply and drops the gaps of the rest. The settings are read at each
 * call, so activation has to fill the holder before the first request.
 */
import {dropGaps} from '#/corvana-core/data-sources/gaps';
import {getOption} from '#/corvana-core/settings/build-config';
import type {AnyRecord} from '#/corvana-core/types';
import {request} from '#/platform/http';
import type {ListRequest} from '#/plugins/search-providers/consumers';
import type {SearchProviderPromoItem} from '#/plugins/search-providers/shapes';
import {settingsHolder} from '#/plugins/settings-holder';

export const {getSettings, setSettings} = settingsHolder<{key?: string; user_uid?: string; user_sid?: string}>();

interface FindifyVariant {
  id: string;
  availability?: boolean;
  price?: number;
  compare_at?: number | null;
  sku?: string;
  weight_grams?: number;
  image_url?: string;
  size?: string[];
}

export interface FindifyItem {
  id: string;
  title?: string;
  sku?: string[];
  tags?: string[];
  availability?: boolean;
  /** The lowest and the highest. */
  price?: number[];
  size?: string[];
  image_url?: string;
  image_2_url?: string;
  image?: {alt?: string; height?: number; width?: number};
  variants?: FindifyVariant[];
  'reviews.average_score'?: number;
  'reviews.count'?: number;
  custom_fields?: Record<string, unknown>;
}

/**
 * One type serves all endpoints, so each field is optional and a reader must expect it to be
 * missing.
 */
export interface FindifyReply {
  suggestions?: {value?: string; trackingParameters?: string}[];
  items?: FindifyItem[];
  facets?: {name: string; type?: string; values?: {value: string; count?: number; from?: number; to?: number}[]}[];
  promoSpots?: SearchProviderPromoItem[];
  meta?: AnyRecord;
  banner?: {products?: {name?: string; imageUrl?: string}};
}

/**
 * Also used by convertPage to place promotions, so the requested limit and that calculation stay
 * in step.
 */
export const PAGE_SIZE = 8;
const suggestion_limit = 5;

/**
 * Pages count from 1, and a missing page is the first: page 3 gives offset 16.
 */
const placeOf = (page = 1) => ({limit: PAGE_SIZE, offset: PAGE_SIZE * (page - 1)});

async function ask(path: string, about: AnyRecord, more: AnyRecord = {}): Promise<FindifyReply> {
  const {key = '', user_uid: uid, user_sid: sid} = getSettings();
  const body = {user: {uid, sid}, ...about, t_client: Date.now(), ...more};
  const {data} = await request('POST', `${getOption('findifyBaseUrl', '')}/v3/${path}`, {headers: {'X-Key': key}, body});
  // Stops null, empty and plain text answers here, so that the conversions can take fields from
  // the reply.
  if (!data || typeof data !== 'object') throw new Error("Findify's answer cannot be read");
  return dropGaps(data);
}

/** One segment of a path, whatever a link has put into it. Addresses take "." and ".." for steps, also when encoded. */
function segment(text: string): string {
  // Encoding leaves dots as they are, so these two names have to be refused. A slash is encoded:
  // "../../search" becomes "..%2F..%2Fsearch", still one segment.
  if (/^\.\.?$/.test(text)) throw new Error(`"${text}" names nothing`);
  return encodeURIComponent(text);
}

export const getSearchAutocomplete = (q: string) => ask('autocomplete', {q, suggestion_limit});

export const getSearchResult = (q: string, {page, sort, filters}: ListRequest) =>
  ask('search', {q, suggestion_limit, ...placeOf(page)}, {sort, filters});

/**
 * Being async turns an error thrown by segment into a rejected promise, so callers meet one kind
 * of failure.
 */
export const getCollectionData = async (handle: string, {page, sort, filters}: ListRequest = {}) =>
  ask(`smart-collection/collections/${segment(handle)}`, {...placeOf(page), suggestion_limit}, {sort, filters});

export const getProductRecommendations = async (slot: string, productIDs: string[]) =>
  ask(`recommend/${segment(slot)}`, {limit: PAGE_SIZE, slot, offset: 0, suggestion_limit}, {item_ids: productIDs});
