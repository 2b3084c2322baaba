/*
 * Shows a product's average stars as a badge. The id comes from the block's attributes or else
 * from the product record, and the rating arrives later through useAnswer; a failed request gives
 * undefined instead of an error.
 */
import type {ProductEdge} from '#/commerce/product/product';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {Badge} from '#/corvana-ui/controls/badge';
import {StyleSheet} from '#/platform/views';
import {starRatingOf} from './service';

interface ReviewProps {
  /** Only some lists name the product; the record that the block is about always does. */
  attributes: {id?: string; blockItem?: ProductEdge};
  /**
   * Only 'product-data' gives the fully opaque badge; any other value, or none, gives the slightly
   * faded one.
   */
  from?: string;
}

export function CmCommerceReview({attributes: {id: given, blockItem}, from}: ReviewProps) {
  const id = given ?? blockItem?.node?.id;
  const {answer: stars} = useAnswer(id, () => starRatingOf(id!));
  return (
    <Badge text={stars} iconName="star" testId="star-rating" style={[styles.badge, from !== 'product-data' && styles.onTile]} />
  );
}

const styles = StyleSheet.create({badge: {alignSelf: 'flex-start'}, onTile: {opacity: 0.8}});
