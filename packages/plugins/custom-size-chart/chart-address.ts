/*
 * Works out the address of a product's size chart from the shop's settings. A URL template comes
 * first and is filled with the product and its collections, which takes a request to the shop;
 * without one, the configured chart type picks a fixed address, an uploaded picture or the picture
 * in the product's metafield. If neither is configured, the address passed in is kept.
 */
import {askShop} from '#/commerce/data-source/ask';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {Edges, ProductNode} from '#/commerce/types';
import {renderText} from '../setting-text';

export interface SizeChartSettings {
  /** A template of the address, URL-encoded. It holds over the other kinds. */
  size_chart_url?: string;
  custom_static_size_chart?: {
    type?: string;
    attributes?: {
      size_chart_url_static?: string;
      upload_size_chart_image?: {url?: string};
      chart_metafield_key?: string;
      chart_metafield_namespace?: string;
    };
  };
  size_chart_variation_names?: unknown;
}

export type ChartedProduct = ProductNode & {custom_size_chart?: {reference?: {image?: {url?: string}} | null} | null};

/**
 * At most 250 collections are asked for, and no further page is fetched.
 */
const query =
  'query ProductCollections($handle: String!) { product(handle: $handle) { collections(first: 250) { edges { node { id } } } } }';

/** Their numbers, as texts. */
export async function getProductCollections({productHandle}: {productHandle?: string}): Promise<string[]> {
  if (!productHandle) return [];
  const answer = await askShop<{product?: {collections?: Edges<{id: string}>} | null}>('gqlQuery', {
    query,
    variables: {handle: productHandle},
  });
  return answer?.product?.collections?.edges.map(({node}) => shopifyIdHelper(node.id, true)) ?? [];
}

/**
 * Never rejects: a failed request or a malformed percent sequence in the template is logged and
 * gives undefined, so that the caller can fall back.
 */
async function writtenAddress(template: string, product: ChartedProduct | undefined): Promise<string | undefined> {
  try {
    const collectionIds = await getProductCollections({productHandle: product?.handle});
    const data = {product: {...product, idAsNumber: shopifyIdHelper(product?.id, true)}, collectionIds};
    // The template is decoded before the values go in, so a percent sign inside a product's own
    // data is left alone.
    return renderText(decodeURIComponent(template), data);
  } catch (error) {
    console.error('The address of the size chart is not known:', error);
    return undefined;
  }
}

/** Null: the product has no chart. */
export async function sizeChartAddress(
  settings: SizeChartSettings,
  given: string | null,
  product?: ChartedProduct,
): Promise<string | null> {
  const {size_chart_url, custom_static_size_chart: chart} = settings;
  // An empty result counts like a failed one and gives way to the address passed in. The chart
  // types below do not fall back: without a value they answer null.
  if (size_chart_url) return (await writtenAddress(size_chart_url, product)) || given;
  if (!chart) return given;
  switch (chart.type) {
    case 'static_size_chart_url':
      return chart.attributes?.size_chart_url_static || null;
    case 'static_size_chart_image':
      return chart.attributes?.upload_size_chart_image?.url || null;
    case 'size_chart_metafield':
      return product?.custom_size_chart?.reference?.image?.url || null;
    default:
      return null;
  }
}
