import {useEffect, useState} from 'react';
import {Badge} from '#/corvana-ui/controls/badge';
import {StyleSheet} from '#/platform/views';
import {starRatingOf} from './service';

export function CmCommerceReview({attributes: {id}, from}: {attributes: {id?: string}; from?: string}) {
  // Lists hand a tile on to another product, which must not wear these stars.
  const [rated, setRated] = useState<{id: string; stars?: number}>();
  useEffect(() => {
    let isCurrent = true;
    if (id) starRatingOf(id).then((stars) => isCurrent && setRated({id, stars}));
    return () => {
      isCurrent = false;
    };
  }, [id]);
  const stars = rated?.id === id ? rated?.stars : undefined;
  return (
    <Badge text={stars} iconName="star" testId="star-rating" style={[styles.badge, from !== 'product-data' && styles.onTile]} />
  );
}

const styles = StyleSheet.create({badge: {alignSelf: 'flex-start'}, onTile: {opacity: 0.8}});
