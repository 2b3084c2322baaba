import {useAnswer} from '#/corvana-core/state/use-answer';
import {bestOffer} from '../../backend/products';

const NO_OFFER = 400;

async function askForPraise(variantId: string): Promise<string | undefined> {
  const {data} = await bestOffer(variantId);
  return data?.code === NO_OFFER ? '' : data?.message || undefined;
}

/** What the backend says in praise of a variant's price. A failed question leaves the last answer standing. */
export const useBestOffer = (variantId: string | undefined): string =>
  useAnswer(variantId, () => askForPraise(variantId!), 'Error in best response API', {renews: true}).lastAnswer ?? '';
