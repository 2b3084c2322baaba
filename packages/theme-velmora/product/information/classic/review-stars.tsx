/*
 * Draws five stars with the rating and review count in words beside them, as a link when a handler
 * is given.
 */
import type {Rating} from '#/commerce/product/rating';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../../../design/face';
import {spacing} from '../../../design/tokens';

interface ReviewStarsProps {
  average_rating?: Rating['average_rating'];
  review_count?: Rating['reviews_count'];
  color?: string;
  /** Without it the stars are only looked at. */
  reviewClicked?(): void;
}

/** A star that the rating has begun is filled: 4.3 shows five. */
export function ReviewStars({average_rating, review_count, color = '#F6A300', reviewClicked}: ReviewStarsProps) {
  // A rating of 4.3 with 12 reviews gives '4.3 (12)', and a missing count drops the brackets. The
  // accessibility label uses the same words.
  const words = `${average_rating ?? ''}${review_count ? ` (${review_count})` : ''}`;
  const Row = reviewClicked ? Touchable : View;
  return (
    <Row
      accessible
      accessibilityRole={reviewClicked ? 'link' : 'image'}
      accessibilityLabel={`Reviews ${words}`}
      {...(reviewClicked && {onPress: () => reviewClicked()})}
      style={styles.row}
    >
      {[0, 1, 2, 3, 4].map((before) => {
        // A star is filled if the number of stars before it is below the rating: 3 fills places 0,
        // 1 and 2. A missing rating becomes NaN, which fills none.
        const name = before < Number(average_rating) ? 'star' : 'star-o';
        return <Icon key={before} testID={name} name={name} solid={name === 'star'} size={12} color={color} />;
      })}
      <Text style={styles.words}>{words}</Text>
    </Row>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 2},
  words: {...face('book', 'mini'), marginStart: spacing.nano},
});
