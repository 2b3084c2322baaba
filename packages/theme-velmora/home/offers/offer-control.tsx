/*
 * Shows an add button or a quantity stepper, depending on whether the stored cart has a line of
 * the offer's product. Taps go out through the `cart` that is handed in, and their result comes
 * back by way of the store and `useOfferLine`. No count is kept here, so the number shown is the
 * stored one.
 */
import {Icon} from '#/platform/icons';
import {SwapCover} from '#/platform/overlays/cover';
import {KeepsFocus, Spinner, StyleSheet, Touchable, View} from '#/platform/views';
import {Button} from '#/uikit/buttons/button';
import {mostIn} from '../../design/face';
import {StepperCount} from '../../design/stepper-count';
import {color, font} from '../../design/tokens';
import {type OfferCart, type OfferLine, useOfferLine} from './offer-cart';
import {type OfferAttributes, productIdOf} from './offers';

interface Props {
  offer: OfferAttributes;
  cart: OfferCart;
}

/** "Add to cart", or the stepper once the product is in the cart. */
export function OfferControl(props: Props) {
  // Removing the last piece makes this undefined again, which brings the add button back.
  const line = useOfferLine(productIdOf(props.offer));
  return (
    <View>
      <KeepsFocus>{line ? <Stepper {...props} line={line} /> : <AddButton {...props} />}</KeepsFocus>
      <SwapCover control={Boolean(line)} />
    </View>
  );
}

/**
 * `isAdding` belongs to the shared cart, so one add shows as loading on the buttons of all cards
 * that were given it.
 */
const AddButton = ({offer, cart}: Props) => (
  <Button
    small
    loading={cart.isAdding}
    maxFontSizeMultiplier={MOST_IN_BUTTON}
    fontColor={offer.adc_btn_txt_color || color.black}
    wholeContainerStyle={[styles.control, styles.button, {backgroundColor: offer.adc_btn_backgroundColor || color.white}]}
    __corvanaCustomStyles={BUTTON_LABEL}
    onPress={() => cart.add(offer)}
  >
    Add to cart
  </Button>
);

function Stepper({offer, cart, line}: Props & {line: OfferLine}) {
  // Both steps are disabled meanwhile, because each counts from `line.quantity`: two quick taps on
  // plus at 2 would both ask for 3.
  const isBusy = Boolean(cart.changing[line.variantId]);
  const ink = offer.stepper_txt_btn_color || color.black;
  // `by` chooses label, icon and new total: with 2 in the cart, -1 asks for 1 and 1 asks for 3.
  // The attribute `stepper_icon_btn_backgroundColor` colours the sign itself; the ground behind it
  // is the second argument.
  const step = (by: number, backgroundColor: string) => (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={by > 0 ? 'Increase quantity' : 'Decrease quantity'}
      disabled={isBusy}
      activeOpacity={0.7}
      onPress={() => cart.setQuantity(line, line.quantity + by)}
      style={[styles.step, {backgroundColor}, isBusy && styles.busy]}
    >
      <Icon name={by > 0 ? 'plus' : 'minus'} size={16} color={offer.stepper_icon_btn_backgroundColor || color.black} />
    </Touchable>
  );
  return (
    <View style={[styles.control, styles.stepper, {borderColor: offer.vc_btn_backgroundColor || color.dark_orange}]}>
      {step(-1, offer.vc_m_btn_backgroundColor || '#FFD7B6')}
      <View style={styles.count}>
        <StepperCount
          count={line.quantity}
          isBusy={isBusy}
          spinner={<Spinner color={ink} />}
          maxFontSizeMultiplier={mostIn(HEIGHT, QUANTITY_SIZE)}
          style={[styles.quantity, {color: ink}]}
        />
      </View>
      {step(1, offer.vc_p_btn_backgroundColor || color.main_button)}
    </View>
  );
}

/**
 * Kept outside the component, so the button gets the same object at each render.
 */
const BUTTON_LABEL = {text: {fontSize: 13, fontFamily: font.family.gotham_bold}};

/** A larger "Add to cart" would be wider than its button. */
const MOST_IN_BUTTON = 1.4;
/**
 * Used for the control's height and for the limit on the count's scaling, so the two stay in step.
 */
const HEIGHT = 38;
const QUANTITY_SIZE = 15;

/**
 * Inside its border the stepper leaves 108 - 2 * 1 - 2 * 34 = 38 for the count. A wider step takes
 * that room from the number and its spinner.
 */
const styles = StyleSheet.create({
  control: {width: 108, height: HEIGHT, borderRadius: 8},
  button: {borderWidth: 0, paddingHorizontal: 0, paddingVertical: 0},
  stepper: {flexDirection: 'row', overflow: 'hidden', borderWidth: 1, backgroundColor: color.white},
  step: {width: 34, alignItems: 'center', justifyContent: 'center'},
  busy: {opacity: 0.5},
  count: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  quantity: {fontSize: QUANTITY_SIZE, fontFamily: font.family.gotham_bold},
});
