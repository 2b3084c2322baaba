/*
 * Turns a JSON text of product ids into colours, each with a small picture and the action that
 * opens its product. `useColours` takes the ids from the text, `loadColours` asks the shop for the
 * products, and `colourOf` shapes those that may be offered.
 */
import {askShop} from '#/commerce/data-source/ask';
import {withSizeInName} from '#/commerce/images/size-in-name';
import type {ProductNode} from '#/commerce/types';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {Action} from '#/corvana-core/types';

export interface Colour {
  id: string;
  title?: string;
  imageUrl?: string;
  corvanaAction: Action;
}

/**
 * Valid JSON that is no list, such as a number or an object, gives no ids either.
 */
function idsIn(text: string | undefined): string[] {
  try {
    const ids = JSON.parse(text ?? '');
    return Array.isArray(ids) ? ids : [];
  } catch {
    // Most products have no other colours, and so no text.
    return [];
  }
}

function colourOf(node: ProductNode): Colour {
  // `url` falls back to `src`. A product without pictures has neither, and its colour then has no
  // `imageUrl`.
  const {src, url = src} = node.images?.edges[0]?.node ?? {};
  return {
    id: node.id,
    title: node.title,
    imageUrl: url && withSizeInName(url, {height: 150}),
    corvanaAction: {action: 'OPEN_PRODUCT_DETAIL', pageId: 'productDetail', params: {pageData: {node}}},
  };
}

async function loadColours(ids: string[]): Promise<Colour[]> {
  if (ids.length === 0) return [];
  const answer = await askShop<{nodes?: (ProductNode | null)[]}>('products', {ids});
  // Read after the answer has come, so the setting counts as it is when the products are filtered.
  const hidesSoldOut = appPluginStoreApi().getState().plugins['shopify-custom-variations']?.settings?.hide_out_of_stock;
  // Entries that are null or lack an id are dropped. A sold-out product goes only when the setting
  // hides it.
  return (answer?.nodes ?? []).flatMap((node) => (node?.id && (node.availableForSale || !hidesSoldOut) ? colourOf(node) : []));
}

/** The products whose ids a JSON text lists. A read that fails leaves those that were there. */
export function useColours(productIds: string | undefined): {colours: Colour[]; isAwaited: boolean} {
  const ids = idsIn(productIds);
  // Depends on the text and not on `ids`, which is a new array on each render and would look like
  // a change each time.
  const {lastAnswer: colours = [], isAwaited} = useAnswer(
    [productIds],
    () => loadColours(ids),
    'The other colours could not be read:',
  );
  return {colours, isAwaited: isAwaited && ids.length > 0};
}
