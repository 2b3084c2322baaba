import {useProductListItem} from '#/commerce/tile/use-product-list-item';
import {tell} from '#/corvana-screens/actions/tell';
import type {LayoutProps} from './attributes';

/** The tile's model, with a direct add that says why the cart has refused: the model only answers that. */
export function useTile(props: LayoutProps) {
  const tile = useProductListItem(props);
  async function addToCart(): Promise<void> {
    const answer = await tile.addToCart({corvanaAction: false});
    if (answer?.status === 'fail' && answer.message) tell(props.onAction, answer.message);
  }
  return {...tile, addToCart};
}

export type Tile = ReturnType<typeof useTile>;
