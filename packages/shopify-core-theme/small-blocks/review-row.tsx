/*
 * Puts a product's review summary and an optional button side by side as two separate touch
 * targets. Neither lies inside the other, so a press on the button does not open the reviews as
 * well. Each hands its own action to `onAction` and does nothing if that action is missing.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {t} from '#/corvana-screens/texts/translations';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {ratingColor} from '#/corvana-ui/cards/rating';
import {Badge} from '#/corvana-ui/controls/badge';
import {Button} from '#/corvana-ui/controls/button';
import {color} from '#/corvana-ui/theme/tokens';
import {StyleSheet, View} from '#/platform/views';
import type {ReviewSummaryAttributes} from '#/uikit/product-detail/reviews/review-summary';

/** A product's reviews in one row, which opens them. */
export function ShopifyReview({attributes, onAction}: BlockViewProps<ReviewSummaryAttributes>) {
  // Rating and count are tested for truth as they come: the number 0 hides its part, while the
  // string "0" is shown and reads "0 Reviews". The rating becomes a number only to choose the
  // colour of its badge.
  const {title, count, average_rating: rating, corvanaAction, buttonTitle, buttonAction} = attributes;
  return (
    <View style={styles.row}>
      <AppTouchable onPress={() => corvanaAction && onAction(corvanaAction)} style={styles.summary}>
        <View style={styles.line}>
          <ThemeText fontFamily="medium" size="md">
            {title}
          </ThemeText>
          <Chevron size={18} color={color.dark} />
        </View>
        <View style={styles.line}>
          {rating ? <Badge iconName="star" text={rating} color={ratingColor(Number(rating))} /> : null}
          {count ? <ThemeText fontFamily="medium" size="sm">{`${count} ${t('Reviews')}`}</ThemeText> : null}
        </View>
      </AppTouchable>
      {buttonTitle ? (
        <Button
          title={buttonTitle}
          size="sm"
          isOutline
          color={color.dark}
          onPress={() => buttonAction && onAction(buttonAction)}
        />
      ) : null}
    </View>
  );
}

/**
 * The summary takes all the width that the button leaves, or the whole row when there is no
 * button.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, backgroundColor: color.white},
  summary: {flex: 1, gap: 4},
  line: {flexDirection: 'row', alignItems: 'center', gap: 6},
});
