/*
 * Draws one cart line: the picture, then rows for title and removal, variation and price, quantity
 * and savings. `useCartProduct` is called once, in the card, and its result goes down to the parts
 * as `line`. They therefore read the same loading flags and start their work through the same
 * handlers, and hold no state of their own. What may be removed or changed is decided by the
 * hook's flags, not here.
 */
import {tellingRefusals} from '#/commerce/cart-page/tell-refusals';
import {useCartProduct} from '#/commerce/cart-page/use-cart-product';
import type {BlockViewProps} from '#/corvana-core/types';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {Spinner, View} from '#/platform/views';
import {ThemeText} from '../atoms/theme-text';
import {StepperButton} from '../controls/stepper-button';

/**
 * Derived from the hook, so a change to what it returns shows up as a type error in the parts.
 */
type Line = ReturnType<typeof useCartProduct>;

/** One line of the cart. */
export function CartCard(props: BlockViewProps) {
  // Prefix of the test ids, as in "cart-line-title". The hook below gets the props as they came,
  // without this fallback, and lines without an id share the same test ids.
  const {clientId = 'cart-line'} = props;
  // The wrapped `onAction` has to come after the spread, or the plain one from the props would
  // replace it.
  const line = useCartProduct({...props, onAction: tellingRefusals(props.onAction)});
  const {styles, theme} = useStyles(sheet);
  const {text, accent, separator} = theme.colors;
  // The empty views below hold the start of a row. With "space-between" a lone child moves to the
  // start, so without them the price or the savings would leave the end side when there is no
  // variation or stepper.
  return (
    <View testID={clientId} style={styles.card}>
      <Picture line={line} clientId={clientId} />
      <View style={styles.details}>
        <View style={styles.row}>
          <ThemeText testID={`${clientId}-title`} fontFamily="medium" color={text} numberOfLines={2} style={styles.title}>
            {line.title}
          </ThemeText>
          {line.canRemoveItem ? <RemoveButton line={line} clientId={clientId} /> : null}
        </View>
        <View style={styles.row}>
          {line.variationText ? (
            <ThemeText testID={`${clientId}-variation`} size="sm" numberOfLines={2} style={styles.variation}>
              {line.variationText}
            </ThemeText>
          ) : (
            <View />
          )}
          <Price line={line} clientId={clientId} />
        </View>
        <View style={styles.row}>
          {line.canUpdateQuantity ? (
            <StepperButton
              testId={clientId}
              quantity={line.quantity}
              increaseQuantity={line.increaseQuantity}
              decreaseQuantity={line.decreaseQuantity}
              isLoading={line.quantityLoading || line.removeLoading}
              textColor={text}
              containerStyle={{borderColor: separator}}
            />
          ) : (
            <View />
          )}
          {line.hasSavings ? (
            <ThemeText testID={`${clientId}-price-saved`} size="sm" color={accent}>
              {`${line.itemSavingsWithCurrency} Saved`}
            </ThemeText>
          ) : null}
        </View>
      </View>
    </View>
  );
}

interface PartProps {
  line: Line;
  clientId: string;
}

/**
 * The free label lies over the picture, inside the touchable, so a press on it opens the product
 * too. `isFreeGift` just chooses the wording: a gift that is not marked as a free line gets no
 * label.
 */
function Picture({line, clientId}: PartProps) {
  const {styles} = useStyles(sheet);
  return (
    <AppTouchable testID={`${clientId}-image`} accessibilityLabel={line.title} onPress={() => line.openProduct()}>
      <Image source={line.imageUri ?? ''} fit="contain" style={styles.picture} />
      {line.isLineItemFree ? (
        <ThemeText size="10" fontFamily="bold" style={styles.free}>
          {line.isFreeGift ? 'FREE GIFT' : 'FREE'}
        </ThemeText>
      ) : null}
    </AppTouchable>
  );
}

/**
 * Disabled while its own removal runs, which stops a second press; a running quantity change does
 * not disable it. The stepper, by contrast, shows as loading for both. The button is 28 wide and
 * `hitSlop` adds 8 on each side, so it can be pressed over 44.
 */
function RemoveButton({line: {removeLoading, onRemoveItem}, clientId}: PartProps) {
  const {styles, theme} = useStyles(sheet);
  const color = theme.colors.lightText;
  return (
    <AppTouchable
      testID={`${clientId}-remove`}
      accessibilityLabel="Remove"
      disabled={removeLoading}
      hitSlop={8}
      onPress={onRemoveItem}
      style={styles.remove}
    >
      {removeLoading ? <Spinner size={16} color={color} /> : <Icon name="trash-2" size={16} color={color} />}
    </AppTouchable>
  );
}

/**
 * The struck price appears when either flag is set; the two prices are not compared here. It is
 * the regular price of the line or, where that is empty, that of the variant. The subtotal is
 * drawn in both cases.
 */
function Price({line, clientId}: PartProps) {
  const {styles, theme} = useStyles(sheet);
  const {text} = theme.colors;
  return (
    <View style={styles.prices}>
      {line.onSale || line.hasDiscount ? (
        <ThemeText testID={`${clientId}-price-regular`} size="sm" color={text} style={styles.regularPrice}>
          {line.lineItemRegularPriceWithCurrency || line.variantLineItemRegularPriceWithCurrency}
        </ThemeText>
      ) : null}
      <ThemeText testID={`${clientId}-price-sale`} fontFamily="medium" color={text}>
        {line.lineItemSubTotalPriceWithCurrency}
      </ThemeText>
    </View>
  );
}

/**
 * `free` is placed with `start`, not `left`, so that it changes sides with the reading direction.
 * The radius of 14 is half of the remove button's 28, which makes it a circle; change them
 * together.
 */
const sheet = createStyleSheet(({colors, borderRadii}) => ({
  card: {
    flexDirection: 'row',
    gap: 12,
    padding: 12,
    backgroundColor: colors.background,
    borderBottomWidth: 1,
    borderBottomColor: colors.separator,
  },
  picture: {width: 96, height: 112, borderRadius: borderRadii.lg},
  free: {
    position: 'absolute',
    top: 4,
    start: 4,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: borderRadii.sm,
    overflow: 'hidden',
    backgroundColor: colors.accent,
    color: '#FFFFFF',
  },
  details: {flex: 1, justifyContent: 'space-between', gap: 8},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12},
  title: {flex: 1},
  variation: {
    flexShrink: 1,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: borderRadii.sm,
    overflow: 'hidden',
    backgroundColor: colors.lightBackground,
    color: colors.lightText,
  },
  remove: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.lightBackground,
  },
  prices: {flexDirection: 'row', alignItems: 'center', gap: 8},
  regularPrice: {textDecorationLine: 'line-through', opacity: 0.6},
}));
