/*
 * Draws a bundle as a card in two halves: its name and a carousel of pictures on one side, product
 * tiles and a button on the other. Everything is derived from blockData on each render, so a card
 * that is handed another bundle shows nothing of the last one. The tile for the remaining products
 * and the button share one handler, which opens the detail page with the whole bundle as its data.
 */
import {useMoneyFormat} from '#/commerce/money/price';
import type {BlockViewProps} from '#/corvana-core/types';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Carousel} from '#/platform/carousel';
import {useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {StyleSheet, View} from '#/platform/views';
import {nameOf, type ProductBundleMetaobject, picturesOf, productsOf} from '../bundle';
import {DarkButton, face} from '../look';
import {ProductItem, RemainingItemsCount} from './tiles';

/**
 * The rest become one count: of 5 products, 3 get a tile and the fourth place says +2.
 */
const PRODUCTS_SHOWN = 3;
/**
 * The carousel and its pictures must agree on this height.
 */
const SLIDE_HEIGHT = 300;
/** Around the card, inside its edge, and between its halves. */
const ROOM = 10;

function ExploreButton({label, onPress}: {label: string; onPress(): void}) {
  return <DarkButton label={label} onPress={onPress} labelStyle={[face.regular, styles.explore]} />;
}

/** One bundle of the list. It keeps no state: the list hands its cards on from bundle to bundle. */
export function ProductBundleGrid({blockData, onAction}: BlockViewProps) {
  // The block's data is untyped here; the cast relies on the list to pass a bundle.
  const bundle = blockData as ProductBundleMetaobject;
  const products = productsOf(bundle);
  const pictures = picturesOf(bundle);
  // Five gaps lie across the window: two outside the card, two inside its edge and one between the
  // halves. A window of 390 gives (390 - 50) / 2 = 170 for each half.
  const width = (useWindowSize().width - 5 * ROOM) / 2;
  useMoneyFormat();
  const openProductList = () =>
    void onAction({action: 'OPEN_INAPP_PAGE', pageId: 'ProductBundleDetail', params: {pageData: bundle}});
  return (
    <View style={styles.card}>
      <View style={{width}}>
        <ThemeText accessibilityRole="header" numberOfLines={2} style={[face.bold, styles.name]}>
          {nameOf(bundle)}
        </ThemeText>
        <Carousel
          items={pictures}
          keyOf={(url, place) => `${place} ${url}`}
          draw={(url) => <Image source={url} fit="cover" style={[styles.slide, {width}]} />}
          pageWidth={width}
          height={SLIDE_HEIGHT}
          autoplayMs={3000}
          loop
          dots
        />
      </View>
      <View style={styles.products}>
        <View style={styles.tiles}>
          {products.slice(0, PRODUCTS_SHOWN).map((product) => (
            <ProductItem key={product.id} product={product} />
          ))}
          <RemainingItemsCount
            remainingCount={products.length - PRODUCTS_SHOWN}
            itemimage={pictures[0]}
            openProductList={openProductList}
          />
        </View>
        <ExploreButton label="EXPLORE BUNDLES" onPress={openProductList} />
      </View>
    </View>
  );
}

/**
 * Only the left half gets the computed width; products takes what is left by flex, which comes to
 * the same.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: ROOM,
    marginHorizontal: ROOM,
    marginTop: ROOM,
    padding: ROOM,
    borderRadius: 12,
    backgroundColor: '#FFFFFF',
  },
  name: {marginBottom: 8, fontSize: 13, lineHeight: 18, textTransform: 'uppercase'},
  slide: {height: SLIDE_HEIGHT, borderRadius: 8, overflow: 'hidden'},
  products: {flex: 1, justifyContent: 'space-between', gap: ROOM},
  tiles: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8},
  explore: {fontSize: 12, textTransform: 'uppercase'},
});
