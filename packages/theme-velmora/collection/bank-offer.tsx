/*
 * Draws the bank's picture from the shop's settings, in a box that has its final size from the
 * first draw, so the late picture does not move what lies below.
 */
import {useEffect, useState} from 'react';
import {isLooselyTrue, wholeNumber} from '#/corvana-core/settings/readings';
import {Image} from '#/platform/images';
import {useTimer} from '#/platform/time';
import {View} from '#/platform/views';
import {Glide} from '../design/glide';
import {getOptimizedImageUrl} from '../design/optimized-image';
import {getSettings} from '../settings/settings';

const SHOW_AFTER_MS = 2500;
const USUAL_HEIGHT = 40;

/** The bank's offer above a list of products. It keeps its room and comes late, so that the products load first. */
export function IciciBannerCollection() {
  const [isDue, setDue] = useState(false);
  const after = useTimer();
  // The picture is mounted only when the timer fires, so its source is not handed to an Image
  // before that.
  useEffect(() => after(SHOW_AFTER_MS, () => setDue(true)), [after]);
  const {showIciciBannerCollection, iciciBannerCollectionUrl: url, iciciBannerCollectionHeight} = getSettings();
  if (!isLooselyTrue(showIciciBannerCollection) || !url) return null;
  // A height that reads as 0 or not at all falls back to 40, as the box would otherwise keep no
  // room.
  const size = {width: '100%', height: wholeNumber(iciciBannerCollectionHeight) || USUAL_HEIGHT} as const;
  return (
    <View testID="bank-offer" style={size}>
      {isDue ? (
        <Glide from={{scale: 0}} to={{scale: [1, 500]}}>
          <Image accessibilityLabel="Bank offer" source={getOptimizedImageUrl(url, 'collection')} fit="fill" style={size} />
        </Glide>
      ) : null}
    </View>
  );
}
