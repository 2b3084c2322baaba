/*
 * Shows one product through the blocks of the 'productDetail' page, and loads the first product if
 * the opener has only named it. InitialItem takes the swipe's current item, then the opener's
 * product, then the query's answer, and gives it to ProductScreen, which wraps it in a route for
 * BlockScreen. A loaded product is also handed to the swipe store.
 */
import {memo, useEffect, useMemo} from 'react';
import {nodeOf} from '#/commerce/catalogue/product-analytics';
import {ShopifyDataSourceConfig} from '#/commerce/product-lists/queries';
import type {ProductNode} from '#/commerce/types';
import {useDataSourceV2} from '#/corvana-core/data-sources/query';
import type {NavigationRoute} from '#/corvana-core/types';
import type {ScreenHandle} from '#/corvana-screens/header/screen-handle';
import {useSwipeNavigationStore} from '#/corvana-screens/navigation/swipe-store';
import {BlockScreen} from '#/corvana-screens/page/block-screen';
import {useNavigation} from '#/platform/navigation';
import {Skeleton} from '#/platform/views';
import {type ListedProduct, openedWith} from './params';

interface ScreenProps {
  productNode: Partial<ProductNode> | null | undefined;
  route?: NavigationRoute;
}

/** The screen stays while the shopper swipes; the key builds its blocks anew for each product. */
export const ProductScreen = memo(function ProductScreen({productNode, route}: ScreenProps) {
  const navigation = useNavigation<ScreenHandle>();
  const {params: opening, isForeign} = route?.params?.action ?? {};
  // Memoized so that BlockScreen gets the same route object until the product or the opening
  // changes. The opener's params come first in the spread, so pageData always holds this product.
  const page = useMemo(() => {
    const action = {params: {...opening, pageData: {node: productNode}}, ...(isForeign && {isForeign})};
    return {params: {blockListKey: `flatlist-${productNode?.id}`, navigation, action, pageId: 'productDetail'}};
  }, [opening, isForeign, productNode, navigation]);
  return <BlockScreen route={page} />;
});

/**
 * The heights serve as React keys below, so they must differ from one another.
 */
const BARS = [450, 75, 50];

export function InitialItem({route, currentItem}: {route: NavigationRoute; currentItem?: ListedProduct}) {
  const {initialItem, initialItemQuery: {productHandle, productId} = {}} = openedWith(route);
  const given = currentItem ?? initialItem;
  const dataSource = ShopifyDataSourceConfig.Product({productHandle, productId});
  // Asks only when no product is given. The empty product that openedWith falls back to counts as
  // given, so a route without params sends no request.
  const [{isPending}, {item: loaded}] = useDataSourceV2<ProductNode | null | undefined>({dataSource, enabled: !given});
  const setState = useSwipeNavigationStore((state) => state.setState);
  useEffect(() => {
    if (loaded && !initialItem) setState(loaded);
  }, [loaded, initialItem, setState]);

  // Pending alone does not call for the skeleton: a given product is shown whatever the state of
  // the query.
  if (!given && isPending) {
    return (
      <Skeleton style={{gap: 12, padding: 12}}>
        {BARS.map((height) => (
          <Skeleton key={height} style={{width: '100%', height, borderRadius: 8}} />
        ))}
      </Skeleton>
    );
  }
  return <ProductScreen productNode={given ? nodeOf<ProductNode>(given) : loaded} route={route} />;
}
