/*
 * Draws a row of five stars, either as one picture with a spoken rating or, when onChoose is
 * given, as five buttons that each report their own number. The component keeps no rating: after a
 * tap the caller has to pass the new one back for the row to change.
 */
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';

export const AMBER = '#FBBF24';
const STARS = [1, 2, 3, 4, 5];

interface StarsProps {
  rating?: number;
  size: number;
  color?: string;
  outlineColor?: string;
  /** Makes each star a button. */
  onChoose?(stars: number): void;
}

const nameOf = (stars: number) => (stars === 1 ? '1 star' : `${stars} stars`);

/**
 * An outline takes the fill colour unless it is given its own, so the two then differ only in
 * being solid or not.
 */
export function Stars({rating = 0, size, color = AMBER, outlineColor = color, onChoose}: StarsProps) {
  const icon = (star: number) => {
    // A star that is reached in part is drawn full: 3.2 fills four stars, since 4 - 1 < 3.2, while
    // exactly 3 fills three.
    const isFilled = star - 1 < rating;
    return <Icon key={star} name="star" size={size} solid={isFilled} color={isFilled ? color : outlineColor} />;
  };
  if (!onChoose) {
    return (
      <View accessible role="img" accessibilityLabel={nameOf(rating)} style={styles.row}>
        {STARS.map(icon)}
      </View>
    );
  }
  return (
    <View style={styles.row}>
      {STARS.map((star) => (
        <AppTouchable key={star} accessibilityLabel={nameOf(star)} onPress={() => onChoose(star)} style={styles.button}>
          {icon(star)}
        </AppTouchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({row: {flexDirection: 'row', gap: 2}, button: {padding: 5}});
