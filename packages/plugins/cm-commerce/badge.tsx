import {useAnswer} from '#/corvana-core/state/use-answer';
import {Badge} from '#/corvana-ui/controls/badge';
import {StyleSheet} from '#/platform/views';
import {starRatingOf} from './service';

export function CmCommerceReview({attributes: {id}, from}: {attributes: {id?: string}; from?: string}) {
  const {answer: stars} = useAnswer(id, () => starRatingOf(id!));
  return (
    <Badge text={stars} iconName="star" testId="star-rating" style={[styles.badge, from !== 'product-data' && styles.onTile]} />
  );
}

const styles = StyleSheet.create({badge: {alignSelf: 'flex-start'}, onTile: {opacity: 0.8}});
