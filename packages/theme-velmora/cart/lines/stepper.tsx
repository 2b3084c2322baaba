/*
 * Draws the minus, the count and the plus of a cart line. It holds no quantity of its own: the
 * number and the loading flags come in with the line, and presses go back to the line's handlers.
 * While either flag is set, both buttons are off.
 */
import type {useCartProduct} from '#/commerce/cart-page/use-cart-product';
import {Icon} from '#/platform/icons';
import {KeepsFocus, Spinner, StyleSheet, View} from '#/platform/views';
import {TargetButton, useTarget} from '../../design/campaign-target';
import {mostIn} from '../../design/face';
import {StepperCount} from '../../design/stepper-count';
import {color} from '../../design/tokens';
import {ink, look} from '../look';

/**
 * Taken from the hook's own result, so a change there shows up here and in the types that the card
 * derives from it.
 */
export type LineView = ReturnType<typeof useCartProduct>;

export function Stepper({line}: {line: LineView}) {
  const {title, quantity, quantityLoading, removeLoading} = line;
  // A removal counts as busy too. Otherwise a press on plus could ask for one more of a line that
  // is just leaving.
  const isBusy = quantityLoading || removeLoading;
  const button = {disabled: isBusy, hitSlop: 8, style: styles.button};
  const icon = {size: 16, color: isBusy ? color.grey_border : ink.link};
  return (
    <KeepsFocus>
      <View style={styles.stepper}>
        <TargetButton
          {...button}
          page="cart"
          label="cart-item-minus-button"
          accessibilityLabel={`One less of ${title}`}
          onPress={() => (quantity > 1 ? line.decreaseQuantity() : line.onRemoveItem())}
        >
          <Icon name="minus" {...icon} />
        </TargetButton>
        <StepperCount
          {...useTarget('cart', 'cart-item-quantity')}
          count={quantity}
          isBusy={isBusy}
          spinner={<Spinner color={ink.orange} />}
          maxFontSizeMultiplier={mostIn(HEIGHT, look.text.fontSize)}
          style={[look.text, look.bold]}
        />
        <TargetButton
          {...button}
          page="cart"
          label="cart-item-add-button"
          accessibilityLabel={`One more of ${title}`}
          onPress={() => line.increaseQuantity()}
        >
          <Icon name="plus" {...icon} />
        </TargetButton>
      </View>
    </KeepsFocus>
  );
}

/**
 * Sets both the box's height and the cap on the count's enlarged text, so the two cannot drift
 * apart.
 */
const HEIGHT = 32;

/**
 * The card gives this box a column 84 wide. Two buttons of 28 and the borders leave about 26 for
 * the count, so wider buttons would squeeze longer numbers.
 */
const styles = StyleSheet.create({
  stepper: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    alignSelf: 'stretch',
    height: HEIGHT,
    borderWidth: 1,
    borderColor: ink.orange,
    borderRadius: 8,
    backgroundColor: '#FFF8F2',
  },
  button: {alignItems: 'center', justifyContent: 'center', alignSelf: 'stretch', width: 28},
});
