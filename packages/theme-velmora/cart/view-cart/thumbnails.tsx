/*
 * Draws the overlapping round pictures of the bar, and a bubble for the remaining items once there
 * are more than three. Pictures in the list slide in from above, while those that have just left
 * it stay mounted at their old place until they have slid out again.
 */
import {memo, useEffect, useRef, useState} from 'react';
import {Image} from '#/platform/images';
import {useTimer} from '#/platform/time';
import {StyleSheet, Text, View} from '#/platform/views';
import {Glide} from '../../design/glide';
import {color} from '../../design/tokens';
import {ink, look} from '../look';

const SIZE = 30;
/**
 * 14, so each circle covers 16 of the one before.
 */
const STEP = SIZE - 16;
const SLIDE_MS = 500;
const AWAY = -50;

type Placed = {url: string; place: number};

/** Pictures that have left the list, for as long as they take to slide away. */
function useLeaving(urls: string[]): Placed[] {
  const after = useTimer();
  const earlier = useRef(urls);
  const [leaving, setLeaving] = useState<Placed[]>([]);
  useEffect(() => {
    // The place is that in the earlier list: when a, b, c becomes a, c, picture b leaves from
    // place 1.
    const gone = earlier.current.flatMap((url, place) => (urls.includes(url) ? [] : [{url, place}]));
    earlier.current = urls;
    if (gone.length === 0) return;
    setLeaving(gone);
    // If other pictures have left since, the state holds a newer array, which this timer must not
    // clear.
    after(SLIDE_MS, () => setLeaving((present) => (present === gone ? [] : present)));
  }, [urls, after]);
  return leaving;
}

function Thumbnail({url, place, from, to}: Placed & {from: number; to: number}) {
  return (
    <Glide from={{y: from}} to={{y: [to, SLIDE_MS]}} style={[styles.round, {left: place * STEP}]}>
      <Image source={url} style={look.fill} />
    </Glide>
  );
}

export const Thumbnails = memo(function Thumbnails({urls, itemsInCart}: {urls: string[]; itemsInCart: number}) {
  const leaving = useLeaving(urls);
  // Counts items, not pictures: five of one product show one picture and "+4", three of it show no
  // bubble.
  const hasBubble = itemsInCart > 3;
  const count = urls.length + Number(hasBubble);
  // Three pictures and a bubble take 30 + 3 × 14 = 72. A count of 0 gives 0, where the sum would
  // leave 16.
  return (
    <View style={{width: count && SIZE + (count - 1) * STEP, height: SIZE}}>
      {urls.map((url, place) => (
        <Thumbnail key={url} url={url} place={place} from={AWAY} to={0} />
      ))}
      {leaving.map((picture) => (
        <Thumbnail key={picture.url} {...picture} from={0} to={AWAY} />
      ))}
      {hasBubble && (
        <View style={[styles.round, {left: urls.length * STEP}]}>
          <Text style={[look.small, look.bold, look.centred]}>{`+${itemsInCart - urls.length}`}</Text>
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  round: {
    position: 'absolute',
    justifyContent: 'center',
    width: SIZE,
    height: SIZE,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: ink.line,
    borderRadius: SIZE / 2,
    backgroundColor: color.white,
  },
});
