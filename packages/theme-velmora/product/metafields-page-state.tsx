/*
 * Fetches the metafields of the open product and of its variants, along with the page's texts, and
 * copies them into the page state through effects. Failed metafields of the product or the chosen
 * variant are told to the shopper; a failure for the whole set of variants is only logged. The
 * component draws nothing of its own except the reopened sheet.
 */
import {useEffect} from 'react';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {useQuery} from '#/platform/query';
import {metafields as adminMetafields, pdp, useMetafields, useVariantMetafields} from '../backend/products';
import {ReopenedSheet} from './add-to-cart/noted-sheet';
import {type PdpPageState, productIdOf, usePageProduct, useSelectedVariant} from './page-state';
import {NO_COD_TAG, NO_RETURNS_EXCHANGE_TAG} from './tags';

/** What is shown stays until there is something new. */
function useShared<Key extends keyof PdpPageState>(key: Key, value: PdpPageState[Key] | undefined): void {
  const {getState} = usePageStateApi();
  useEffect(() => {
    if (value) getState().setPageStateVar(key, value);
  }, [key, value, getState]);
}

function useFailureMessage(error: unknown, title: string): void {
  // Runs again only when the error or the title changes, so a redraw with the same error object
  // tells nothing new.
  useEffect(() => {
    if (error) tell(handleAction, title);
  }, [error, title]);
}

function useAllVariantsMetafields(productId: string): void {
  const {getState} = usePageStateApi();
  useEffect(() => {
    // Belongs to one run of the effect. If the product changes before the answer comes, the
    // cleanup clears it and the old answer is dropped.
    let isCurrent = true;
    adminMetafields
      .getAllVariantsMetafields(productId)
      .catch((error) => {
        // The empty map returned after this is stored like an answer, so a failure also replaces
        // the map of an earlier product.
        console.warn("The variants' metafields could not be read:", String(error));
        return {};
      })
      .then((byVariant) => isCurrent && getState().setPageStateVar('variantIdToMetafields', byVariant));
    return () => {
      isCurrent = false;
    };
  }, [productId, getState]);
}

function usePdpTexts(tags: string[] | undefined) {
  // Products with the same two flags share one cached answer, since the flags are the whole query
  // key.
  const flags = [tags?.includes(NO_COD_TAG), tags?.includes(NO_RETURNS_EXCHANGE_TAG)] as const;
  // An empty answer is cached as null and handed on as undefined, which useShared does not store.
  const {data} = useQuery({queryKey: flags, queryFn: async () => (await pdp.getPDPTextFields(...flags)) || null});
  return data ?? undefined;
}

/** Loads once what the other blocks of the product page read. */
export function MetafieldsPageState() {
  const product = usePageProduct();
  const productId = productIdOf(product);
  const variant = useSelectedVariant() as {node?: {id?: string}; variant?: {id?: string}} | undefined;
  const ofProduct = useMetafields({productId});
  const ofVariant = useVariantMetafields({variantId: variant?.node?.id ?? variant?.variant?.id ?? ''});

  useShared('metafields', ofProduct.metafields);
  useShared('variantMetafields', ofVariant.variantMetafields);
  useShared('pdpTexts', usePdpTexts(product?.node?.tags));
  useAllVariantsMetafields(productId);
  useFailureMessage(ofProduct.error, 'Something went wrong product details');
  useFailureMessage(ofVariant.error, 'Something went wrong variant details');

  return <ReopenedSheet productId={productId} />;
}
