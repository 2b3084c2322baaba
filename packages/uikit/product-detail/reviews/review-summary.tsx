/*
 * Sums up a product's reviews in a row with two separate targets. The title, rating and count form
 * one touchable that runs `corvanaAction`, and an optional button beside them runs `buttonAction`.
 * Both go through the same small helper to `onAction`, and the badge decides for itself whether
 * there is a rating to show.
 */
import type {Action, OnAction} from '#/corvana-core/types';
import {t} from '#/corvana-screens/texts/translations';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {View} from '#/platform/views';
import {color} from '../../../corvana-ui/theme/tokens';
import {Button} from '../../buttons/button';
import {AppTouchable} from '../../primitives/app-touchable';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {WhiteBox} from '../../primitives/white-box';
import {RatingBadge} from './rating-badge';

export interface ReviewSummaryAttributes {
  title?: string;
  /**
   * 12 reads "12 Reviews". A missing count, 0 and "0" hide the text, which would otherwise say
   * "undefined Reviews" or count none.
   */
  count?: string | number;
  average_rating?: string | number;
  corvanaAction?: Action;
  /**
   * The button is drawn only when this has text, whether or not `buttonAction` is set.
   */
  buttonTitle?: string;
  buttonAction?: Action;
}

/** A product's reviews in one row, which opens them. */
export function ShopifyReview({attributes, onAction}: {attributes: ReviewSummaryAttributes; onAction?: OnAction}) {
  const {count, buttonTitle} = attributes;
  // Called while drawing, it returns the press handler and sends nothing yet. With no action set,
  // the press does nothing.
  const run = (action?: Action) => () => action && onAction?.(action);
  return (
    <WhiteBox style={[arrange.spread, arrange.padded]}>
      <AppTouchable onPress={run(attributes.corvanaAction)} style={[arrange.fill, arrange.lines]}>
        <View style={arrange.row}>
          <CorvanaText category="actionTitle" style={arrange.shrink}>
            {attributes.title}
          </CorvanaText>
          <Chevron size={18} color={color.dark} />
        </View>
        <View style={arrange.row}>
          <RatingBadge rating={attributes.average_rating} />
          <CorvanaText category="bodySubText" status="primary" hideText={!count || count === '0'}>
            {`${count} ${t('Reviews')}`}
          </CorvanaText>
        </View>
      </AppTouchable>
      {buttonTitle ? (
        <Button small outline status="dark" onPress={run(attributes.buttonAction)}>
          {buttonTitle}
        </Button>
      ) : null}
    </WhiteBox>
  );
}
