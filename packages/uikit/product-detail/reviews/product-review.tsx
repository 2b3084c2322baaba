/*
 * Lists the given reviews as cards and collects a new one in a sheet. Stars and text field write
 * into one draft, which `submit` sends as an action; the action's answer decides whether the draft
 * is emptied and the sheet closed. The draft is held by the block and not by the sheet, so closing
 * the sheet does not lose it.
 */
import {useState} from 'react';
import {asList} from '#/corvana-core/templates/values';
import type {OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';
import {t} from '#/corvana-screens/texts/translations';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {showAlert} from '#/platform/overlays';
import {StyleSheet, View} from '#/platform/views';
import {font, spacing} from '../../../corvana-ui/theme/tokens';
import {Button} from '../../buttons/button';
import {Card} from '../../cards/card';
import {Input} from '../../inputs/text-inputs';
import {AppTouchable} from '../../primitives/app-touchable';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {Glyph} from '../../primitives/glyph';
import {WhiteBox} from '../../primitives/white-box';
import {TitledSheet} from '../../widgets/titled-sheet';

type Review = {avatar?: string; name?: string; rating?: string | number; review?: string};

interface Props {
  attributes: {productReview?: Review[]; productId?: string; canChange?: boolean};
  onAction?: OnAction;
}

/**
 * A star is filled when its number is not above the draft's rating: with 3, stars 1 to 3 are
 * filled and 4 and 5 are not.
 */
const STARS = [1, 2, 3, 4, 5];
/**
 * The draft before anything is entered, and again after a review was taken. Rating 0 lies below
 * the first star, so none is filled.
 */
const UNWRITTEN = {content: '', rating: 0};

/** The reviews that it is given, and a sheet to write one more. */
export function ProductReview({attributes: {productReview, productId, canChange = true}, onAction}: Props) {
  const [isOpen, setOpen] = useState(false);
  const [draft, setDraft] = useState(UNWRITTEN);
  // Sending goes through `run`, whose busy flag drives the button's loading state.
  const [isSending, run] = useBusy();

  // Ends in one of three ways: no answer, an answer or an error. Only an answer empties the draft,
  // so after the other two the shopper finds the text and stars as they were.
  async function submit(): Promise<void> {
    try {
      const result = await onAction?.({action: 'SUBMIT_PRODUCT_REVIEW', params: {id: productId, ...draft}});
      // Leaves before `setOpen(false)`, so the sheet stays open for another try. A block without
      // `onAction` ends here too.
      if (!result) return;
      setDraft(UNWRITTEN);
      showAlert((result as {message?: string}).message ?? '');
    } catch (error) {
      console.error('The review was not sent:', error);
      showAlert(t(SOMETHING_WENT_WRONG));
    }
    // Reached after an answer and after an error alike, because the error is caught above and not
    // thrown on.
    setOpen(false);
  }

  return (
    <WhiteBox style={arrange.padded}>
      {asList<Review>(productReview).map(({avatar, name, rating, review}, place) => (
        <Card key={place} attributes={{type: 'review', featureImg: avatar, title: name, excerpt: rating}}>
          <CorvanaText status="demiDark" numberOfLines={4} style={styles.review}>
            {review}
          </CorvanaText>
        </Card>
      ))}
      <Button small outline status="dark" wholeContainerStyle={styles.add} onPress={() => setOpen(true)}>
        Add Review
      </Button>
      <TitledSheet title="Add your review" visible={isOpen} onClose={() => setOpen(false)}>
        <View style={[arrange.spread, styles.review]}>
          <CorvanaText>Rate product</CorvanaText>
          <View style={arrange.row}>
            {STARS.map((rating) => (
              <Star
                key={rating}
                name={`${t('Rating')} ${rating}`}
                isFilled={rating <= draft.rating}
                canChange={canChange}
                onPress={() => setDraft({...draft, rating})}
              />
            ))}
          </View>
        </View>
        <Input label="Write Review" value={draft.content} onChangeText={(content) => setDraft({...draft, content})} />
        <Button baseSize loading={isSending} onPress={() => run(submit)}>
          Submit Review
        </Button>
      </TitledSheet>
    </WhiteBox>
  );
}

/**
 * Without `canChange` it is a bare glyph that takes no taps and carries no label. With it, the
 * same glyph sits in a touchable that tells assistive technology its name and whether it is
 * filled.
 */
export function Star({
  name,
  isFilled = false,
  canChange,
  onPress,
}: {
  name?: string;
  isFilled?: boolean;
  canChange?: boolean;
  onPress?(): void;
}) {
  const star = (
    <Glyph name={isFilled ? 'star' : 'staro'} solid={isFilled} status={isFilled ? 'warning' : 'grey'} size={font.size.xxl} />
  );
  if (!canChange) return star;
  return (
    <AppTouchable accessibilityLabel={name} aria-selected={isFilled} activeOpacity={0.5} onPress={onPress}>
      {star}
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  review: {paddingBottom: spacing.base},
  add: {alignSelf: 'center', marginTop: spacing.base},
});
