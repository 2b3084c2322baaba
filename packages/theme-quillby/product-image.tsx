/*
 * Draws a product's pictures as a looping carousel across the window, with share and wishlist
 * buttons laid over it. Both product hooks get the same props. The window's width and the image
 * ratio give one frame size, which the box, the carousel pages and the pictures all use.
 */
import {useProductImages} from '#/commerce/product/gallery/use-product-images';
import {useProductWishList} from '#/commerce/wishlist/use-product-wishlist';
import {Carousel} from '#/platform/carousel';
import {useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {StyleSheet} from '#/platform/views';
import {Heart, Layout, RoundButton} from './primitives';

/**
 * An index counted from zero. Five pictures start at `Math.min(2, 4)`, the third; two pictures
 * start at `Math.min(2, 1)`, the last.
 */
const FIRST_SHOWN = 2;
const MANY = 24;

export function ProductImage(props: Parameters<typeof useProductImages>[0]) {
  const {imageList, imageRatio, shareProduct} = useProductImages(props);
  const wishlist = useProductWishList(props);
  const {width} = useWindowSize();
  // The ratio is height over width: a width of 400 and a ratio of 1.25 give a height of 500.
  const frame = {width, height: width * imageRatio};
  // From 24 pictures on, the row of dots is held to 90% of the width and clipped.
  const row = imageList.length >= MANY ? {...styles.dots, ...styles.cut} : styles.dots;
  return (
    <Layout style={frame}>
      {imageList.length > 0 ? (
        <Carousel
          items={imageList}
          draw={({uri}) => <Image source={uri ?? ''} fit="cover" style={frame} />}
          pageWidth={width}
          height={frame.height}
          startIndex={Math.min(FIRST_SHOWN, imageList.length - 1)}
          loop
          autoplayMs={2000}
          dots={{row, dot: styles.dot, active: styles.active}}
        />
      ) : null}
      <Layout style={styles.buttons}>
        <RoundButton label="Share" icon="sharealt" size={18} onPress={shareProduct} />
        <Heart {...wishlist} size={18} />
      </Layout>
    </Layout>
  );
}

const styles = StyleSheet.create({
  dots: {position: 'absolute', bottom: 8, alignSelf: 'center', gap: 0},
  cut: {width: '90%', overflow: 'hidden'},
  dot: {width: 8, height: 8, marginEnd: -4, borderRadius: 4, backgroundColor: 'rgba(15, 23, 42, 0.3)'},
  active: {width: 16, backgroundColor: 'rgba(15, 23, 42, 0.8)'},
  buttons: {position: 'absolute', end: 16, bottom: 16, gap: 12},
});
