import {useEffect, useRef, useState} from 'react';
import {askShop} from '#/commerce/data-source/ask';
import {productGid, variantGid} from '#/commerce/shop/ids';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Block} from '#/corvana-core/types';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {usePageInFront} from '#/corvana-screens/navigation/page-in-front';
import {isUnseen} from '#/platform/app/in-front';
import {useReturn} from '#/platform/navigation';
import {answerAtHand, askOnce, replaceEqualDeep} from '#/platform/query';
import {useRenewal} from '#/platform/query/use-renewal';
import {askForEdd} from '../../delivery/promise';

export interface OfferAttributes {
  prodId?: string | number;
  variantId?: string | number;
  image?: {url?: string};
  discount_backgroundColor?: string;
  discount_txt_color?: string;
  price_color?: string;
  adc_btn_backgroundColor?: string;
  adc_btn_txt_color?: string;
  vc_btn_backgroundColor?: string;
  vc_m_btn_backgroundColor?: string;
  vc_p_btn_backgroundColor?: string;
  stepper_icon_btn_backgroundColor?: string;
  stepper_txt_btn_color?: string;
}

export interface OfferedVariant {
  id: string;
  title: string;
  sku?: string | null;
  availableForSale: boolean;
  price: {amount: string};
  compareAtPrice?: {amount: string} | null;
  productTitle: string;
}

export const offerOf = (banner: Block | undefined) => (banner?.attributes ?? {}) as OfferAttributes;

export const productIdOf = ({prodId}: OfferAttributes) => productGid(prodId);
export const variantIdOf = ({variantId}: OfferAttributes) => variantGid(variantId);

const query = `query OfferedVariants($id: ID!) {
  product(id: $id) { title variants(first: 100) { nodes { availableForSale id title sku price { amount } compareAtPrice { amount } } } }
}`;

/** A change of the cart is stored in several steps. */
const A_FEW_SECONDS = 5000;

type Answer = {product: {title: string; variants: {nodes: Omit<OfferedVariant, 'productTitle'>[]}} | null};

const keyOf = (offer: OfferAttributes) => ['offered-variants', productIdOf(offer)];

/** Null: the shop no longer has it. */
function variantIn({product}: Answer, offer: OfferAttributes): OfferedVariant | null {
  const variant = product?.variants.nodes.find(({id}) => id === variantIdOf(offer));
  return product && variant ? {...variant, productTitle: product.title} : null;
}

async function readVariant(offer: OfferAttributes): Promise<OfferedVariant | null> {
  if (!offer.prodId) return null;
  const ask = () => askShop<Answer>('gqlQuery', {query, variables: {id: productIdOf(offer)}});
  const answer = await askOnce(keyOf(offer), async () => (await ask()) ?? null, {reuseFor: A_FEW_SECONDS});
  if (!answer) throw new Error('The store has answered without data');
  return variantIn(answer, offer);
}

/** Nothing unless all have been asked for just now: the offers come together. */
function variantsAtHand(banners: Block[] | undefined): Variants | undefined {
  const variants: Variants = {};
  for (const offer of (banners ?? []).map(offerOf)) {
    const answer = answerAtHand<Answer>(keyOf(offer));
    if (!answer) return undefined;
    variants[variantIdOf(offer)] = variantIn(answer, offer);
  }
  return variants;
}

/** Ahead of the banner, which finds the answers of the last seconds. */
export async function askForOffers({innerBlocks}: Block): Promise<void> {
  const variants = await Promise.all(listedBlocks(innerBlocks).map((banner) => readVariant(offerOf(banner))));
  await Promise.all(variants.map((variant) => variant?.availableForSale && askForEdd(variant.sku)));
}

type Variants = Record<string, OfferedVariant | null>;

/** After a failure; each further one doubles it. */
const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 60_000;

/**
 * What the store says of each banner's variant, by its id; nothing until it has first answered. It is asked again at each
 * change of the cart, or when its page, covered or hidden meanwhile, comes back to the front after one, and as `useRenewal` says.
 * That draws nothing unless the answer differs. A banner whose query fails keeps what it had, and is asked about again after a pause.
 */
export function useOfferedVariants(banners: Block[] | undefined): Variants | undefined {
  const [variants, setVariants] = useState(() => variantsAtHand(banners));
  const isInFront = usePageInFront();
  const missed = useRef<() => void>(undefined);
  const latest = useRef<() => void>(undefined);
  useRenewal(async () => latest.current?.());
  useReturn(() => {
    missed.current?.();
    missed.current = undefined;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only here the variants change, and whether the page is in front is asked at the time
  useEffect(() => {
    let newest = 0;
    let known = variants;
    let pause = FIRST_PAUSE;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const refreshInFront = () => {
      if (isInFront() && !isUnseen()) refresh();
      else missed.current = refresh;
    };
    async function refresh() {
      clearTimeout(timer);
      const turn = ++newest;
      const answers: Variants = {};
      let hasFailed = false;
      await Promise.all(
        (banners ?? []).map(async (banner) => {
          const offer = offerOf(banner);
          try {
            answers[variantIdOf(offer)] = await readVariant(offer);
          } catch (error) {
            hasFailed = true;
            console.error('An offer could not be read:', error);
          }
        }),
      );
      if (turn !== newest) return;
      if (hasFailed) timer = setTimeout(refreshInFront, pause);
      pause = hasFailed ? Math.min(2 * pause, LONGEST_PAUSE) : FIRST_PAUSE;
      // With nothing to show yet, the room that is held for the offers stays under their heading.
      if (hasFailed && !known && Object.keys(answers).length === 0) return;
      const next = replaceEqualDeep(known, {...known, ...answers});
      if (next === known) return;
      known = next;
      setVariants(next);
    }
    refresh();
    latest.current = refresh;
    const stop = appStorageApi().subscribe((now, before) => {
      if (now.shopifyCart !== before.shopifyCart) refreshInFront();
    });
    return () => {
      newest++;
      clearTimeout(timer);
      missed.current = undefined;
      stop();
    };
  }, [banners]);
  return variants;
}
