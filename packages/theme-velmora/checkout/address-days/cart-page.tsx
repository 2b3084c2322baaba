/** For the tests: the cart's page, as far as an order's address is concerned. */
import {render, screen} from '@testing-library/react';
import {useEffect} from 'react';
import {rereadCart} from '#/commerce/cart/reread';
import {getCart} from '#/commerce/cart/stored-cart';
import {showStoredCart} from '#/commerce/coupons/show-cart';
import {testPage} from '#/commerce/product-lists/testing';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import type {Action, BlockViewProps, CoreDispatchAction} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {OverlayRoot} from '#/platform/overlays';
import {CartAddressSummaryV2} from '../../addresses/cart-card/map-flow-card';
import {isMapFlow} from '../../addresses/flow';
import {AddressDisplay} from '../../cart/address/address-display';
import {CheckoutButton} from '../bar/checkout-button';
import {placeIn} from './judge';

function CartBlocks(props: BlockViewProps & {coreDispatch(change: CoreDispatchAction): void}) {
  const {coreDispatch} = props;
  const asked = useAppStorage(({refetchCart}) => refetchCart);
  useEffect(() => {
    if (asked) void rereadCart(5000).then(() => showStoredCart({coreDispatch}));
  }, [asked, coreDispatch]);
  return (
    <>
      <div data-testid="card">{isMapFlow() ? <CartAddressSummaryV2 /> : <AddressDisplay {...props} />}</div>
      <CheckoutButton {...props} />
    </>
  );
}

export function openCart() {
  const {page, wrapper: Page} = testPage({blockData: getCart()});
  const coreDispatch = (change: CoreDispatchAction) => {
    if (change.type === 'SET_BLOCK_DATA') page.getState().setBlockData(change.blockData);
  };
  const props = {attributes: {}, coreDispatch, onAction: (action: Action) => handleAction(action, {coreDispatch})};
  render(
    <OverlayRoot>
      <Page>
        <CartBlocks {...(props as object as Parameters<typeof CartBlocks>[0])} />
      </Page>
    </OverlayRoot>,
  );
  return page;
}

export const placeOnCard = () => placeIn(screen.queryByTestId('card')?.textContent);
