/** What tiles and the row do that know their product only from attributes: change its quantity, save it. */
import {useEffect, useState} from 'react';
import {getCart} from '#/commerce/cart/stored-cart';
import {type LineOrProduct, storedLine} from '#/commerce/cart-changes/change-quantity';
import type {CartActionResult} from '#/commerce/types';
import type {OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {t} from '#/corvana-screens/texts/translations';
import type {ProductTileAttributes, TileProps} from './attributes';

/** A value of the view's own, which starts anew whenever the given one changes. */
export function useFollowing<Value>(given: Value) {
  const [value, setValue] = useState(given);
  useEffect(() => setValue(given), [given]);
  return [value, setValue] as const;
}

/** Brings the cart from one quantity to another. `quantity` is what it holds afterwards, also after a refusal. */
export async function askForQuantity(
  onAction: OnAction | undefined,
  params: {product: unknown; fromList?: true},
  {from, to}: {from: number; to: number},
): Promise<{answer: CartActionResult | undefined; isRefused: boolean; quantity: number}> {
  const send = async (action: string, quantity: number) =>
    (await onAction?.({action, params: {...params, quantity}})) as CartActionResult | undefined;
  let held = from;
  let answer = await (from < to ? send('ADD_TO_CART', 1) : send('UPDATE_CART_QUANTITY', to));
  // Adding gives one piece, however many are missing.
  if (to - from > 1 && answer?.status !== 'fail') {
    held += 1;
    answer = await send('UPDATE_CART_QUANTITY', to);
  }
  if (answer?.status !== 'fail') return {answer, isRefused: false, quantity: to};
  // The store may have given as many as it has left.
  return {answer, isRefused: true, quantity: storedLine(getCart(), params.product as LineOrProduct)?.quantity ?? held};
}

/** The heart is filled before the product is saved, and emptied again when that fails. */
export function useSavedFlag(
  {savedItemIds}: ProductTileAttributes,
  params: {item: unknown; id: string | number | undefined},
  onAction: OnAction | undefined,
) {
  const saved = savedItemIds?.[params.id ?? ''] === true;
  const [addwish, setAddwish] = useFollowing(saved);
  async function onSaved(flag: boolean): Promise<void> {
    try {
      await onAction?.({action: flag ? 'SAVE_ITEM' : 'REMOVE_ITEM', params});
    } catch (error) {
      console.error('The wishlist was not changed:', error);
      setAddwish(!flag);
    }
  }
  return {saved, addwish, setAddwish, onSaved};
}

export function useProductHook({attributes, onAction, blockData, pageDispatch}: TileProps) {
  const {id, productType, corvanaAction, cartCountMaps, cartQuantity} = attributes;
  const inCart = cartCountMaps?.[id ?? ''] ?? cartQuantity ?? 0;
  const [currentQuantity, setCurrentQuantity] = useFollowing(inCart);
  const [addingTocartLoading, setAdding] = useState(false);
  const [quantityLoading, setChanging] = useState(false);

  async function onAddtoCart({quantity: to}: {quantity: number}): Promise<unknown> {
    if (productType === 'variable') {
      tell(onAction, 'Please select a product variant');
      return corvanaAction && onAction?.(corvanaAction);
    }
    setAdding(true);
    try {
      const params = {product: blockData, fromList: true as const};
      const {answer, isRefused, quantity} = await askForQuantity(onAction, params, {from: currentQuantity, to});
      setCurrentQuantity(quantity);
      if (isRefused) {
        tell(onAction, answer?.message);
      } else {
        tell(onAction, t('Cart updated'), {buttonTitle: t('View Cart'), buttonAction: {action: 'OPEN_CART'}});
        pageDispatch?.({type: 'set_value', name: 'cartResponse', value: answer});
      }
    } catch (error) {
      console.error('The cart was not changed:', error);
    } finally {
      setAdding(false);
    }
  }

  async function onQuantityChange(quantity: number): Promise<void> {
    setChanging(true);
    await onAddtoCart({quantity}).finally(() => setChanging(false));
  }

  return {
    ...useSavedFlag(attributes, {item: blockData, id}, onAction),
    onAddtoCart,
    onQuantityChange,
    currentQuantity,
    setCurrentQuantity,
    quatity: inCart,
    addingTocartLoading,
    quantityLoading,
  };
}
