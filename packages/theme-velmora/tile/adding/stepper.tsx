/*
 * Shows how many units of a variant the cart holds, and turns taps into a new quantity for it. No
 * count is kept here: a tap goes through `change` to updateCart, and the new number comes back by
 * way of the cart. useBusy lets one change run at a time.
 */
import {useProductCartQuantity} from '#/commerce/product/purchase/cart-quantity';
import {stockLeft} from '#/commerce/product/purchase/stock';
import {tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Icon} from '#/platform/icons';
import {Spinner, StyleSheet, Touchable, View} from '#/platform/views';
import {mostIn} from '../../design/face';
import {StepperCount} from '../../design/stepper-count';
import {color, font} from '../../design/tokens';
import type {TileCartAttributes} from './attributes';

/**
 * Shared with the add button. The limit for enlarged text is worked out from it too.
 */
export const CONTROL_HEIGHT = 36;

/** Where the store does not count a variant. */
const UNCOUNTED_STOCK = 999;

/**
 * The icon has no text, so the name is what a screen reader gets.
 */
function Step({icon, name, onPress}: {icon: 'minus' | 'plus'; name: string; onPress(): void}) {
  return (
    <Touchable accessibilityRole="button" accessibilityLabel={name} onPress={onPress} style={styles.step}>
      <Icon name={icon} size={13} color={color.orange_text} />
    </Touchable>
  );
}

/**
 * The quantity of a variant in the cart. Every tap counts from what the cart holds at that moment, so a further one while the
 * cart changes would only send the same number again, and keep the shopper waiting for it.
 */
export function Stepper({variant, updateCart, onAction, step = 1, minValue = 1, maxValue = 1000, ...look}: TileCartAttributes) {
  const [quantity, line] = useProductCartQuantity({variantId: variant?.node.id});
  const [, oneAtATime] = useBusy();
  // Sends the total that is wanted, not the difference.
  const change = (wanted: number) => void oneAtATime(() => updateCart?.({quantity: wanted, variant, cartLineItemId: line?.id}));

  function increase(): void {
    // A counted stock of 0 stays 0 here; only a missing count becomes 999.
    const stock = stockLeft(line?.merchandise) ?? UNCOUNTED_STOCK;
    // The last step is cut to the maximum: from 4 with a step of 2 and a maximum of 5, plus asks
    // for 5.
    if (stock > quantity) change(Math.min(quantity + step, maxValue));
    else tell(onAction, `Only ${stock} quantity left of this item`);
  }

  // With the default step and minimum, minus asks for 2 at a quantity of 3, and at 1 for 0, which
  // takes the line out.
  return (
    <View style={[styles.stepper, look.containerStyle]}>
      <Step icon="minus" name="Decrease quantity" onPress={() => change(quantity > minValue ? quantity - step : 0)} />
      <StepperCount
        key={variant?.node.id}
        testID="tile-quantity"
        count={quantity}
        isBusy={Boolean(look.addingTocartLoading)}
        spinner={<Spinner color={color.dark_orange} />}
        maxFontSizeMultiplier={mostIn(CONTROL_HEIGHT, font.size.base)}
        style={styles.quantity}
      />
      <Step icon="plus" name="Increase quantity" onPress={increase} />
    </View>
  );
}

/**
 * Both steps stretch to the full height, so the place to tap is larger than the icon.
 */
const styles = StyleSheet.create({
  stepper: {
    flexDirection: 'row',
    alignItems: 'center',
    height: CONTROL_HEIGHT,
    borderWidth: 1,
    borderColor: color.dark_orange,
    borderRadius: 8,
    backgroundColor: '#FFF7F0',
  },
  step: {flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center'},
  quantity: {fontFamily: font.family.lato_bold, fontSize: font.size.base, color: color.orange_text},
});
