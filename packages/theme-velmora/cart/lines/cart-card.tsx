/*
 * Draws one cart line as a card and joins its neighbours into one panel. CartCard takes the line's
 * data and handlers from useCartProduct, sorts the line with lineKind, and hands both to the
 * smaller views, which decide from the kind what to leave out. Picture and Description are
 * memoised and get a kept copy without the loading flags, while the stepper and the bin get the
 * live line. The bin removes through useBxgyUpkeep, so that a coupon's record can end with its
 * line.
 */
import {memo} from 'react';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {tellingRefusals} from '#/commerce/cart-page/tell-refusals';
import {useCartProduct} from '#/commerce/cart-page/use-cart-product';
import {stockLeft} from '#/commerce/product/purchase/stock';
import type {ShopifyCart} from '#/commerce/types';
import {useKept} from '#/corvana-core/data-sources/kept';
import {usePageState} from '#/corvana-core/state/page-state';
import type {BlockViewProps} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {Spinner, StyleSheet, Text, View} from '#/platform/views';
import {EddWidget} from '../../delivery/cart-edd-widget';
import {cartQuestion} from '../../delivery/cart-question';
import {TargetButton, TargetText, TargetView} from '../../design/campaign-target';
import {getOptimizedImageUrl} from '../../design/optimized-image';
import {color, spacing} from '../../design/tokens';
import {ink, look, RADIUS} from '../look';
import {useBxgyUpkeep} from './bxgy-upkeep';
import {type LineKind, lineKind} from './line-kind';
import {Ribbon} from './ribbon';
import {type LineView, Stepper} from './stepper';

/**
 * Compared with "less than": ten pieces read "Only 10 left!", eleven say nothing.
 */
const LOW_STOCK = 11;

/** What a line says of its product. It is the same while the quantity is being changed. */
type LineText = Omit<LineView, 'quantityLoading' | 'removeLoading' | 'variantUpdateLoading'>;
/**
 * The loading flags are not in `line` here, so a view that shows a spinner has to take LineView,
 * as DeleteControl does.
 */
type TextProps = {line: LineText; kind: LineKind};

/** One value of the page's cart: a card is not drawn again for a change of another line. */
const usePageCartValue = <Value,>(pick: (cart: Partial<ShopifyCart>) => Value): Value =>
  usePageState((state) => pick((state.blockData ?? {}) as Partial<ShopifyCart>));

/**
 * Memoising works only while `line` and `kind` stay the same objects, which is why CartCard passes
 * both through useKept.
 */
const Picture = memo(function Picture({line, kind}: TextProps) {
  const {imageUri} = line;
  return (
    <TargetButton
      page="cart"
      label="cart-item-image"
      accessibilityLabel={line.title}
      disabled={!kind.hasPage}
      onPress={() => line.openProduct()}
    >
      {imageUri ? (
        <Image source={getOptimizedImageUrl(imageUri)} fit="contain" style={styles.picture} />
      ) : (
        <View style={[styles.picture, styles.noPicture]}>
          <Icon name="image" size={24} color={color.grey_border} />
        </View>
      )}
    </TargetButton>
  );
});

/**
 * FREE takes the place of the subtotal only. The struck price and the savings hang on flags of
 * their own and can stand beside it.
 */
function Prices({line}: {line: LineText}) {
  return (
    <View style={styles.prices}>
      <TargetText page="cart" label="cart-item-sale-price" style={look.title}>
        {line.isLineItemFree ? 'FREE' : line.lineItemSubTotalPriceWithCurrency}
      </TargetText>
      {line.onSale && (
        <TargetText page="cart" label="cart-item-mrp" style={[look.small, look.struck]}>
          {line.lineItemRegularPriceWithCurrency}
        </TargetText>
      )}
      {line.hasSavings && (
        <TargetText page="cart" label="cart-item-discount" style={[look.small, look.bold, look.green]}>
          {`${line.itemSavingsWithCurrency} Saved`}
        </TargetText>
      )}
    </View>
  );
}

/**
 * With a price of 0 the line reads FREE and has no prices. With a price of 1 it reads FREE and
 * still shows its prices. Above that, and without a surprise label, it shows its size, if it has
 * one, and its prices.
 */
const Description = memo(function Description({line, kind}: TextProps) {
  return (
    <View style={styles.description}>
      <TargetButton page="cart" label="cart-item-title" disabled={!kind.hasPage} onPress={() => line.openProduct()}>
        <Text numberOfLines={3} style={[look.text, styles.title]}>
          {line.title}
        </Text>
      </TargetButton>
      {kind.readsAsFree && <Text style={[look.text, look.bold, look.green]}>FREE</Text>}
      {!kind.readsAsFree && line.variantTitle ? (
        <TargetText page="cart" label="cart-item-variant" style={look.small}>{`Size - ${line.variantTitle}`}</TargetText>
      ) : null}
      {!kind.hasNoPrice && <Prices line={line} />}
    </View>
  );
});

function DeleteControl({line, onPress}: {line: LineView; onPress(): void}) {
  // The box stays when there is nothing to press, so the description keeps its width. It is empty
  // for a line that may not be removed and holds a spinner during a removal, which also rules out
  // a second press.
  if (!line.canRemoveItem || line.removeLoading) {
    return <View style={styles.bin}>{line.removeLoading && <Spinner color={ink.orange} />}</View>;
  }
  return (
    <TargetButton
      page="cart"
      label="cart-item-remove-button"
      accessibilityLabel={`Remove ${line.title}`}
      hitSlop={12}
      onPress={onPress}
      style={styles.bin}
    >
      <Icon name="trash-2" size={17} color={ink.quiet} />
    </TargetButton>
  );
}

const DeliveryPromise = memo(function DeliveryPromise({sku}: {sku?: string | null}) {
  // The question covers the whole cart, not just this line's `sku`. DeliveriesCountCard builds its
  // question with the same cartQuestion, and the two are expected to share one request, so they
  // have to change together.
  const skuList = usePageCartValue((cart) => cartQuestion(shopifyCartToLegacyCart(cart)).sku);
  const qtyList = usePageCartValue((cart) => cartQuestion(shopifyCartToLegacyCart(cart)).quantity);
  return (
    <TargetView page="cart" label="cart-item-edd" style={styles.footer}>
      <EddWidget skuData={sku} skuList={skuList} qtyList={qtyList} />
    </TargetView>
  );
});

/** One line of the cart. Together the cards form one panel. */
export function CartCard(props: BlockViewProps) {
  const line = useCartProduct({blockData: props.blockData, onAction: tellingRefusals(props.onAction)});
  // Taking the three flags out leaves `text` equal while a quantity is being changed. Left in,
  // they would redraw the picture and the description at each press.
  const {quantityLoading, removeLoading, variantUpdateLoading, ...text} = line;
  // State that its handlers read, and that is not in it, has to be named beside `props`.
  const keptText = useKept(text, props);
  const {lineItem, isLineItemFree: isFree, onRemoveItem} = line;
  // lineKind builds a new object at each call, which would undo the memoising of the views that
  // receive it.
  const kind = useKept(lineKind(lineItem, isFree));
  // `removeLine` wraps `onRemoveItem`: once the line has really left the stored cart, it also
  // clears the coupon's record if that names this product.
  const {banner, removeLine} = useBxgyUpkeep({line: lineItem, isFree, isBxgy: kind.isBxgy, onRemoveItem});
  const stock = stockLeft(line.variant);
  // An unknown stock gives no notice, but zero passes and reads "Out of stock", so `stock` must be
  // compared with undefined and not just tested for truth. The notice is held back while the
  // quantity is being changed.
  const isLow = kind.isOrdinary && stock !== undefined && stock < LOW_STOCK && !line.quantityLoading;
  // Picking a yes or no instead of the list of lines means that a card is redrawn only when its
  // own place at the top or bottom changes. A cart without lines gives false for both, and a
  // single line is both first and last.
  const isFirst = usePageCartValue(({lines}) => lines?.nodes[0]?.id === lineItem.id);
  const isLast = usePageCartValue(({lines}) => lines?.nodes.at(-1)?.id === lineItem.id);
  return (
    <View style={[styles.card, isFirst && styles.first, isLast && styles.last]}>
      <Ribbon kind={kind} banner={banner} />
      <View style={styles.columns}>
        <View style={styles.left}>
          <Picture line={keptText} kind={kind} />
          {isLow && <Text style={[look.small, styles.lowStock]}>{stock ? `Only ${stock} left!` : 'Out of stock'}</Text>}
          {kind.isOrdinary && <Stepper line={line} />}
        </View>
        <Description line={keptText} kind={kind} />
        <DeleteControl line={line} onPress={removeLine} />
      </View>
      {kind.isGiftTagged ? <View style={styles.footer} /> : <DeliveryPromise sku={line.sku} />}
    </View>
  );
}

/**
 * A card has no top border, since the bottom border of the one above divides them, and only
 * `first` adds it back. That works because `first` comes after `card` in the style list. The card
 * has no bottom padding because `footer` brings its own, even when it is empty.
 */
const styles = StyleSheet.create({
  card: {
    padding: spacing.base,
    paddingBottom: 0,
    borderWidth: 1,
    borderTopWidth: 0,
    borderColor: ink.line,
    backgroundColor: color.white,
  },
  first: {borderTopWidth: 1, borderTopLeftRadius: RADIUS, borderTopRightRadius: RADIUS},
  last: {borderBottomLeftRadius: RADIUS, borderBottomRightRadius: RADIUS},
  columns: {flexDirection: 'row', gap: spacing.base},
  left: {alignItems: 'center', gap: spacing.mini, width: 84},
  picture: {width: 70, height: 70, borderRadius: 8},
  noPicture: {alignItems: 'center', justifyContent: 'center', backgroundColor: color.light_grey},
  lowStock: {fontSize: 11, fontStyle: 'italic'},
  description: {flex: 1, gap: spacing.nano},
  title: {lineHeight: 19},
  prices: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: spacing.mini, marginTop: spacing.nano},
  bin: {alignItems: 'center', justifyContent: 'center', width: 20, height: 20},
  footer: {paddingVertical: spacing.small},
});
