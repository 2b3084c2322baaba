/** What the cart suggests before the shopper pays. */

import {useState} from 'react';
import {getCart} from '#/commerce/cart/stored-cart';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {usePageState} from '#/corvana-core/state/page-state';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {look} from '../cart/look';
import {getSettings} from '../settings/settings';
import {BlockByName} from './block-by-name';
import {RecommendationRow, RecommendationRowSkeleton} from './recommendation-row';
import {Strip} from './strip';
import {useRecommendedFor} from './use-recommended';

/** On the cart's own page an add also renews the page's data; elsewhere that would put the cart in place of it. */
const useIsCartPage = () => usePageState(({blockData}) => Boolean((blockData as {lines?: unknown} | null)?.lines));

/** Taken once, when the strip appears: its cards must not move or vanish while the shopper adds from it. */
function cartOnArrival() {
  const products = getCart()?.lines?.nodes.map(({merchandise}) => merchandise.product) ?? [];
  return {ids: products.map((product) => product?.id), tags: [...new Set(products.flatMap((product) => product?.tags ?? []))]};
}

export function LastMinuteAddOns({onAction}: BlockViewProps) {
  const {showCartUnbxdRecs, cartUnbxdWidgetTitle} = getSettings();
  const [cart] = useState(cartOnArrival);
  const {products, isLoading} = useRecommendedFor(isLooselyTrue(showCartUnbxdRecs) ? cart.tags : undefined, 'cart-add-ons');
  const missing = products.filter(({node}) => !cart.ids.includes(node.id));
  const isCartPage = useIsCartPage();
  const title = cartUnbxdWidgetTitle || 'Last minute add ons';
  if (missing.length === 0 && !isLoading) return null;
  return (
    <Strip title={title} isCard>
      {isLoading ? (
        <RecommendationRowSkeleton />
      ) : (
        <RecommendationRow products={missing} source="Cart" widget={title} isInsideCartPage={isCartPage} onAction={onAction} />
      )}
    </Strip>
  );
}

const asCard = [look.card, {overflow: 'hidden'}];

/** The buy-again strip, under the cart's own title. */
export function YouMightHaveMissed({onAction}: BlockViewProps) {
  const {showCartReorderRecs, cartReorderWidgetTitle} = getSettings();
  const fromCart = useIsCartPage();
  if (!isLooselyTrue(showCartReorderRecs)) return null;
  const title = cartReorderWidgetTitle || 'You might have missed';
  const dispatch = (action?: Action | null) =>
    onAction(action?.action === 'ADD_TO_CART_V2' ? {...action, params: {...action.params, fromCart}} : action);
  return <BlockByName name="theme-velmora/reorder" attributes={{title}} style={asCard} onAction={dispatch} />;
}
