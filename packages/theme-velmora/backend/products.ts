import {useRef} from 'react';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {getOption} from '#/corvana-core/settings/build-config';
import {serviceKey} from '#/corvana-core/settings/keys';
import {request} from '#/platform/http';
import {useQuery} from '#/platform/query';
import {askBackend, Config, getFromBackend, type Wrapped} from './client';

export type Metafields = Record<string, string>;
type Entries = {node: {key: string; value: string}}[];

const byKey = (entries: Entries): Metafields => Object.fromEntries(entries.map(({node}) => [node.key, node.value]));

function adminHeaders(): Record<string, string> | undefined {
  const token = serviceKey('shopifyAdminAccessToken');
  return token ? {'X-Shopify-Access-Token': token} : undefined;
}

export type ReturnPolicy = Partial<
  Record<'modal_heading' | 'first_heading' | 'first_content' | 'second_heading' | 'second_content', string>
>;

export interface PdpTexts {
  cod_applicable_text?: string;
  return_policy?: ReturnPolicy;
  default_authenticity_html?: string;
}

export const pdp = {
  getPDPTextFields: (isNotCodApplicable?: boolean, isNonReturnable?: boolean) =>
    getFromBackend<PdpTexts>('/product/pdp_text', {isNotCodApplicable, isNonReturnable}),
};

/** Code 400 means that the variant has no best offer. */
export const bestOffer = (variantId: string) =>
  askBackend<{code?: number; message?: string}>(
    'GET',
    `/${Config.BEST_OFFER}${encodeURIComponent(shopifyIdHelper(variantId, true))}`,
  );

const VARIANT_METAFIELDS = `query VariantMetafields($productId: ID!) {
  product(id: $productId) {variants(first: 50) {edges {node {id metafields(first: 100) {edges {node {namespace key value}}}}}}}
}`;

interface VariantsAnswer {
  data?: {product?: {variants?: {edges?: {node: {id?: string; metafields?: {edges?: Entries}}}[]}} | null};
}

export const metafields = {
  /** A variant's number → its metafields, whatever their namespace. */
  async getAllVariantsMetafields(productId: string): Promise<Record<string, Metafields>> {
    const headers = adminHeaders();
    if (!headers) return {};
    const body = {query: VARIANT_METAFIELDS, variables: {productId}};
    const {data: answer} = await request<VariantsAnswer>('POST', getOption('shopifyAdminGraphqlUrl', ''), {headers, body});
    const variants = answer?.data?.product?.variants?.edges ?? [];
    return Object.fromEntries(
      variants.map(({node}) => [shopifyIdHelper(node.id ?? '', true), byKey(node.metafields?.edges ?? [])]),
    );
  },
};

async function readMetafields(path: string, id: string | number): Promise<Metafields> {
  const options = {query: {id: shopifyIdHelper(id, true)}, headers: adminHeaders()};
  const {data} = await askBackend<Wrapped<{metafields?: Entries}>>('GET', path, options);
  if (!data?.response?.metafields) throw new Error('The answer holds no metafields');
  return byKey(data.response.metafields);
}

const NONE: Metafields = {};

/** The backend reads them with the shop's Admin key, so a build without one asks nothing and shows none. */
export function useMetafields({productId}: {productId?: string | number | null}) {
  const {
    data = NONE,
    isLoading,
    error,
  } = useQuery({
    queryKey: [productId],
    queryFn: () => readMetafields('/product/metafields', productId ?? ''),
    enabled: Boolean(productId && adminHeaders()),
  });
  return {metafields: data, isLoading, error};
}

/** The last variant's values stand until those of the chosen one have come, so that nothing flickers. */
export function useVariantMetafields({variantId}: {variantId: string}) {
  const {data, isLoading, error} = useQuery({
    queryKey: [variantId],
    queryFn: () => readMetafields('/product/variant-metafields', variantId),
    enabled: Boolean(variantId && adminHeaders()),
  });
  const last = useRef(NONE);
  if (data) last.current = data;
  return {variantMetafields: last.current, isLoading, error};
}

/** A product, or a part of it, from the store's Admin API. Without a token nothing is asked. */
export async function readAdminProduct<Answer>(productId: string | undefined, part = ''): Promise<Answer | undefined> {
  const headers = adminHeaders();
  if (!productId || !headers) return undefined;
  const store = getOption('shopifyAdminGraphqlUrl', '').replace(/\/admin\/api\/.*/, '');
  const address = `${store}/admin/api/2024-01/products/${encodeURIComponent(shopifyIdHelper(productId, true))}${part}.json`;
  return (await request<Answer>('GET', address, {headers})).data;
}

/** Only here do the values keep their kinds: a switch is true or false, not a text. */
export async function getAdminMetafields(productId: string) {
  if (!adminHeaders()) throw new Error('The key shopifyAdminAccessToken is not set');
  return (await readAdminProduct<{metafields?: {key?: string; value?: unknown}[]}>(productId, '/metafields'))?.metafields ?? [];
}

const getProductDetails = async (productId: string | undefined) =>
  (await readAdminProduct<{product?: {body_html?: string | null}}>(productId))?.product ?? null;

/** The store's own record of a product that the storefront may not list, such as a gift. */
export function useAdminProduct({productId}: {productId?: string}) {
  const {data, isLoading, error} = useQuery({
    queryKey: ['productDetails', productId],
    queryFn: () => getProductDetails(productId),
    enabled: Boolean(productId),
  });
  return {productData: data ?? undefined, isLoading, error};
}
