/*
 * Counts the views that draw again when a cart line's quantity changes, on a page with one text
 * bound to the cart and 40 product tiles. The views raise a shared counter, which changeLine
 * clears before it writes the cart. The page has to be drawn first, or the wait for the new text
 * never ends.
 */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AppStorageState, Block, BlockViewProps} from '#/corvana-core/types';
import {Text} from '#/platform/views';
import {ProductListItem} from '#/theme-velmora/tile/product-tile';
import {Page, product, registerViews} from './page';

let drawn = 0;
registerViews({
  'bench/counted-tile'(props: BlockViewProps) {
    drawn++;
    return <ProductListItem {...props} blockData={product(1)} />;
  },
  'bench/cart-line'({attributes}: BlockViewProps<{text?: string}>) {
    drawn++;
    return <Text>{attributes.text}</Text>;
  },
});

const line: Block = {
  name: 'bench/cart-line',
  clientId: 'line',
  attributes: {text: '{{appStorageState.shopifyCart.lines.nodes[0].quantity}} in the cart'},
  dependencies: {appStorageState: ['shopifyCart']},
};
const tiles = Array.from({length: 40}, (_, number): Block => ({name: 'bench/counted-tile', clientId: `tile-${number}`}));

export const page = <Page blocks={[line, ...tiles]} />;

/** Answers how many components are drawn when the shopper wants more of one thing. */
export async function changeLine(quantity: number): Promise<number> {
  // Drops the draws of the first rendering, which were counted too.
  drawn = 0;
  const shopifyCart = {id: 'cart', lines: {nodes: [{id: 'line', quantity, merchandise: {id: 'of no tile', product: {}}}]}};
  appStorageApi().setState({shopifyCart} as Partial<AppStorageState>);
  // The quantity must differ from the one shown, or the wait ends before anything is drawn again.
  while (!document.body.textContent?.includes(`${quantity} in the cart`)) await new Promise(requestAnimationFrame);
  return drawn;
}

/**
 * The reference is this 1, so a single tile drawn along with the line gives 2 / 1 and breaks the
 * limit.
 */
export const measure = {name: 'components drawn when one cart line changes', limit: 1, componentsOfTheLine: 1};
