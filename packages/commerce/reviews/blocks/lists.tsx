/** The blocks that read a product's reviews; others draw what has been read. */

import {finishedSource, literalBlock} from '#/corvana-core/templates/values';
import type {BlockViewProps, DataSourceDescriptor} from '#/corvana-core/types';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {Arrow} from '#/corvana-ui/atoms/chevron';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {View} from '#/platform/views';
import {readForList} from '../../product-lists/read-for-list';
import {InnerBlock} from '../../product-wrappers/inner-block';
import {reviewAction, reviewedProductId, useFirstReviews} from '../reading';

/**
 * Made once for the module, so each review row gets the same block object at each drawing. The
 * full list below takes only its name and builds a block of its own.
 */
const REVIEW = literalBlock('shopify/review-item');
const SHOW_ALL = literalBlock('shopify/show-all-review');

/**
 * Draws the summary block for the product found in blockData, and reads nothing when there is no
 * product.
 */
export function ShopifyReviewSummaryWrapper(props: BlockViewProps) {
  const productId = reviewedProductId(props.blockData);
  if (!productId) return null;
  // The order of the keys matters. Attributes of the outer block may replace the first three
  // values, but dataSource comes after them and cannot be replaced.
  const block = literalBlock('shopify/review-summery', {
    viewSingle: true,
    productId,
    loadingLayout: 'normal',
    ...props.attributes,
    dataSource: readForList('getReviewSummary', {productId}, 'data.data.judgemeReviewCount', {reloadOnFocus: true}),
  });
  // The key makes another product start with a fresh block, instead of keeping the state built up
  // for the one before.
  return <InnerBlock key={productId} of={props} block={block} />;
}

/** All reviews, page after page. */
export function ShopifyReviewList(props: BlockViewProps<{customDataSource?: DataSourceDescriptor}>) {
  const {attributes, blockData, clientId} = props;
  // A source given in the attributes is used in place of the reviews of this product. The
  // product's id then plays no part in the reading.
  const dataSource = attributes.customDataSource
    ? finishedSource(attributes.customDataSource)
    : readForList('getReviews', {productId: reviewedProductId(blockData)}, 'data.data.judgemeReviews.reviews');
  // Attributes can switch off paging or change the loading layout, but not the source chosen
  // above. The clientId is passed on, so the inner block goes by the id of this one.
  const block = literalBlock(REVIEW.name, {hasPages: true, loadingLayout: 'normal', ...attributes, dataSource}, {clientId});
  return <InnerBlock of={props} block={block} />;
}

/** The first few reviews, and the way to all of them. */
export function ShopifyReviewListSummery(props: BlockViewProps) {
  const productId = reviewedProductId(props.blockData);
  const reviews = useFirstReviews(productId);
  // Comes after the hook, which has to run at each drawing. With no reviews the way to all of them
  // disappears too.
  if (!reviews.length) return null;
  // Each row gets its review as blockData, so it needs no reading of its own. The place is part of
  // the key because two reviews can have the same time of change. The last block gets an object
  // with only the product's id.
  return (
    <View>
      {reviews.map((review, place) => (
        <InnerBlock key={`${review.updated_at}-${place}`} of={props} block={REVIEW} blockData={review} />
      ))}
      <InnerBlock of={props} block={SHOW_ALL} blockData={{productId}} />
    </View>
  );
}

/**
 * Finds the product's id in its own blockData and builds the action at the press. Without onAction
 * a press does nothing.
 */
export function ShowAllReviewButton({blockData, onAction}: BlockViewProps) {
  const {styles, theme} = useStyles(sheet);
  return (
    <AppTouchable
      style={styles.button}
      onPress={() => onAction?.(reviewAction('OPEN_REVIEWS_LIST', reviewedProductId(blockData)))}
    >
      <ThemeText fontFamily="bold" color={theme.colors.text}>
        See All Reviews
      </ThemeText>
      <Arrow size={18} color={theme.colors.text} />
    </AppTouchable>
  );
}

/**
 * May stand below the components, as they use it only when drawn, after the whole module has run.
 */
const sheet = createStyleSheet(({colors}) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: 16,
    backgroundColor: colors.background,
  },
}));
