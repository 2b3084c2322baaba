import {productGid, shopifyIdHelper} from '#/commerce/shop/ids';
import {getOption} from '#/corvana-core/settings/build-config';
import {serviceKey} from '#/corvana-core/settings/keys';
import {request} from '#/platform/http';
import {askOnce, queryClient, useQuery} from '#/platform/query';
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

/** Milliseconds for which an answer also serves the page that opens after it. */
const FRESH_FOR = 60_000;

async function readVariants(productNumber: string): Promise<Record<string, Metafields>> {
  const body = {query: VARIANT_METAFIELDS, variables: {productId: productGid(productNumber)}};
  const address = getOption('shopifyAdminGraphqlUrl', '');
  const {data: answer} = await request<VariantsAnswer>('POST', address, {headers: adminHeaders(), body});
  const variants = answer?.data?.product?.variants?.edges ?? [];
  return Object.fromEntries(
    variants.map(({node}) => [shopifyIdHelper(node.id ?? '', true), byKey(node.metafields?.edges ?? [])]),
  );
}

export const metafields = {
  /** A variant's number → its metafields, whatever their namespace. */
  async getAllVariantsMetafields(productId: string): Promise<Record<string, Metafields>> {
    const number = shopifyIdHelper(productId, true);
    return adminHeaders() ? askOnce(['variants-metafields', number], () => readVariants(number), {reuseFor: FRESH_FOR}) : {};
  },
};

const metafieldsQuery = (path: string, id: string | number) => ({
  queryKey: [path, shopifyIdHelper(id, true)],
  async queryFn(): Promise<Metafields> {
    const options = {query: {id: shopifyIdHelper(id, true)}, headers: adminHeaders()};
    const {data} = await askBackend<Wrapped<{metafields?: Entries}>>('GET', path, options);
    if (!data?.response?.metafields) throw new Error('The answer holds no metafields');
    return byKey(data.response.metafields);
  },
  staleTime: FRESH_FOR,
});

const OF_PRODUCT = '/product/metafields';
const NONE: Metafields = {};

/**
 * Nothing while they load: who shows some keeps the last ones until then. The backend reads them with the shop's Admin key, so a
 * build without one asks nothing and has none; neither has a product whose metafields cannot be read.
 */
function useMetafieldsAt(path: string, id: string | number) {
  const {data, isLoading, error} = useQuery({...metafieldsQuery(path, id), enabled: Boolean(id && adminHeaders())});
  return {metafields: data ?? (id && !isLoading ? NONE : undefined), isLoading, error};
}

export const useMetafields = ({productId}: {productId?: string | number | null}) => useMetafieldsAt(OF_PRODUCT, productId ?? '');

export function useVariantMetafields({variantId}: {variantId: string}) {
  const {metafields: variantMetafields, ...state} = useMetafieldsAt('/product/variant-metafields', variantId);
  return {variantMetafields, ...state};
}

/** Ahead of the page that will show them. */
export async function askForMetafields(productId: string): Promise<void> {
  if (!adminHeaders()) return;
  await Promise.allSettled([
    queryClient.prefetchQuery(metafieldsQuery(OF_PRODUCT, productId)),
    metafields.getAllVariantsMetafields(productId),
  ]);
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
