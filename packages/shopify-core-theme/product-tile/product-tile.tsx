/*
 * Draws a product of a list as one touchable area with picture, title and price, and puts the
 * page's inner blocks below it. The product is unwrapped from `blockData` for drawing, while
 * `blockData` itself goes on unchanged to the opened page and to the inner blocks. Those blocks
 * lie outside the touchable area, so a tap on a button there is not also a tap on the product. The
 * only state is the address of a picture that failed, kept in `Picture`.
 */
import {useState} from 'react';
import {nodeOf} from '#/commerce/catalogue/product-analytics';
import {shopConfig} from '#/commerce/shop/shop-config';
import type {EdgeOrNode, ProductNode} from '#/commerce/types';
import type {BlockViewProps} from '#/corvana-core/types';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {ratioOf} from '#/corvana-screens/core-blocks/picture-shape';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {ThemeText} from '#/corvana-screens/primitives/theme-text';
import {useBlockColors} from '#/corvana-screens/styles/block-colors';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';
import {type ShownPrice, shownPrice} from './shown-price';

interface Attributes {
  numColumns?: number | string;
  /** In a row that scrolls sideways, unless the list says that it is a grid. */
  horizontal?: boolean;
  gridViewListing?: boolean;
  /** The list decides itself how many columns each item takes. */
  dynamicColumn?: unknown;
  /** For products that carry no rating of their own. */
  average_rating?: number | string;
}

/**
 * A sideways row has no width to divide, so its tiles get a fixed one. Otherwise the columns share
 * the width: 2 or '2' gives '50%'. A count that is missing, zero or unreadable is taken as 1,
 * which gives '100%' and avoids a division by zero.
 */
function tileWidth({horizontal, gridViewListing, dynamicColumn, numColumns}: Attributes): ViewStyle['width'] {
  if (horizontal && !gridViewListing) return 164;
  return dynamicColumn ? '100%' : `${100 / (Number(numColumns) || 1)}%`;
}

/** A product in a list. What the page places inside, such as a button, stands below it and reads the same product. */
export function ProductTile(props: BlockViewProps<Attributes>) {
  const {attributes, blockData, clientId, innerBlocks, onAction, BlockItem, BlocksView} = props;
  const {ground, text} = useBlockColors();
  // Prices are written anew as soon as the shop has told how.
  shopConfig.use((config) => config?.shop?.moneyFormat);
  const product = nodeOf(blockData as EdgeOrNode<ProductNode> | undefined);
  // Must stay below the hooks above, which have to run on each drawing, also when there is no
  // product.
  if (!product.id) return null;

  const openProduct = () => onAction({action: 'OPEN_PRODUCT', productId: product.id, params: {pageData: blockData}});
  // Undefined when the product has no readable amount. The price line and the discount badge are
  // then both left out.
  const price = shownPrice(product);
  return (
    <View style={[styles.tile, {backgroundColor: ground, width: tileWidth(attributes)}]}>
      <AppTouchable testID={clientId} onPress={openProduct} style={styles.product}>
        <Picture
          product={product}
          percentOff={price?.percentOff}
          rating={product.reviews_average_rating ?? attributes.average_rating}
        />
        <ThemeText testID={`${clientId}-product-name`} color={text} numberOfLines={2} style={styles.name}>
          {product.title}
        </ThemeText>
        {price ? <Price {...price} color={text} /> : null}
      </AppTouchable>
      {listedBlocks(innerBlocks).map((block, index) => (
        <BlockItem
          key={block.clientId ?? index}
          block={block}
          blockData={blockData}
          onAction={onAction}
          BlocksView={BlocksView}
        />
      ))}
    </View>
  );
}

/**
 * The badges do not depend on the picture, so they also stand over the sign that replaces it. A
 * `percentOff` of 0 gives none, and a rating must be above zero as a number: '4.5' is shown, while
 * '-1', '0' and a missing one are not.
 */
function Picture({product, percentOff, rating}: {product: Partial<ProductNode>; percentOff?: number; rating?: unknown}) {
  const picture = product.images?.edges[0]?.node;
  const address = picture?.url ?? picture?.src;
  // Holds the address that failed and not just a flag. When the tile is used again for another
  // product, the new address differs from this one, so its picture is tried without any resetting.
  const [failed, setFailed] = useState<string>();
  // Only an explicit `false` means sold out. A list that says nothing of the stock gets no badge.
  const isSoldOut = product.availableForSale === false;
  // The shape comes from the picture's data, or is a square if that is unknown, so the tile keeps
  // its height while the picture loads or after it has failed.
  return (
    <View style={[styles.picture, {aspectRatio: ratioOf(picture) ?? 1}]}>
      {address && address !== failed ? (
        <Image
          source={address}
          recyclingKey={product.id}
          fit="cover"
          onError={() => setFailed(address)}
          style={[StyleSheet.absoluteFill, isSoldOut && styles.soldOutPicture]}
        />
      ) : (
        <View style={styles.noPicture}>
          <Icon name="image" size={32} color="#94A3B8" />
        </View>
      )}
      {percentOff ? <Badge style={styles.off} text={`${percentOff}% OFF`} /> : null}
      {Number(rating) > 0 ? <Badge style={styles.rating} text={String(rating)} icon="star" /> : null}
      {isSoldOut ? <Badge style={styles.soldOut} text="Out of Stock" /> : null}
    </View>
  );
}

const Badge = ({text, icon, style}: {text: string; icon?: string; style: ViewStyle}) => (
  <View style={[styles.badge, style]}>
    <ThemeText size="10" fontFamily="bold" color="#FFFFFF">
      {text}
    </ThemeText>
    {icon ? <Icon name={icon} size={10} color="#FFFFFF" solid /> : null}
  </View>
);

/**
 * `shownPrice` fills `earlier` only if it is above the present price, so there is no need to
 * compare here: 300 after 400 shows both, 300 after 200 only the 300.
 */
const Price = ({price, earlier, color}: ShownPrice & {color: string}) => (
  <View style={styles.price}>
    <ThemeText size="md" fontFamily="bold" color={color}>
      {price}
    </ThemeText>
    {earlier ? (
      <ThemeText size="sm" color={color} style={styles.earlier}>
        {earlier}
      </ThemeText>
    ) : null}
  </View>
);

/**
 * The three badges sit in different corners, so a product that is reduced, rated and sold out can
 * show them all. `start` and `end` follow the reading direction.
 */
const styles = StyleSheet.create({
  tile: {padding: 6},
  product: {flexGrow: 1},
  picture: {width: '100%', borderRadius: 12, overflow: 'hidden'},
  noPicture: {margin: 6, flex: 1, borderRadius: 12, alignItems: 'center', justifyContent: 'center', backgroundColor: '#94A3B822'},
  soldOutPicture: {opacity: 0.5},
  badge: {position: 'absolute', flexDirection: 'row', alignItems: 'center', gap: 3, paddingHorizontal: 6, paddingVertical: 3},
  off: {top: 12, start: 12, borderRadius: 6, backgroundColor: '#1F7A5A'},
  rating: {top: 12, end: 12, borderRadius: 6, backgroundColor: '#16A34A'},
  soldOut: {bottom: 12, start: 12, borderRadius: 6, backgroundColor: '#B91C1C'},
  name: {marginTop: 8, lineHeight: 19},
  price: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 6, marginTop: 2, marginBottom: 6},
  earlier: {textDecorationLine: 'line-through', opacity: 0.6},
});
