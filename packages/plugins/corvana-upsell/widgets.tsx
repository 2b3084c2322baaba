/** The two looks of the offers in the cart. */
import {useCart} from '#/commerce/cart-page/use-cart';
import {ProductList} from '#/commerce/product-lists/product-list';
import {ScrollerCard, scrollerList} from '#/commerce/product-lists/scrollers';
import {productTileAttributes} from '#/commerce/product-lists/tile-attributes';
import {useProducts} from '#/commerce/product-lists/use-products';
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {Block, BlockViewProps} from '#/corvana-core/types';
import {BlockCard} from '#/corvana-ui/cards/block-card';
import {firstChosenProduct} from './first-chosen';

const SURFACE = 'corvana-upsell-product-scroller';

/** A row of the theme's tiles. Products that are in the cart stay in it. */
export function ShopifyRelatedProductScroller(props: BlockViewProps<{limit?: unknown; backgroundColor?: string}>) {
  const productId = firstChosenProduct(useCart().lines);
  const {limit, backgroundColor} = props.attributes;
  if (!productId) return null;
  const list = scrollerList(props, false, backgroundColor);
  return (
    <ScrollerCard of={props}>
      <ProductList
        {...list}
        blockAttributes={{wishlist: true, ...list.blockAttributes, isInsideCartPage: true, ...props.attributes}}
        disablePagination
        productRecommendationId={productId}
        limit={typeof limit === 'number' ? limit : undefined}
        surface={SURFACE}
        referrer={{name: SURFACE, type: 'product-scroller', title: `${productId}'s Related Products`}}
      />
    </ScrollerCard>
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
  const {lines} = useCart();
  const {productList = []} = useProducts({query: {productRecommendationId: firstChosenProduct(lines)}});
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
