/** A row of small cards. All of them share one question about delivery. */
import {memo} from 'react';
import {defaultVariant, listedVariant, type ProductEdge} from '#/commerce/product/product';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {OnAction} from '#/corvana-core/types';
import {List} from '#/platform/lists';
import {Skeleton, StyleSheet, Text, Touchable, View} from '#/platform/views';
import type {EddPromise} from '../delivery/edd-promise';
import {useEddPinCode, useEddWithMapping} from '../delivery/promise';
import {RecommendationEdd} from '../delivery/recommendation-edd';
import {CurrencyFormatter} from '../design/currency';
import {color, font, spacing} from '../design/tokens';
import {getSettings} from '../settings/settings';
import {TileAddCartButton} from '../tile/adding/add-button';
import {discountLabel} from '../tile/prices';
import {ProductPicture} from '../tile/product-picture';
import {useTile} from '../tile/use-tile';

interface Placement {
  /** Both name the row in analytics. */
  source: string;
  /**
   * RecScroller passes the row's visible title here, so rewording a title there also changes the
   * name that is reported.
   */
  widget: string;
  isInsideCartPage?: boolean;
  onAction?: OnAction;
  /** A card has been tapped, and its product is about to open. */
  onLeave?(): void;
}

/** Without a pincode the promise is null: no date will come, so no room is kept for one. */
type CardProps = Placement & {product: ProductEdge; index: number; promise?: EddPromise | null};

/**
 * memo compares props one by one, so a card skips a redraw only while onAction, onLeave and its
 * promise keep their identity. Callbacks created anew on each render of the parent would undo
 * that.
 */
const Card = memo(function Card({product, index, promise, source, widget, isInsideCartPage, onAction, onLeave}: CardProps) {
  // One object serves both ways out of the card: it goes to app storage when the product opens and
  // to the add button as an attribute, so both name the same source, widget and position.
  const recommendedIn = {source, widget, index};
  // The callback notes the placement first and calls onLeave after it, so whatever the owner of
  // the row does on leaving, such as closing a sheet, finds the placement already stored.
  const tile = useTile({attributes: {isInsideCartPage}, blockData: product, onAction, showAddedToCartMessage: false}, () => {
    appStorageApi().setState(recommendedIn);
    onLeave?.();
  });
  // The line below the title names this variant if the product has options, otherwise the vendor.
  const {salePrice, regularPrice, onSale, variant} = tile.choice;
  const discount = discountLabel(salePrice, regularPrice);
  // The promise has three states. Null, for no pincode, leaves RecommendationEdd out. Undefined,
  // for a pincode whose map has no entry for this SKU, still draws it, and so does a found
  // promise.
  return (
    <View testID={`recommendation-${product.node.handle}`} style={styles.card}>
      <Touchable accessibilityRole="link" activeOpacity={0.8} onPress={tile.open} style={styles.product}>
        <ProductPicture url={tile.pictureUrl} style={styles.picture} />
        {discount ? <Text style={styles.discount}>{discount}</Text> : null}
        <Text numberOfLines={2} style={styles.title}>
          {tile.item.title}
        </Text>
        <Text numberOfLines={1} style={styles.size}>
          {tile.options.length ? variant?.node.title : tile.item.vendorName}
        </Text>
        <View style={styles.prices}>
          <Text style={styles.price}>{CurrencyFormatter(salePrice)}</Text>
          {onSale ? <Text style={styles.mrp}>{CurrencyFormatter(regularPrice)}</Text> : null}
        </View>
      </Touchable>
      <TileAddCartButton
        attributes={{...tile.button, recommendedIn, containerStyle: styles.button}}
        blockData={product}
        onAction={onAction}
      />
      {promise === null ? null : <RecommendationEdd eddResponse={promise} isNewPostAtcUi={getSettings().showNewPostATCUI} />}
    </View>
  );
});

/**
 * Used both to ask for the promises and to look them up, so the keys agree. The variant that the
 * listing picked comes before the default one; without either, or without a SKU, the result is an
 * empty string, which is filtered out of the question.
 */
const skuOf = ({node}: ProductEdge) => (listedVariant(node) ?? defaultVariant(node))?.node.sku ?? '';

/**
 * Whatever is not products is gathered in placement and spread onto each card, so a new field of
 * Placement reaches the cards without a change here.
 */
export function RecommendationRow({products, ...placement}: Placement & {products: ProductEdge[]}) {
  const {skuToEddMap} = useEddWithMapping({skus: products.map(skuOf).filter(Boolean)});
  const [pinCode] = useEddPinCode();
  // Keys are product ids, so a product must not occur twice in one row. The four cards of the
  // first batch span 4 × 144 + 3 × 10 = 606, before the side padding.
  return (
    <List
      horizontal
      showsHorizontalScrollIndicator={false}
      data={products}
      initialNumToRender={4}
      keyExtractor={({node}) => node.id}
      renderItem={({item, index}) => (
        <Card {...placement} product={item} index={index} promise={pinCode ? skuToEddMap[skuOf(item)] : null} />
      )}
      contentContainerStyle={styles.row}
      style={styles.list}
    />
  );
}

/**
 * Placeholders for the time before products are known. They share the row's gap and padding, so
 * the first real card lands where the first placeholder stood; what runs past the edge is cut off.
 */
export function RecommendationRowSkeleton() {
  return (
    <View style={[styles.row, styles.waiting]}>
      {['first', 'second', 'third'].map((place) => (
        <Skeleton key={place} shimmer style={styles.skeleton} />
      ))}
    </View>
  );
}

/**
 * Shared by card and skeleton, so that the row doesn't shift sideways when products replace the
 * placeholders.
 */
const WIDTH = 144;

/**
 * The minimum heights keep neighbouring cards level: a title has room for two lines of 16 even if
 * it fills one, and the size line keeps its 15 when empty, so prices line up. The product part
 * grows, which pushes the add button to the foot of a stretched card.
 */
const styles = StyleSheet.create({
  list: {flexGrow: 0},
  row: {gap: 10, paddingHorizontal: spacing.base},
  waiting: {flexDirection: 'row', overflow: 'hidden'},
  skeleton: {width: WIDTH, height: 280, borderRadius: 10},
  card: {
    width: WIDTH,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: color.grey1,
    borderRadius: 10,
    backgroundColor: color.white,
  },
  product: {flexGrow: 1},
  picture: {width: '100%', aspectRatio: 1},
  discount: {
    position: 'absolute',
    top: 6,
    start: 6,
    overflow: 'hidden',
    paddingHorizontal: 5,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: color.green2,
    fontFamily: font.family.lato_bold,
    fontSize: font.size.pico,
    color: color.bold_green,
  },
  title: {
    minHeight: 32,
    marginHorizontal: spacing.small,
    marginTop: spacing.mini,
    fontFamily: font.family.lato_bold,
    fontSize: font.size.mini,
    lineHeight: 16,
    color: color.textInputColor,
  },
  size: {
    minHeight: 15,
    lineHeight: 15,
    marginHorizontal: spacing.small,
    marginTop: 2,
    fontFamily: font.family.lato_regular,
    fontSize: font.size.nano,
    color: color.grey_txt,
  },
  prices: {
    flexDirection: 'row',
    alignItems: 'baseline',
    gap: spacing.mini,
    marginHorizontal: spacing.small,
    marginTop: spacing.nano,
  },
  price: {fontFamily: font.family.lato_extra_bold, fontSize: font.size.semi, color: color.black},
  mrp: {fontFamily: font.family.lato_regular, fontSize: font.size.nano, color: color.mrpText, textDecorationLine: 'line-through'},
  button: {margin: spacing.small},
});
