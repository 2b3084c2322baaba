/*
 * Draws the title, the review stars and links to similar products. `ProductData` picks a search
 * word and passes it with `search` to `MoreLikeIt`, which shows one link for that word or chips
 * for the product's own terms. Presses leave through `props.onAction`, and searches are reported
 * to analytics first.
 */
import {useProductDetail} from '#/commerce/product/purchase/use-product-detail';
import type {Rating} from '#/commerce/product/rating';
import type {ProductNode} from '#/commerce/types';
import type {BlockViewProps} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {Gradient, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {customMetafield, productCategories} from '../../../analytics/product-categories';
import {trackBoth} from '../../../analytics/track';
import {face} from '../../../design/face';
import {color, spacing} from '../../../design/tokens';
import {listProductsFor} from '../../../search/search-action';
import {usePageProduct} from '../../page-state';
import {openReviews, ratingText, reviewsAddress} from '../../reviews-page';
import {SERVICE_TAG} from '../../tags';
import {ReviewStars} from './review-stars';

/** Title, stars and ways to more of the same, on the earlier product page. */
export function ProductData(props: BlockViewProps<Rating>) {
  // These details supply the title, rating, tags and chips; `loaded` below is the page's own
  // record and decides the search word.
  const {title, average_rating, reviews_count, productId = '', tags, product} = useProductDetail(props);
  const loaded = usePageProduct()?.product;
  const rating = ratingText(average_rating);
  const reviews = reviewsAddress(productId, title);
  const isFood = Boolean(loaded?.tags?.includes('Category Type:Food'));
  // Lower case suits the middle of a label: the sub-category 'Cat Toys' reads 'View More cat
  // toys'. A food keeps its brand as `productCategories` gives it.
  const word = isFood ? productCategories(loaded).brand : customMetafield(loaded, 'sub_category')?.toLowerCase();

  // `text` is what gets searched, `term` is what the event reports. They can differ: a chip
  // reports its whole field.
  function search(text: string, term: unknown) {
    trackBoth('view_more_click', {term, product: product?.node});
    props.onAction(listProductsFor(text));
  }

  // The stars are hidden for the exact strings '0' and '0.0', so a count that is undefined does
  // not hide them by itself. Products with the service tag get no links to similar ones.
  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {reviews_count === '0' || rating === '0.0' ? null : (
        <ReviewStars
          average_rating={rating}
          review_count={reviews_count}
          color={color.black}
          reviewClicked={reviews ? () => props.onAction(openReviews(reviews)) : undefined}
        />
      )}
      {word && !tags?.includes(SERVICE_TAG) ? <MoreLikeIt node={product?.node} {...{word, isFood, search}} /> : null}
    </View>
  );
}

interface MoreLikeItProps {
  node?: ProductNode;
  /** A food's brand, else the product's kind. */
  word: string;
  isFood: boolean;
  search(text: string, term: unknown): void;
}

function MoreLikeIt({node, word, isFood, search}: MoreLikeItProps) {
  const fields = [node?.custom_view_more_1, node?.custom_view_more_2] as ({value?: string} | null | undefined)[];
  const chips = fields.filter((field) => field !== null);
  // Two null fields mean the product has no terms of its own, so the word from `ProductData` is
  // used: 'View More From Brand A' for a food, 'View More collars' otherwise.
  if (chips.length === 0) {
    const label = `View More${isFood ? ' From' : ''} ${word}`;
    return (
      <Touchable accessibilityRole="link" onPress={() => search(word, label)} style={[styles.pill, styles.outlined]}>
        <Icon name="grid" size={13} color={color.orange_text} />
        <Text style={styles.outlinedText}>{`  ${label}`}</Text>
      </Touchable>
    );
  }
  return (
    <View style={styles.chips}>
      {chips.map((field, place) => (
        <Touchable key={place} accessibilityRole="link" onPress={() => search(field?.value || node?.title || '', field)}>
          <Gradient colors={['#AA8F00', '#FEDA1B']} from={[0, 0]} to={[1, 0]} style={styles.goldFrame}>
            <View style={styles.pill}>
              <Text style={styles.chipText}>{`#${field?.value ?? ''}`}</Text>
              <Icon name="arrow-up-right" size={13} color={color.dark_grey} />
            </View>
          </Gradient>
        </Touchable>
      ))}
    </View>
  );
}

/**
 * `goldFrame` leaves 1.5 of its gradient visible around the white pill, which makes the border;
 * its radius of 16 goes with the pill's 15.
 */
const styles = StyleSheet.create({
  block: {gap: spacing.small, padding: spacing.md, backgroundColor: color.white},
  title: face('medium', 'base'),
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: spacing.small},
  goldFrame: {padding: 1.5, borderRadius: 16},
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: spacing.base,
    paddingVertical: 5,
    borderRadius: 15,
    backgroundColor: color.white,
  },
  chipText: {...face('bold', 'mini'), marginEnd: spacing.nano},
  outlined: {alignSelf: 'flex-start', borderWidth: 1, borderColor: color.dark_orange},
  outlinedText: face('bold', 'mini', color.orange_text),
});
