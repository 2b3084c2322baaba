/*
 * Supplies the plan pickers with their options and puts the chosen plan into the cart. The product
 * ids in the programme's settings are turned into shop ids and fetched, and the answer becomes a
 * list of options. Choosing one stores only its id; add then looks up that plan and hands its
 * variant to putPlanInCart.
 */
import {useState} from 'react';
import {askShop} from '#/commerce/data-source/ask';
import {productGid} from '#/commerce/shop/ids';
import type {Edges, ProductNode} from '#/commerce/types';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {putPlanInCart} from '../replace-plan';
import {useProgrammeSettings} from './programme';

type Plan = {node: ProductNode};
type PlanRecord = {product_id?: string | number};

/**
 * An empty list is answered without asking the shop, and an answer without products also gives an
 * empty list.
 */
export async function getProductData(records: PlanRecord[]): Promise<Plan[]> {
  if (records.length === 0) return [];
  const ids = records.map(({product_id}) => productGid(product_id));
  return (await askShop<{products?: Edges<ProductNode>}>('products', {ids}))?.products?.edges ?? [];
}

function usePlans(): Plan[] {
  const records = asList<PlanRecord>(useProgrammeSettings().productids);
  return useAnswer(records, () => getProductData(records), 'The membership plans could not be read:').lastAnswer ?? [];
}

export interface PlanOption {
  id: string | undefined;
  /** "Orrinel - 3 months" is listed by its duration. */
  title: string | undefined;
  price: string;
  isChosen: boolean;
  choose(): void;
}

export function usePlanPicker({onAction, blockData}: Pick<BlockViewProps, 'onAction' | 'blockData'>) {
  const plans = usePlans();
  const [chosenId, setChosenId] = useState<string>();
  const [isAdding, run] = useBusy();
  // Looked up anew on each render, so a chosen id that is no longer among the plans counts as no
  // choice.
  const chosen = plans.find(({node}) => node.id === chosenId);
  // Only the text after the last hyphen is kept, with its leading space: "Orrinel - 3 months"
  // gives " 3 months". A title without a hyphen stays whole.
  const options = plans.map(({node: {id, title, priceRange}}): PlanOption => {
    const {currencyCode = '', amount = ''} = priceRange?.maxVariantPrice ?? {};
    return {
      id,
      title: title?.split('-').at(-1),
      price: `${currencyCode} ${amount}`,
      isChosen: id === chosenId,
      choose: () => setChosenId(id),
    };
  });

  // Does nothing until a plan is chosen. What paramsOf returns is spread last, so it can add to
  // the params or override the variant.
  function add(paramsOf: (plan: Plan) => AnyRecord, onAdded?: () => unknown): void {
    if (!chosen) return;
    const params = {variant: chosen.node.variants?.edges[0], ...paramsOf(chosen)};
    // onAdded runs only if putPlanInCart gives a truthy result; an error from either of them ends
    // up in the log.
    run(async () => (await putPlanInCart({params}, {onAction, blockData})) && onAdded?.()).catch((error) =>
      console.error('The plan was not put into the cart:', error),
    );
  }
  return {options, hasChoice: Boolean(chosen), isAdding, add};
}
