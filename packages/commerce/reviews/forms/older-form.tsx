/*
 * Draws a review form that holds no text and sends nothing itself. Each edit is handed to the
 * caller as a field name and a value, and Submit and Cancel call the caller's functions without
 * arguments. The caller therefore has to collect the values from onChangeInput before onSubmit can
 * be of use. Only the chosen stars are also kept here, because the row must be redrawn with them.
 */
import {useState} from 'react';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button} from '#/corvana-ui/controls/button';
import {View} from '#/platform/views';
import {Stars} from '../stars';
import {asEmail, ReviewInput} from './review-input';

/**
 * Keeps its own rating, starting at 0 with no star filled. The caller can listen to it but cannot
 * set or reset it.
 */
export function StarRating({onChangeRating}: {onChangeRating?(stars: number): void}) {
  const {text} = useStyles().theme.colors;
  const [rating, setRating] = useState(0);

  // Redraws the stars and then passes the same number on; without a listener the choice is still
  // shown.
  function choose(stars: number) {
    setRating(stars);
    onChangeRating?.(stars);
  }

  return (
    <View>
      <ThemeText color={text}>Your Rating</ThemeText>
      <Stars rating={rating} size={32} color="#ffc107" outlineColor="#e4e5e9" onChoose={choose} />
    </View>
  );
}

/**
 * These names are the first argument of onChangeInput. The text of the review is called 'review'
 * here, while useAddReview calls it body.
 */
type Field = 'name' | 'email' | 'rating' | 'title' | 'review';

/**
 * All three are optional, so the form can be drawn with no caller listening.
 */
interface AddReviewProps {
  onChangeInput?(field: Field, value: string | number): void;
  onSubmit?(): void;
  onCancel?(): void;
}

/** Checks and sends nothing: that is left to the code that draws it. */
export function AddReview({onChangeInput, onSubmit, onCancel}: AddReviewProps) {
  const {styles, theme} = useStyles(sheet);
  const {text, primaryButtonBackground, primaryButtonText} = theme.colors;
  // Binds a field name and returns the handler for it: tell('title') called with 'Good' becomes
  // onChangeInput('title', 'Good'). The inputs get no value prop, so they hold their own text and
  // the caller cannot change it.
  const tell = (field: Field) => (value: string | number) => onChangeInput?.(field, value);
  return (
    <View style={styles.sheet}>
      <ThemeText fontFamily="bold" size="lg" color={text}>
        Write review
      </ThemeText>
      <ReviewInput placeholder="Name" onChangeText={tell('name')} />
      <ReviewInput {...asEmail} placeholder="Email" onChangeText={tell('email')} />
      <StarRating onChangeRating={tell('rating')} />
      <ReviewInput placeholder="Title" onChangeText={tell('title')} />
      <ReviewInput placeholder="Review" lines={6} onChangeText={tell('review')} />
      <View style={styles.buttons}>
        <View style={styles.half}>
          <Button title="Cancel" isOutline onPress={onCancel} color={text} textColor={text} />
        </View>
        <View style={styles.half}>
          <Button title="Submit" onPress={onSubmit} color={primaryButtonBackground} textColor={primaryButtonText} />
        </View>
      </View>
    </View>
  );
}

const sheet = createStyleSheet(({colors}) => ({
  sheet: {padding: 16, gap: 12, backgroundColor: colors.background},
  buttons: {flexDirection: 'row', gap: 12},
  half: {flex: 1},
}));
