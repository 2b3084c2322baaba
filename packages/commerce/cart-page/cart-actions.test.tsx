import {act, screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {usePageState} from '#/corvana-core/state/page-state';
import type {Action} from '#/corvana-core/types';
import {openShop, registerPage, settle} from '#/corvana-screens/page/test-shop';
import {Text} from '#/platform/views';
import {useCartActions} from './cart-actions';

/**
 * Set anew at each render of the block, so that the test can call the hook's function from
 * outside.
 */
let manageCart: ReturnType<typeof useCartActions>['manageCart'];

function CartBlock() {
  const {cartActionLoading, ...actions} = useCartActions();
  const data = usePageState((state) => state.blockData) as {id?: string};
  manageCart = actions.manageCart;
  return <Text>{cartActionLoading ? 'busy' : `cart ${data?.id}`}</Text>;
}

test('a block changes the cart, shows the new one on its page and opens the cart', async () => {
  const actions: Action[] = [];
  // Settles the action that was sent last; an Error rejects it, and any other object becomes its
  // result.
  let answer: (result: object) => void = () => {};
  corvana.actions.registerAction('MANAGE_CART', (action: Action) => {
    actions.push(action);
    return new Promise((resolve, reject) => {
      answer = (result) => (result instanceof Error ? reject(result) : resolve(result));
    });
  });
  registerBlockTypes([{name: 'test/cart', View: CartBlock}]);
  syncBlockStore();
  corvana.pages.registerPage('offers', {title: 'Offers', blocks: [{name: 'test/cart'}]});
  registerPage('cartPageCheckout', 'The cart page');
  await openShop({action: {pageId: 'offers'}});

  const lineItemsToAdd = [{variantId: 'v1', quantity: 1}];
  let done = Promise.resolve();
  // The braces keep the promise from being returned to `act`, which would otherwise wait for an
  // answer that is given further down.
  act(() => {
    done = manageCart({lineItemsToAdd, updateCartPageStateRequired: true});
  });
  await settle();
  expect(screen.getByText('busy')).toBeTruthy();
  // The wish to refresh the page is handled by the hook and does not travel with the action.
  expect(actions).toEqual([{action: 'MANAGE_CART', params: {lineItemsToAdd}}]);
  answer({status: 'success', cartResponse: {id: 'c1'}});
  await act(() => done);
  // The cart from the response has become the page's block data.
  expect(screen.getByText('cart c1')).toBeTruthy();

  act(() => {
    done = manageCart({openCartOnComplete: true});
  });
  await settle();
  answer(new Error('no network'));
  // The caller sees the rejection. The page keeps cart c1, and the cart page stays closed although
  // it was asked for.
  await act(() => expect(done).rejects.toThrow('no network'));
  expect(screen.getByText('cart c1')).toBeTruthy();
  expect(screen.queryByText('The cart page')).toBeNull();

  act(() => {
    done = manageCart({openCartOnComplete: true});
  });
  await settle();
  // A failure that comes as an answer, unlike a rejection, still lets the cart open.
  answer({status: 'fail'});
  await act(() => done);
  await settle();
  expect(screen.getByText('The cart page')).toBeTruthy();
});
