/** For the tests: plugins' blocks on a page whose actions really run, at the local shop. */
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {act, fireEvent, render, screen} from '@testing-library/react';
import {getCart} from '#/commerce/cart/stored-cart';
import {testPage} from '#/commerce/product-lists/testing';
import {shopConfig} from '#/commerce/shop/shop-config';
import type {Action, AnyRecord, Block} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';

export function drawLivePage(blocks: Block[], state: AnyRecord = {}) {
  shopConfig.set({shop: {moneyFormat: '₹{{amount}}'}});
  const {page, wrapper} = testPage(state);
  const onAction = (action?: Action | null) => handleAction(action, {pageState: page.getState()});
  const {unmount} = render(<BlocksView inAppPage={{blocks, attributes: {renderType: 'normal'}}} onAction={onAction} />, {
    wrapper,
  });
  return {page, onAction, unmount};
}

export const tap = async (text: string | RegExp) => fireEvent.click(await screen.findByText(text));

/** Before anything is drawn anew. */
export async function tapTwice(text: string | RegExp): Promise<void> {
  const button = await screen.findByText(text);
  act(() => {
    button.click();
    button.click();
  });
}

/** Each line of the cart as "2 × Tug Rope", with its attributes but the app's own mark. */
export const cartWithAttributes = () =>
  (getCart()?.lines.nodes ?? []).map(({quantity, merchandise, attributes = []}) => [
    `${quantity} × ${merchandise.product.title}`,
    ...attributes.filter(({key}) => key !== '_corvana').map(({key, value}) => `${key}: ${value}`),
  ]);
