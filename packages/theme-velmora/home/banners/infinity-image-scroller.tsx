import {useRef} from 'react';
import {shopFile} from '#/commerce/web-view/shop-origins';
import {Image} from '#/platform/images';
import {ScrollView, StyleSheet} from '#/platform/views';
import {dimensions} from '../../design/tokens';

const [FIRST, SECOND, THIRD] = ['banner-all.svg', 'banner-treats.svg', 'banner-grooming.svg'] as const;
const STRIP = Array.from({length: 20}, () => [THIRD, SECOND, FIRST, SECOND, THIRD]).flat();

/** Three banners, so often that the shopper, who starts far from both ends, meets neither. */
export function InfinityImageScroller() {
  const strip = useRef<ScrollView>(null);
  const hasStarted = useRef(false);
  const start = (width: number) => {
    if (hasStarted.current || !width) return;
    hasStarted.current = true;
    strip.current?.scrollTo({x: (STRIP.length / 2) * dimensions.fullWidth, animated: false});
  };
  return (
    <ScrollView ref={strip} horizontal pagingEnabled showsHorizontalScrollIndicator={false} onContentSizeChange={start}>
      {STRIP.map((name, place) => (
        <Image key={place} source={shopFile(name)} fit="contain" style={styles.picture} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  picture: {width: dimensions.fullWidth - 130, height: dimensions.fullHeight / 6, margin: 5, borderRadius: 10},
});
