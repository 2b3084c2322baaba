/*
 * Draws the form in which a shopper writes a review. Values, setters, errors and the submit step
 * all come from useAddReview, so the components here keep no state of their own. An edit goes
 * through a setter and comes back as a new value, while a refused submit comes back as errors,
 * each shown in the field that it belongs to.
 */
import type {ReactNode} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button} from '#/corvana-ui/controls/button';
import {PageScrollView, View} from '#/platform/views';
import {Stars} from '../stars';
import {useAddReview} from '../use-add-review';
import {asEmail, ReviewInput} from './review-input';

/**
 * An absent or empty message draws nothing, so callers pass their error on without testing it
 * first. The alert role lets a screen reader announce the message when it appears.
 */
function Failure({message}: {message?: string}) {
  const {error} = useStyles().theme.colors;
  return message ? (
    <ThemeText role="alert" size="sm" color={error}>
      {message}
    </ThemeText>
  ) : null;
}

/**
 * Puts the error between the label and the input, where it stays in view above what has to be
 * corrected.
 */
function Field({label, error, children}: {label: string; error?: string; children: ReactNode}) {
  const {styles, theme} = useStyles(sheet);
  return (
    <View style={styles.field}>
      <ThemeText fontFamily="medium" color={theme.colors.text}>
        {label}
      </ThemeText>
      <Failure message={error} />
      {children}
    </View>
  );
}

/**
 * The rating is '' until a star is chosen, and Number('') is 0, so the row begins with no star
 * filled. The word is translated here because the label is joined with the value: after a tap on
 * the fourth star it ends in "(4)".
 */
function AddStarRating({rating, setRating, error}: {rating: number | string; setRating(stars: number): void; error?: string}) {
  const {t} = useTexts();
  return (
    <Field label={`${t('Rating')} (${rating})`} error={error}>
      <Stars rating={Number(rating)} size={32} onChoose={setRating} />
    </Field>
  );
}

export function AddReview(props: BlockViewProps) {
  const {styles, theme} = useStyles(sheet);
  const {validationErrors: errors, ...form} = useAddReview(props);
  // With "handled", a tap on a star or on the submit button counts at once even while the keyboard
  // is open. The email is locked as long as it equals the signed-in user's own address; a guest,
  // or a user without an address, can edit it.
  return (
    <PageScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
      <Field label="Name" error={errors.name}>
        <ReviewInput placeholder="Enter your name (public)" autoComplete="name" value={form.name} onChangeText={form.setName} />
      </Field>
      <Field label="Email" error={errors.email}>
        <ReviewInput
          {...asEmail}
          placeholder="Enter your email (private)"
          editable={!form.user?.email || form.user.email !== form.email}
          value={form.email}
          onChangeText={form.setEmail}
        />
      </Field>
      <AddStarRating rating={form.rating} setRating={form.setRating} error={errors.rating} />
      <Field label="Review Title" error={errors.title}>
        <ReviewInput placeholder="Give your review a title" value={form.title} onChangeText={form.setTitle} />
      </Field>
      <Field label="Review" error={errors.body}>
        <ReviewInput placeholder="Write your review here" lines={4} value={form.body} onChangeText={form.setBody} />
      </Field>
      <Failure message={errors.general} />
      <Button
        title="Submit Review"
        isLoading={form.isLoading}
        onPress={form.onSubmitReview}
        color={theme.colors.primaryButtonBackground}
        textColor={theme.colors.primaryButtonText}
      />
    </PageScrollView>
  );
}

const sheet = createStyleSheet(({colors}) => ({
  form: {padding: 16, gap: 16, backgroundColor: colors.background},
  field: {gap: 6},
}));
