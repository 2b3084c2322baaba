/** The two looks of the offers in the cart. */
import {useCart} from '#/commerce/cart-page/use-cart';
import {wholePercentageOff} from '#/commerce/money/amounts';
import {moneyText} from '#/commerce/money/money-text';
import {variantSale} from '#/commerce/product/prices/sale';
import {variantEdges} from '#/commerce/product/product';
import {cheapestSize} from '#/commerce/product/purchase/cheapest-size';
import {ProductList} from '#/commerce/product-lists/product-list';
import {ScrollerCard, scrollerList} from '#/commerce/product-lists/scrollers';
import {type ProductEdge, useProducts} from '#/commerce/product-lists/use-products';
import {InnerBlock} from '#/commerce/product-wrappers/inner-block';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {literalBlock} from '#/corvana-core/templates/values';
import type {Block, BlockViewProps} from '#/corvana-core/types';
import {BlockCard} from '#/corvana-ui/cards/block-card';
import {firstChosenProduct} from './first-chosen';

const SURFACE = 'corvana-upsell-product-scroller';

/** A row of the theme's tiles. Products that are in the cart stay in it. */
export function ShopifyRelatedProductScroller(props: BlockViewProps<{limit?: unknown; backgroundColor?: string}>) {
  // Asked on each render, so the row follows the cart when its first chosen product changes.
  const productId = firstChosenProduct(useCart().lines);
  const {limit, backgroundColor} = props.attributes;
  // An empty cart gives no product to recommend for, so the whole card is left out.
  if (!productId) return null;
  // In the tile attributes below, later spreads win: the list may switch the wishlist heart off,
  // but only the block's own attributes can override isInsideCartPage.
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

/** The prices and the picture are those of the size that a tap adds or opens. */
function cardOf(product: ProductEdge): Block {
  const {id: productId, title, images} = product.node;
  // May be missing, which is why later reads of it are optional. The picture then falls back to
  // the product's first one.
  const size = cheapestSize(product.node)?.node;
  // The sale is that of this one size, so a discount on another size does not show up on the card.
  const {salePrice, regularPrice, onSale} = variantSale(size);
  // More than one variant makes the product "variable", and the card then opens it instead of
  // adding it. Off sale, the earlier price and the percentage are empty texts, which the card
  // leaves out. At 439 instead of 539 the percentage reads "18 %", and the card adds "Off".
  return literalBlock('corvana/upsell-product-item', {
    title,
    uri: size?.image?.url ?? images?.edges[0]?.node.url,
    productType: variantEdges(product.node).length > 1 ? 'variable' : 'normal',
    salePrice: moneyText(size?.price),
    regularPrice: onSale ? moneyText(size?.compareAtPrice) : '',
    onSale,
    salePercentage: onSale ? `${wholePercentageOff(salePrice, regularPrice)} %` : '',
    corvanaAction: {action: 'OPEN_PRODUCT', productId, variantId: size?.id},
    cartAction: {action: 'ADD_TO_CART', product, params: {product, fromCart: true}},
  });
}

/** A few small cards of products that are not in the cart yet. They are picked here: a change of the cart asks for nothing again. */
export function UpsellProductList(props: BlockViewProps<{limit?: unknown}>) {
  const {lines} = useCart();
  // The query depends only on the first chosen product, so adding one of the offers need not
  // change it.
  const {productList = []} = useProducts({query: {productRecommendationId: firstChosenProduct(lines)}});
  // Without lines this is an empty set, and nothing is filtered out.
  const inCart = new Set(lines?.map(({merchandise}) => merchandise.product.id));
  // Filtering comes first, so products in the cart use up no places: of five with one in the cart
  // and a limit of "3", four remain and three are shown. A limit that is missing, 0 or no number
  // gives 2.
  const offered = productList.filter(({node}) => !inCart.has(node.id)).slice(0, wholeNumber(props.attributes.limit) || 2);
  // Otherwise the title would stand over an empty card.
  if (offered.length === 0) return null;
  // Keyed by product id, so that a card keeps its own loading state when another one drops out of
  // the list.
  return (
    <BlockCard clientId={props.clientId} attributes={{title: 'Frequently bought together', accessButton: ''}}>
      {offered.map((product) => (
        <InnerBlock key={product.node.id} of={props} block={cardOf(product)} blockData={product} />
      ))}
    </BlockCard>
  );
}
