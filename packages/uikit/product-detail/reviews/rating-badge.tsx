/*
 * Turns a rating into a badge with a star, coloured by the rating's number.
 */
import {ratingColor} from '#/corvana-ui/cards/rating';
import {Badge, type BadgeProps} from '../../rows/badge';

/** Nothing for a product that nobody has rated. */
export function RatingBadge({rating, customStyles}: {rating?: string | number} & Pick<BadgeProps, 'customStyles'>) {
  const stars = Number(rating);
  // Written as "not above 0" because a missing or unreadable rating becomes NaN, for which `stars
  // <= 0` would be false.
  if (!(stars > 0)) return null;
  return <Badge text={rating} iconName="star" style={{backgroundColor: ratingColor(stars)}} customStyles={customStyles} />;
}
