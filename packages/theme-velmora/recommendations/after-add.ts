/** What the backend recommends once a product is in the cart, and how often the shopper is shown it. */
import type {OnAction} from '#/corvana-core/types';
import {useQuery} from '#/platform/query';
import {postToBackend} from '../backend/client';
import {getSettings} from '../settings/settings';
import {usePageStateStore} from '../stores/stores';

export interface PostAtcRecommendation {
  /** The id of the collection to recommend from; empty when there is nothing. */
  input?: string;
  product_tags?: (string | null)[];
}

export interface AddedSheetProps {
  openProductRecommendationsModal?: boolean;
  setOpenProductRecommendationsModal?: ((isOpen: boolean) => void) | null;
  /** The edge of the product that has been added, or the data of its page. */
  productData?: unknown;
  selectedVariantId?: string | null;
  onAction?: OnAction;
}

interface Tags {
  product_tags?: string[];
  /** Absent for a guest. */
  customer_tags?: string[];
}

export const askPostAtc = (tags: Tags) =>
  postToBackend<{postATCRecommendations?: PostAtcRecommendation}>('/recommendation/post-atc', tags);

export const postAtcKey = ({product_tags, customer_tags}: Tags) => ['getOnePostATC', product_tags, customer_tags];

/** The sheet that opens on an answer shows that answer, and does not ask again. */
const FRESH_FOR = 60_000;

export function useGetOnePostATC({enabled = true, ...tags}: Tags & {enabled?: boolean}) {
  const {data, isLoading, isError, error} = useQuery({
    queryKey: postAtcKey(tags),
    queryFn: () =>
      askPostAtc(tags).catch((failure) => {
        console.error('The recommendations could not be read:', failure);
        throw failure;
      }),
    enabled,
    staleTime: FRESH_FOR,
  });
  return {data, isLoading, isError, error};
}

/**
 * Whether the recommendation sheet may open once more in this run; if so, the opening is counted under every tag. The
 * first tag decides, the brand stands in for an empty one, and whatever the shop has set, each tag gets one sheet.
 */
export function claimRecommendationSheet(tags: PostAtcRecommendation['product_tags'] = [], brand = ''): boolean {
  const {countVariant, setCountVariant} = usePageStateStore.getState();
  const keys = tags.map((tag) => tag || brand);
  const shown = keys[0] === undefined ? 0 : (countVariant[keys[0]] ?? 0);
  if (shown > 0 && !(shown < Number(getSettings().postATCRecMaxDrawerCount))) return false;
  for (const key of keys) setCountVariant(key, shown + 1);
  return true;
}
