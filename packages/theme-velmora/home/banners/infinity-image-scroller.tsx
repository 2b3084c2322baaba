/*
 * Draws a long strip made of three repeated shop banners and, once the strip has a width, jumps
 * far along it without animation.
 */
import {useRef} from 'react';
import {shopFile} from '#/commerce/web-view/shop-origins';
import {useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {ScrollView, StyleSheet} from '#/platform/views';

const [FIRST, SECOND, THIRD] = ['banner-all.svg', 'banner-treats.svg', 'banner-grooming.svg'] as const;
const STRIP = Array.from({length: 20}, () => [THIRD, SECOND, FIRST, SECOND, THIRD]).flat();

/** Three banners, so often that the shopper, who starts far from both ends, meets neither. */
export function InfinityImageScroller() {
  const strip = useRef<ScrollView>(null);
  const hasStarted = useRef(false);
  const room = useWindowSize();
  const start = (width: number) => {
    // The content size can be reported more than once; a second jump would tear shoppers away from
    // where they had scrolled.
    if (hasStarted.current || !width) return;
    hasStarted.current = true;
    // Twenty rounds of five make 100 pictures. In a window 390 wide the jump goes to 50 × 390 =
    // 19500, on a strip of 100 × (260 + 10) = 27000.
    strip.current?.scrollTo({x: (STRIP.length / 2) * room.width, animated: false});
  };
  const size = {width: room.width - 130, height: room.height / 6};
  return (
    <ScrollView ref={strip} horizontal pagingEnabled showsHorizontalScrollIndicator={false} onContentSizeChange={start}>
      {STRIP.map((name, place) => (
        <Image key={place} source={shopFile(name)} fit="contain" style={[styles.picture, size]} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  picture: {margin: 5, borderRadius: 10},
});
