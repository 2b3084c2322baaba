/** The two looks of the offers in the cart. */
import {useCart} from '#/commerce/cart-page/use-cart';
import {ProductList} from '#/commerce/product-lists/product-list';
import {productTileAttributes, TILE_STYLES} from '#/commerce/product-lists/tile-attributes';
import {useProducts} from '#/commerce/product-lists/use-products';
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {Block, BlockViewProps} from '#/corvana-core/types';
import {type CardAttributes, type TitledAttributes, titledCard} from '#/corvana-screens/core-blocks/card/block-card';
import {BlockCard} from '#/corvana-ui/cards/block-card';
import {isRtl} from '#/platform/device';

const SURFACE = 'corvana-upsell-product-scroller';

type ScrollerAttributes = CardAttributes & TitledAttributes & {limit?: unknown; backgroundColor?: string};

/** A row of the theme's tiles. Products that are in the cart stay in it, so that no tile goes from under the finger. */
export function ShopifyRelatedProductScroller({
  attributes,
  clientId,
  BlockItemRender,
  onAction,
}: BlockViewProps<ScrollerAttributes>) {
  const {firstProductId} = useCart();
  const {blockItem, __corvanaCustomStyles, title, ...own} = attributes;
  const {limit, backgroundColor} = own;
  if (!firstProductId) return null;
  return (
    <BlockCard
      clientId={clientId}
      attributes={{...attributes, accessButton: titledCard(attributes).accessButton}}
      onAction={onAction}
    >
      <ProductList
        horizontal
        disablePagination
        productRecommendationId={firstProductId}
        limit={typeof limit === 'number' ? limit : undefined}
        surface={SURFACE}
        referrer={{name: SURFACE, type: 'product-scroller', title: `${firstProductId}'s Related Products`}}
        loadingLayout="product-scroller"
        flashListProps={{
          style: {backgroundColor},
          showsHorizontalScrollIndicator: false,
          ...(isRtl() && {maintainVisibleContentPosition: {minIndexForVisible: 0}}),
        }}
        blockAttributes={{wishlist: true, isInsideCartPage: true, __corvanaStylesClassName: TILE_STYLES, ...own}}
        BlockItemRender={BlockItemRender}
        onAction={onAction}
      />
    </BlockCard>
  );
}

const {title, uri, productType, salePrice, regularPrice, onSale, salePercentage} = productTileAttributes;

const card: Block = {
  name: 'corvana/upsell-product-item',
  attributes: {
    ...{title, uri, productType, salePrice, regularPrice, onSale, salePercentage},
    corvanaAction: {action: 'OPEN_PRODUCT', productId: '{{blockItem.node.id}}'},
    cartAction: {action: 'ADD_TO_CART', product: '{{blockItem}}', params: {product: '{{blockItem}}', fromCart: true}},
  },
};

/** A few small cards of products that are not in the cart yet. They are picked here: a change of the cart asks for nothing again. */
export function UpsellProductList({attributes: {limit}, clientId, BlockItemRender, onAction}: BlockViewProps<{limit?: unknown}>) {
  const {firstProductId, lines} = useCart();
  const {productList = []} = useProducts({query: {productRecommendationId: firstProductId}});
  const inCart = new Set(lines?.map(({merchandise}) => merchandise.product.id));
  const offered = productList.filter(({node}) => !inCart.has(node.id)).slice(0, wholeNumber(limit) || 2);
  if (offered.length === 0) return null;
  return (
    <BlockCard clientId={clientId} attributes={{title: 'Frequently bought together', accessButton: ''}}>
      {offered.map((product) => (
        <BlockItemRender key={product.node.id} block={card} blockData={product} onAction={onAction} />
      ))}
    </BlockCard>
  );
}
