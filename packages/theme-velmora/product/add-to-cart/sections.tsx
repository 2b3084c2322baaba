/** The pieces of the add-to-cart bar. Sheets that sell a product draw them too. */
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {useWindowSize} from '#/platform/device';
import {Html} from '#/platform/html';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {Spinner, Text, Touchable, View} from '#/platform/views';
import {MainButton} from '../../design/button';
import {mostIn, onOrange} from '../../design/face';
import {StepperCount} from '../../design/stepper-count';
import {color} from '../../design/tokens';
import {discountLabel} from '../../tile/prices';
import {getIfAtcDisabledByTag} from '../tags';
import {styles} from './styles';

/**
 * More than a label: NoCounter compares its text with this constant to turn the button grey, so
 * whoever passes the text has to use the constant too.
 */
export const OUT_OF_STOCK = 'OUT OF STOCK';

export const WhiteLoader = () => <Spinner color={color.white} />;

interface PriceSectionProps {
  title?: string;
  price: number;
  /** 0 where the variant has none. */
  compareAtPrice: number;
  /**
   * Not above 0 means that no saving is shown. A fraction is rounded up before it goes into the
   * label.
   */
  discount: number;
}

/** What the store calls the only variant of a product without options. */
const NO_TITLE = 'Default Title';

/**
 * The earlier price appears only if it is at least the price, and is struck through only if it
 * differs. So 450 of 500 shows a struck 500, 249 of 249 a plain one, and 249 of 199 the price
 * alone.
 */
export function PriceSection({title, price, compareAtPrice, discount}: PriceSectionProps) {
  const saving = discount > 0 && discountLabel(price, compareAtPrice, Math.ceil(discount));
  return (
    <View style={styles.prices} testID="price-section">
      {title && title !== NO_TITLE ? (
        <Text numberOfLines={1} style={styles.variantTitle}>
          {title}
        </Text>
      ) : null}
      <Text style={styles.price}>{`₹${price}`}</Text>
      {compareAtPrice > 0 && compareAtPrice >= price ? (
        <View style={styles.earlierPrice}>
          <Text style={styles.mrp}>
            MRP <Text style={price !== compareAtPrice && styles.struck}>{`₹${compareAtPrice}`}</Text>
          </Text>
          {saving ? <Text style={styles.discount}>{saving}</Text> : null}
        </View>
      ) : null}
    </View>
  );
}

interface CounterProps {
  count: number;
  plusCount(): void;
  minusCount(): void;
  addToCartLoading?: boolean;
  tags?: string[];
}

/**
 * Keeps no count of its own: it draws the number it is given and reports the taps. Loading only
 * changes the middle, and the steps can still be tapped meanwhile, so the caller has to drop the
 * taps that come too soon, as useBuying does.
 */
export function Counter({count, plusCount, minusCount, addToCartLoading, tags}: CounterProps) {
  const disabled = getIfAtcDisabledByTag(tags);
  // The wrapped onPress keeps the press event away from the callbacks, which take no arguments.
  const step = (icon: string, name: string, onPress: () => void) => (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={name}
      disabled={disabled}
      onPress={() => onPress()}
      style={styles.step}
    >
      <Icon name={icon} size={20} color={color.white} />
    </Touchable>
  );
  return (
    <View style={styles.counter} testID="add-to-cart-counter">
      {step('minus', 'Decrease quantity', minusCount)}
      <StepperCount
        count={count}
        isBusy={Boolean(addToCartLoading)}
        spinner={<WhiteLoader />}
        maxFontSizeMultiplier={mostIn(styles.counter.height, onOrange.fontSize)}
        style={onOrange}
      />
      {step('plus', 'Increase quantity', plusCount)}
    </View>
  );
}

interface NoCounterProps {
  cartButtonText: string;
  addToCartFn(): void;
  addToCartLoading?: boolean;
  buyNowLoading?: boolean;
  tags?: string[];
}

/**
 * Busy and blocked both disable the button, but only a blocked or sold-out one is grey, so a
 * running add does not look like a refusal. A sold-out button still takes the tap; it is the
 * handler that has to do nothing with it.
 */
export function NoCounter({cartButtonText, addToCartFn, addToCartLoading, buyNowLoading, tags}: NoCounterProps) {
  const isBlocked = getIfAtcDisabledByTag(tags);
  const isBusy = Boolean(addToCartLoading || buyNowLoading);
  return (
    <MainButton
      testID="add-to-cart-button"
      title={cartButtonText}
      isBusy={isBusy}
      disabled={isBusy || isBlocked}
      onPress={addToCartFn}
      style={[styles.button, (isBlocked || cartButtonText === OUT_OF_STOCK) && styles.greyButton]}
    />
  );
}

/**
 * One set of props feeds both halves. Without insets the bottom margin is simply left out.
 */
export function ModalCounterViewCart({insets, ...props}: PriceSectionProps & CounterProps & {insets?: {bottom: number}}) {
  return (
    <View style={[styles.row, {marginBottom: insets?.bottom}]}>
      <PriceSection {...props} />
      <Counter {...props} />
    </View>
  );
}

export function ViewCart({setOpenModal}: {setOpenModal(isOpen: boolean): void}) {
  function openCart() {
    // The sheet closes first and does not wait for the cart, so it is gone even if the cart fails
    // to open, which is only logged.
    setOpenModal(false);
    handleAction({action: 'OPEN_CART'}).catch((error) => console.error('The cart did not open:', error));
  }
  return <MainButton title="View Cart" icon="shopping-cart" onPress={openCart} style={styles.button} />;
}

interface PrescriptionProps {
  prescriptionMsg?: {isAdded?: string; isNotAdded?: string};
  /** The cart carries one. */
  prescription?: boolean;
  imageUrl?: string;
}

/**
 * The two boxes stay in the row when the picture or the text is missing, so the layout does not
 * shift. Without a message for the current case nothing is written.
 */
export function Prescription({prescriptionMsg, prescription, imageUrl}: PrescriptionProps) {
  const {width} = useWindowSize();
  const text = prescription ? prescriptionMsg?.isAdded : prescriptionMsg?.isNotAdded;
  return (
    <View style={styles.row}>
      <View style={styles.doctor}>{imageUrl ? <Image source={imageUrl} fit="contain" style={styles.fill} /> : null}</View>
      <View style={styles.fill}>{text ? <Html html={`<p>${text}</p>`} width={width} baseStyle={styles.mrp} /> : null}</View>
    </View>
  );
}
