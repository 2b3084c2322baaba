import {useEffect, useMemo, useState} from 'react';
import {ADDED, VIEW_CART} from '#/commerce/product/purchase/messages';
import type {CartActionResult, ProductNode, ShopifyCart} from '#/commerce/types';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import type {OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {type Choice, defaultChoices, linesOf, renewedChoices, withSelections} from './choices';

const CLOSES_AFTER = 2000;

/** The same list for as long as the cart holds the same, so that a refused add leaves the shopper's choices alone. */
function useVariantsInCart(): string[] {
  const lines = useAppStorage(({shopifyCart}) =>
    ((shopifyCart as ShopifyCart | null | undefined)?.lines?.nodes ?? [])
      .map((line) => `${line.merchandise.id} ${line.quantity}`)
      .join(),
  );
  return useMemo(() => lines.split(',').map((line) => line.split(' ')[0]!), [lines]);
}

/** The shopper's ticks and values. They begin anew with each change of the cart, but not when a price or the stock has changed. */
export function useChoices(products: ProductNode[], chosenId: string | undefined) {
  const variantsInCart = useVariantsInCart();
  const defaults = useMemo(() => defaultChoices(products, variantsInCart, chosenId), [products, variantsInCart, chosenId]);
  const [made, setMade] = useState<{inCart: string[]; choices: Choice[]}>();
  const choices = made?.inCart === variantsInCart ? renewedChoices(made.choices, defaults, variantsInCart) : defaults;
  const replace = (old: Choice, next: Choice) =>
    setMade({inCart: variantsInCart, choices: choices.map((choice) => (choice === old ? next : choice))});
  return {
    choices,
    toggleProductSelection: (choice: Choice) => replace(choice, {...choice, isIncluded: !choice.isIncluded}),
    selectOption: (choice: Choice, name: string, value: string) =>
      replace(choice, withSelections(choice, {...choice.selections, [name]: value}, variantsInCart)),
  };
}

/** Adds the ticked products in one change of the cart, and closes the sheet a little after that has succeeded. */
export function useAddBundle(choices: Choice[], onAction: OnAction, close: () => void) {
  const [isAdding, run] = useBusy();
  const [hasAdded, setAdded] = useState(false);
  useEffect(() => {
    if (!hasAdded || isAdding) return;
    const timer = setTimeout(close, CLOSES_AFTER);
    return () => clearTimeout(timer);
  }, [hasAdded, isAdding, close]);

  async function add(lineItemsToAdd: ReturnType<typeof linesOf>): Promise<void> {
    const answer = (await onAction({action: 'MANAGE_CART', params: {lineItemsToAdd}}).catch((error) =>
      console.error('The bundle was not added to the cart:', error),
    )) as CartActionResult | undefined;
    const isAdded = answer?.status === 'success';
    setAdded(isAdded);
    await (isAdded ? tell(onAction, ADDED, VIEW_CART) : tell(onAction, answer?.message || SOMETHING_WENT_WRONG));
  }

  async function addToCart(): Promise<void> {
    const lines = linesOf(choices);
    if (lines.length === 0) await tell(onAction, 'Please choose products to add to cart');
    else await run(() => add(lines));
  }

  return {isAdding, addToCart};
}
