/** A collection's products on a home or landing page. */
import {askForProducts} from '#/commerce/catalogue/ahead';
import {listOf} from '#/commerce/catalogue/list-queries';
import {openingVariant} from '#/commerce/product/product';
import {readForList} from '#/commerce/product-lists/read-for-list';
import {InnerBlock} from '#/commerce/product-wrappers/inner-block';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {literalBlock} from '#/corvana-core/templates/values';
import type {Action, AnyRecord, Block, BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {BlockCard} from '#/uikit/cards/block-card';
import {askForEdd} from '../delivery/promise';
import {face} from '../design/face';
import {color, spacing} from '../design/tokens';

/**
 * Serves as the scroller's fallback and as the slider's fixed number.
 */
const USUAL_COUNT = 10;
const SURFACE = 'product-scroller';

/**
 * Every list here reads its products from the same place in the answer. The second argument adds
 * to the data source itself, not to the query's parameters.
 */
const productsOf = (params: AnyRecord, more?: AnyRecord) => readForList('products', params, 'data.data.products.edges', more);

/**
 * Builds the inner list block for both components. The caller's attributes are spread last, so
 * they win over the defaults here.
 */
const productList = (isGrid: boolean, attributes: AnyRecord) =>
  literalBlock(
    'corvana/shopify-product-list',
    {horizontal: !isGrid, gridViewListing: isGrid, loadingLayout: 'product-scroller', ...attributes},
    {innerBlocks: [], dependencies: {pageState: ['metaData']}},
  );

/**
 * The settings come from a page layout, so the values typed unknown are read with care below: a
 * count may be a text, and a switch any truthy value.
 */
type ScrollerAttributes = {
  source?: {params?: {id?: string}};
  config?: {collectionId?: string};
  numberOfProducts?: unknown;
  layout?: string;
  loadAllProducts?: unknown;
  isInsideCartPage?: unknown;
  showViewMoreButton?: unknown;
  ctaText?: string;
  backgroundColor?: string;
};

/** One row or a grid, in a card with a title and a button. */
export function ShopifyProductScroller(props: BlockViewProps<ScrollerAttributes>) {
  const {attributes, clientId, onAction} = props;
  // A count that is missing, unreadable or 0 becomes 10.
  const count = wholeNumber(attributes.numberOfProducts) || USUAL_COUNT;
  // The count is used twice, as the limit of the query and as mostItems, because an answer can
  // hold more than was asked for. With 4 asked and 16 sent, 4 are shown. With loadAllProducts the
  // count is only the size asked for, and the list goes on by pages.
  const list = productList(attributes.layout === 'grid', {
    customDataSource: productsOf({
      surface: SURFACE,
      collectionId: attributes.source?.params?.id || attributes.config?.collectionId,
      productsLimit: count,
    }),
    surface: SURFACE,
    hasPages: Boolean(attributes.loadAllProducts),
    mostItems: attributes.loadAllProducts ? undefined : count,
    isInsideCartPage: attributes.isInsideCartPage === true,
  });
  // The layout's own attributes come first, so the button text and container style set here take
  // precedence. The button has a text only where the layout switches it on.
  const card = {
    ...attributes,
    accessButton: attributes.showViewMoreButton ? attributes.ctaText : '',
    childContainerStyle: {paddingBottom: spacing.base, backgroundColor: attributes.backgroundColor},
  };
  return (
    <BlockCard attributes={card} clientId={clientId} onAction={onAction}>
      <InnerBlock of={props} block={list} />
    </BlockCard>
  );
}

/**
 * Shared by askForSlider and CustomProductSlider, so that the request ahead names the same
 * collection and limit as the list drawn later. A change made in only one of them could make the
 * early request useless.
 */
const sliderParams = (shelf: Action | undefined) => ({
  collectionId: shelf?.collectionId as string | undefined,
  productsLimit: USUAL_COUNT,
});

/** Ahead of the slider: its products, and when they would be delivered. */
export async function askForSlider({attributes}: Block): Promise<void> {
  // The delivery dates need the products' SKUs, so this request has to finish first.
  const answer = await askForProducts(sliderParams(attributes?.corvanaAction as Action | undefined));
  // Cut to the tiles that will be shown, so no date is asked for a product beyond the tenth.
  // Without a list in the answer there is nothing more to ask.
  const products = listOf(answer)?.edges.slice(0, USUAL_COUNT) ?? [];
  // The dates are asked for side by side, each for the variant that the tile opens with. The
  // promise settles as fulfilled only when all of them have.
  await Promise.all(products.map(({node}) => askForEdd(openingVariant(node)?.node.sku)));
}

type SliderAttributes = {corvanaAction?: Action; view_more?: unknown; backgroundColor?: string};

/**
 * One row of tiles in the home page's style. After an add the cart becomes the page's data, so this block does not belong
 * on a page with data of its own.
 */
export function CustomProductSlider(props: BlockViewProps<SliderAttributes>) {
  const {corvanaAction, view_more, backgroundColor} = props.attributes;
  // Always one horizontal row of at most ten tiles with no further pages, whatever the layout
  // says.
  const list = productList(false, {
    customDataSource: productsOf(sliderParams(corvanaAction), {homePageRecommendation: true}),
    hasPages: false,
    mostItems: USUAL_COUNT,
    isInsideCartPage: true,
  });
  return (
    <View style={{backgroundColor}}>
      {view_more ? (
        <Touchable accessibilityRole="link" onPress={() => props.onAction(corvanaAction)} style={styles.more}>
          <Text style={styles.moreText}>View more</Text>
        </Touchable>
      ) : null}
      <InnerBlock of={props} block={list} />
    </View>
  );
}

const styles = StyleSheet.create({
  more: {alignSelf: 'flex-end', paddingHorizontal: spacing.md, paddingVertical: spacing.mini},
  moreText: face('bold', 'mini', color.blue),
});
