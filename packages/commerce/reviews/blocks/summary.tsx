/*
 * Draws the review figures of one product as a card. useReviewSummary turns the block's props into
 * figures and actions, and the view picks one of three results: nothing until an average has
 * arrived once, an invitation to write the first review, or the average beside one bar for each
 * rating. Both cards open the review form through the same openAddReview, which does nothing when
 * the block was given no onAction.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button} from '#/corvana-ui/controls/button';
import {Icon} from '#/platform/icons';
import {View} from '#/platform/views';
import {useReviewSummary} from '../reading';
import {AMBER, Stars} from '../stars';

/**
 * Ratings of 3, 4 and 5 share the green, 2 is orange and whatever is left, such as 1, is red.
 */
const barColor = (rating: number) => (rating >= 3 ? '#388E3C' : rating === 2 ? '#F79F03' : '#F66161');

export function ReviewSummary(props: BlockViewProps<{productId?: string}>) {
  const {styles, theme} = useStyles(sheet);
  const {text, lightText, primaryButtonBackground, primaryButtonText} = theme.colors;
  const {isLoading, average_rating, total_reviews, ratings, openAddReview} = useReviewSummary(props);
  if (isLoading) return null;

  // The total is compared as text, since the record carries it as a string; a number 0 would not
  // match here. This card leaves out the average and the bars, and its stars are drawn without a
  // rating, so all five are outlines.
  if (total_reviews === '0') {
    return (
      <View style={[styles.card, styles.centred]}>
        <ThemeText fontFamily="bold" size="lg" color={text}>
          Product Review By Customers
        </ThemeText>
        <Stars size={22} />
        <ThemeText color={lightText}>Be the first to write a review</ThemeText>
        <Button title="Add Review" onPress={openAddReview} color={primaryButtonBackground} textColor={primaryButtonText} />
      </View>
    );
  }
  // The total becomes a number only to choose the plural: '1' gives "from 1 review" and '40' gives
  // "from 40 reviews". A bar's percentage is used directly as its width within the track, so it
  // has to be on a scale of 0 to 100.
  return (
    <View style={styles.card}>
      <View style={[styles.row, styles.apart]}>
        <ThemeText fontFamily="bold" size="lg" color={text}>
          Reviews
        </ThemeText>
        <Button title="Add Review" isOutline size="sm" onPress={openAddReview} color={text} textColor={text} />
      </View>
      <View style={styles.figures}>
        <View style={styles.average}>
          <View style={styles.row}>
            <ThemeText fontFamily="bold" size="3xl" color={text}>
              {String(average_rating ?? '')}
            </ThemeText>
            <Icon name="star" solid size={22} color={AMBER} />
          </View>
          <ThemeText size="sm" color={lightText}>
            {`from ${total_reviews} review${Number(total_reviews) > 1 ? 's' : ''}`}
          </ThemeText>
        </View>
        <View style={styles.bars}>
          {ratings.map(({rating, percentage, count}) => (
            <View key={rating} style={styles.row}>
              <ThemeText size="sm" color={text} style={styles.rating}>
                {String(rating)}
              </ThemeText>
              <Icon name="star" solid size={11} color={lightText} />
              <View style={styles.track}>
                <View style={[styles.filled, {width: `${percentage}%`, backgroundColor: barColor(rating)}]} />
              </View>
              <ThemeText size="sm" color={lightText} numberOfLines={1} style={styles.count}>
                {String(count)}
              </ThemeText>
            </View>
          ))}
        </View>
      </View>
    </View>
  );
}

/**
 * The average and the bars share the width 2 to 3. The least widths of rating and count keep the
 * tracks of different rows lined up while the numbers fit in them, and the track's hidden overflow
 * clips the filled part to the rounded ends.
 */
const sheet = createStyleSheet(({colors}) => ({
  card: {padding: 16, gap: 12, backgroundColor: colors.background},
  centred: {alignItems: 'center'},
  row: {flexDirection: 'row', alignItems: 'center', gap: 6},
  apart: {justifyContent: 'space-between'},
  figures: {flexDirection: 'row'},
  average: {flex: 2, alignItems: 'center', justifyContent: 'center'},
  bars: {flex: 3, gap: 4, paddingStart: 16, borderStartWidth: 1, borderColor: colors.separator},
  rating: {minWidth: 8},
  track: {flex: 1, height: 6, borderRadius: 3, overflow: 'hidden', backgroundColor: colors.separator},
  filled: {height: 6, borderRadius: 3},
  count: {minWidth: 26, textAlign: 'right'},
}));
