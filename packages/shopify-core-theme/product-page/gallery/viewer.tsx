/*
 * Shows a product's pictures full screen, with a close button and a strip of thumbnails. The
 * pictures and the first position come from the current action's parameters. ZoomViewer and the
 * strip share one index: a swipe and a tap on a thumbnail both go through show. Zooming hides the
 * strip, and closing sends GO_BACK.
 */
import {useMemo, useState} from 'react';
import type {ProductGalleryImage} from '#/commerce/product/gallery/gallery-images';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppImage} from '#/corvana-ui/atoms/app-image';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {useWindowSize} from '#/platform/device';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {ZoomViewer} from '#/platform/zoom';
import {CloseButton} from '../close-button';

/** A product's pictures over the whole screen. The strip of small ones makes room while the shopper zooms. */
export function ImageSwiper({currentAction, onAction}: BlockViewProps) {
  const {images: given, index: first} = currentAction?.params ?? {};
  const {t} = useTexts();
  const {width, height} = useWindowSize();
  const {top} = useSafeAreaInsets();
  // Anything but a number leaves the index undefined: the viewer then begins at page 0, and no
  // thumbnail is marked until show has run.
  const [index, setIndex] = useState(typeof first === 'number' ? first : undefined);
  const [isZoomed, setZoomed] = useState(false);
  // The list keeps its identity until the parameters or the window change, so paging and zooming
  // do not hand the viewer a new one. Width and height are those of the window, not of the
  // picture. The key is the position in the list, which the strip compares with the index.
  const images = useMemo(
    () => asList<ProductGalleryImage>(given).map(({uri = '', thumbnail}, key) => ({url: uri, thumbnail, key, width, height})),
    [given, width, height],
  );
  const close = () => onAction({action: 'GO_BACK'});
  // Ends the zoomed state as well, so the strip comes back with every change of page.
  function show(page: number) {
    setIndex(page);
    setZoomed(false);
  }

  // The viewer's key holds the last picture's address, so a list that ends in another picture
  // mounts a fresh viewer. The close button is moved down by the safe area's top inset. Thumbnail
  // labels count from 1, so key 2 is read out as picture 3, and a picture without a thumbnail
  // shows its full address instead.
  return (
    <View style={{height}}>
      <ZoomViewer
        key={`pdp-zoom-image-${images.at(-1)?.url ?? ''}`}
        images={images}
        index={index ?? 0}
        onIndex={show}
        onZoom={setZoomed}
        onClose={close}
        background={applyFilters('zoomable-image-background-color', '#000000')}
      />
      <CloseButton size={22} top={top + 18} end={18} onPress={close} />
      {isZoomed ? null : (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={styles.strip}
          contentContainerStyle={styles.thumbnails}
        >
          {images.map(({key, thumbnail, url}) => (
            <AppTouchable
              key={key}
              accessibilityRole="radio"
              accessibilityLabel={`${t('Picture')} ${key + 1}`}
              aria-checked={key === index}
              onPress={() => show(key)}
              style={[styles.thumbnail, key === index && styles.current]}
            >
              <AppImage uri={thumbnail ?? url} resizeMode="cover" style={[styles.picture, key !== index && styles.other]} />
            </AppTouchable>
          ))}
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {position: 'absolute', bottom: 20, start: 0, end: 0},
  thumbnails: {flexGrow: 1, justifyContent: 'center', gap: 6, paddingHorizontal: 6},
  thumbnail: {width: 50, height: 70},
  current: {borderTopWidth: 3, borderTopColor: '#000000'},
  picture: {flex: 1},
  // On the usual black ground the border alone would not tell which one is shown.
  other: {opacity: 0.55},
});
