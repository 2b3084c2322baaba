/** A short list of products in a card with a title. */
import {type ReactNode, useContext} from 'react';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {asList, literalBlock} from '#/corvana-core/templates/values';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {HasOwnGround, isGround, useBlockColors} from '#/corvana-screens/styles/block-colors';
import {BlockCard} from '#/corvana-ui/cards/block-card';
import {isRtl} from '#/platform/device';
import {getPath} from '#/platform/values';
import {InnerBlock} from '../product-wrappers/inner-block';
import {ProductList, type ProductListProps} from './product-list';
import {readForList} from './read-for-list';
import {productTileAttributes, TILE_STYLES} from './tile-attributes';

type CardAttributes = {
  title?: string;
  /**
   * Only whether it is truthy counts in `ScrollerCard`, which reads `ctaText` just when it is.
   */
  showViewMoreButton?: unknown;
  ctaText?: string;
  isInsideCartPage?: unknown;
  backgroundColor?: string;
};

type ScrollerProps<Attributes = object> = BlockViewProps<CardAttributes & Attributes>;

interface ScrollerCardProps {
  of: ScrollerProps;
  /**
   * Becomes `wholeContainerStyle`. Left out, the one among the attributes stands.
   */
  style?: AnyRecord;
  /** Laid over all attributes of the card. */
  look?: AnyRecord;
  children: ReactNode;
}

export function ScrollerCard({of: props, style, look, children}: ScrollerCardProps) {
  const {attributes, clientId, onAction} = props;
  // Once a card further out has its own ground, this stays true for all that is inside, even if
  // this card sets no colour.
  const isOnGround = useContext(HasOwnGround);
  // Later entries win: the button text and the padding replace what the attributes say, and `look`
  // replaces all of it. With the button on and `ctaText` 'See all', `accessButton` is 'See all';
  // with it off, it is empty.
  const card = {
    ...attributes,
    accessButton: attributes.showViewMoreButton ? attributes.ctaText : '',
    childContainerStyle: {paddingBottom: 12},
    ...(style && {wholeContainerStyle: style}),
    ...look,
  };
  return (
    <HasOwnGround value={isOnGround || isGround(attributes.backgroundColor)}>
      <BlockCard attributes={card} clientId={clientId} onAction={onAction}>
        {children}
      </BlockCard>
    </HasOwnGround>
  );
}

/** What the lists of all scrollers have in common. */
export function scrollerList(props: ScrollerProps, isGrid: boolean, backgroundColor?: string): ProductListProps {
  const {attributes, BlockItemRender, onAction} = props;
  // The first three tile attributes are defaults that the block's own may replace.
  // `isInsideCartPage` comes after them, so tiles get a real boolean whatever the block holds.
  // `layoutProps` is spread last by `ProductList`, so its `loadingLayout` replaces the grid that
  // would otherwise stand in for a row while loading.
  return {
    blockAttributes: {
      productType: productTileAttributes.productType,
      wishList: true,
      __corvanaStylesClassName: TILE_STYLES,
      ...attributes,
      isInsideCartPage: Boolean(attributes.isInsideCartPage),
    },
    useFlatlist: true,
    horizontal: !isGrid,
    flashListProps: {
      style: {backgroundColor},
      showsHorizontalScrollIndicator: false,
      // Right to left, a row would jump as its tiles come in.
      ...(isRtl() && {maintainVisibleContentPosition: {minIndexForVisible: 0, autoscrollToTopThreshold: 0}}),
    },
    layoutProps: {loadingLayout: isGrid ? 'product-grid' : 'product-scroller'},
    BlockItemRender,
    onAction,
  };
}

/**
 * An empty string or 0 is passed over like a missing value: with '' at the first path and 'c1' at
 * the second, the answer is 'c1'. If no path has a value it is undefined.
 */
const firstText = (record: object, ...paths: string[]) =>
  paths.map((path) => getPath(record, path)).find(Boolean) as string | undefined;

/** The first products of a collection. */
export function ShopifyProductScroller(
  props: ScrollerProps<{numberOfProducts?: unknown; layout?: string; loadAllProducts?: unknown}>,
) {
  const {title, numberOfProducts, layout, loadAllProducts} = props.attributes;
  const {ground} = useBlockColors();
  const backgroundColor = props.attributes.backgroundColor || ground;
  // A missing count, or one that reads as 0, becomes 10.
  const limit = wholeNumber(numberOfProducts) || 10;
  // `limit` is the size of a request, and without `loadAllProducts` also the most that is shown:
  // at 4, paging is off and the answer is cut to four. With it, each page asks for 4 and nothing
  // is cut. The `?.` before `slice` keeps undefined as it is, because `ProductList` takes an empty
  // array as a finished answer and draws its block for no items.
  return (
    <ScrollerCard of={props} style={{backgroundColor}}>
      <ProductList
        {...scrollerList(props, layout === 'grid', backgroundColor)}
        collectionQuery={{id: firstText(props.attributes, 'source.params.id', 'config.collectionId')}}
        disablePagination={!loadAllProducts}
        limit={limit}
        beforeProductRender={(products) => (loadAllProducts ? products : products?.slice(0, limit))}
        surface="product-scroller"
        referrer={{name: 'corvana-shopify-product-scroller', type: 'product-scroller', title}}
      />
    </ScrollerCard>
  );
}

const RELATED = 'corvana-related-product-scroller';

/** What the store recommends with the page's product, or with the first one in the cart. */
export function ShopifyRelatedProductScroller(props: ScrollerProps<{hideTitleBlock?: unknown; gridViewListing?: unknown}>) {
  const {hideTitleBlock, gridViewListing, backgroundColor} = props.attributes;
  // The order ranks the sources: an id set on the block wins over the product of the page, and the
  // first cart line is asked last.
  const productId = firstText(
    props,
    'attributes.productId',
    'attributes.config.productId',
    'blockData.node.id',
    'attributes.blockItem.lines.nodes.0.merchandise.product.id',
  );
  // Goes into the referrer alone; the card shows the title from its attributes. For a product
  // called 'Kibble' it reads "Kibble's Related Products".
  const title = `${firstText(props, 'blockData.node.title') ?? ''}'s Related Products`;
  const list = (
    <ProductList
      {...scrollerList(props, Boolean(gridViewListing), backgroundColor)}
      productRecommendationId={productId}
      disablePagination
      surface={RELATED}
      referrer={{name: RELATED, type: 'product-scroller', title}}
    />
  );
  // Without its title block the list stands bare: no card, no button, and `HasOwnGround` stays as
  // it was further out.
  return hideTitleBlock ? list : <ScrollerCard of={props}>{list}</ScrollerCard>;
}

/** Which products stand in the cart. The rest of its lines, such as how many, is no reason to ask again. */
const productsOf = (lineItems: unknown) => ({
  edges: asList((lineItems as {edges?: unknown} | null)?.edges).map((edge) => ({
    node: {variant: {product: {id: getPath(edge, 'node.variant.product.id')}}},
  })),
});

/** The same recommendations, drawn by the grid of the collection page as one row. */
export function ShopifyProductRecommendation(props: ScrollerProps<{dataSourceParams?: AnyRecord}>) {
  const {dataSourceParams: given = {}, isInsideCartPage} = props.attributes;
  // Either spelling of the id is taken, `productId` first. `lineItems` is replaced only when
  // given, so a request without a cart does not gain the key.
  const params = {
    ...given,
    productId: given.productId ?? given.productID,
    ...(given.lineItems ? {lineItems: productsOf(given.lineItems)} : {}),
  };
  // A slot is a search provider's, which needs no product.
  const isAboutSomething = params.productId || given.slot;
  // Drawn by its registered name rather than as a `ProductList`, so the products come from the
  // block's data source. That source reads `data.data.productRecommendations`, which has to match
  // where the answer holds its items.
  const row = literalBlock(
    'corvana/shopify-product-list',
    {
      customDataSource: readForList('productRecommendations', params, 'data.data.productRecommendations'),
      surface: RELATED,
      hasPages: false,
      horizontal: true,
      gridViewListing: false,
      isInsideCartPage: isInsideCartPage === true,
      loadingLayout: 'product-scroller',
    },
    {innerBlocks: [], dependencies: {pageState: ['metaData']}},
  );
  // With neither a product nor a slot the row is not drawn, so its data source is not put to use,
  // but the card still stands with nothing inside.
  return <ScrollerCard of={props}>{isAboutSomething ? <InnerBlock of={props} block={row} /> : null}</ScrollerCard>;
}
