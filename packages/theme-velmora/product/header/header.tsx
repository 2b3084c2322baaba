/*
 * Draws the top band of the product page: a brand or category link beside a rating pill, then the
 * title, then the primary label. Title and rating figures come from the block's product details,
 * while ids, vendor and shelf name come from the page's own record and metafields, and settings
 * help decide which parts show. Both press handlers report an analytics event before they hand an
 * action to `handleAction`.
 */
import {useProductDetail} from '#/commerce/product/purchase/use-product-detail';
import type {Rating} from '#/commerce/product/rating';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {isLooselyTrue, wholeNumber} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text} from '#/platform/views';
import {customMetafield} from '../../analytics/product-categories';
import {trackBoth} from '../../analytics/track';
import {TargetButton, TargetText, TargetView} from '../../design/campaign-target';
import {face} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import {listProductsFor} from '../../search/search-action';
import {getSettings} from '../../settings/settings';
import {productIdOf, usePageProduct, usePdpState} from '../page-state';
import {openReviews, ratingText, reviewsAddress} from '../reviews-page';
import {PrimaryLabel} from './primary-label';

/** Brand or category, rating, title and label, above the gallery. */
export function ProductHeader(props: BlockViewProps<Rating>) {
  const {title, average_rating, reviews_count} = useProductDetail(props);
  const record = usePageProduct();
  // Without a metafields state the empty object leaves all four fields undefined. That still
  // allows the rating, since a missing `show_ratings` counts as a yes.
  const {sub_category, category_l4, show_ratings, primary_label} = usePdpState('metafields') ?? {};
  const {isPDPLabelsShown, isPDPLabelPressable, isShowPDPRatings} = getSettings();

  // The record may hold its product under either name, so both are tried.
  const product = record?.node ?? record?.product;
  const item_id = shopifyIdHelper(productIdOf(record), true);
  const category = customMetafield(product, 'category');
  // Food goes by its vendor, anything else by its sub-category and then `category_l4`. `??` moves
  // on only for null or undefined, and the last `''` lets `hasShelf` test a plain string.
  const shelf = (category === 'Food' ? product?.vendor : (sub_category ?? category_l4)) ?? '';
  const hasShelf = isLooselyTrue(isPDPLabelsShown) && shelf !== '';
  // This hides the rating only if the setting is off and the product's field holds something other
  // than yes: 'No' hides it, 'YES' or an empty field does not.
  const allowsRating = isLooselyTrue(isShowPDPRatings) || !show_ratings || show_ratings.toLowerCase() === 'yes';
  const hasRating = allowsRating && wholeNumber(reviews_count, 0) > 0;
  const rating = ratingText(average_rating);
  const reviews = reviewsAddress(item_id, title);
  // Without a reviews address there is nothing to open, so the pill becomes a plain view and gets
  // neither the button role nor `onPress`.
  const Pill = reviews ? TargetButton : TargetView;

  function openShelf() {
    trackBoth('click_brand', {item_id, brand_name: shelf, category});
    handleAction(listProductsFor(shelf));
  }

  function openRatings() {
    trackBoth('product_rating_clicked', {item_id, rating_value: rating});
    handleAction(openReviews(reviews));
  }

  // The row is left out if both halves are missing. If just the shelf is, an empty view takes its
  // place, because `space-between` would otherwise put the lone pill at the start.
  return (
    <TargetView label="pdp-header-section" style={styles.band}>
      {hasShelf || hasRating ? (
        <TargetView label="brand-with-ratings-container" style={styles.row}>
          {hasShelf ? (
            <ShelfLink name={shelf} onPress={isLooselyTrue(isPDPLabelPressable) ? openShelf : undefined} />
          ) : (
            <TargetView label="no-brand-or-category-button" />
          )}
          {hasRating ? (
            <Pill
              label="ratings-container"
              accessible
              accessibilityRole={reviews ? 'button' : 'image'}
              accessibilityLabel={`Reviews: ${rating} of 5`}
              hitSlop={spacing.small}
              {...(reviews && {onPress: openRatings})}
              style={styles.pill}
            >
              <Icon name="star" solid size={13} color="#F6A300" />
              <TargetText label="average-rating" style={styles.rating}>
                {rating}
              </TargetText>
            </Pill>
          ) : null}
        </TargetView>
      ) : null}
      <TargetText label="pdp-product-title" accessibilityRole="header" aria-live="polite" style={styles.title}>
        {title}
      </TargetText>
      <PrimaryLabel text={primary_label} />
    </TargetView>
  );
}

/**
 * Without `onPress` the name still shows with its chevron, but it is disabled and loses the
 * underline.
 */
function ShelfLink({name, onPress}: {name: string; onPress?(): void}) {
  return (
    <TargetButton
      label="brand-or-category-button"
      disabled={!onPress}
      hitSlop={spacing.small}
      onPress={onPress}
      style={styles.shelf}
    >
      <Text style={[styles.shelfName, onPress && styles.underlined]}>{name}</Text>
      <Chevron size={14} color={color.orange_text} />
    </TargetButton>
  );
}

const styles = StyleSheet.create({
  band: {gap: spacing.mini, paddingHorizontal: spacing.md, paddingVertical: spacing.base, backgroundColor: color.white},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  shelf: {flexShrink: 1, flexDirection: 'row', alignItems: 'center'},
  shelfName: face('bold', 'small', color.orange_text),
  underlined: {textDecorationLine: 'underline'},
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.nano,
    paddingHorizontal: spacing.small,
    paddingVertical: 2,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: color.grey1,
  },
  rating: face('bold', 'mini'),
  title: face('bold', 'lg'),
});
