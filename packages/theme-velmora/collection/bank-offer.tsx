import {useEffect, useState} from 'react';
import {isLooselyTrue, wholeNumber} from '#/corvana-core/settings/readings';
import {Image} from '#/platform/images';
import {laterView} from '#/platform/later';
import {useTimer} from '#/platform/time';
import {View, type ViewProps} from '#/platform/views';
import {getOptimizedImageUrl} from '../design/optimized-image';
import {getSettings} from '../settings/settings';

const SHOW_AFTER_MS = 2500;
const USUAL_HEIGHT = 40;

const GrowIn = laterView<ViewProps>(() => import('./grow-in.later'), {fallback: View});

/** The bank's offer above a list of products. It keeps its room and comes late, so that the products load first. */
export function IciciBannerCollection() {
  const [isDue, setDue] = useState(false);
  const after = useTimer();
  useEffect(() => after(SHOW_AFTER_MS, () => setDue(true)), [after]);
  const {showIciciBannerCollection, iciciBannerCollectionUrl: url, iciciBannerCollectionHeight} = getSettings();
  if (!isLooselyTrue(showIciciBannerCollection) || !url) return null;
  const size = {width: '100%', height: wholeNumber(iciciBannerCollectionHeight) || USUAL_HEIGHT} as const;
  return (
    <View testID="bank-offer" style={size}>
      {isDue ? (
        <GrowIn>
          <Image accessibilityLabel="Bank offer" source={getOptimizedImageUrl(url, 'collection')} fit="fill" style={size} />
        </GrowIn>
      ) : null}
    </View>
  );
}
