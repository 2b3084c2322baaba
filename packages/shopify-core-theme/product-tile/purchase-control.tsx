/*
 * Decides from the kind of button and the stock what a shopper can do on a tile: add, step the
 * quantity, order ahead, or save for later. The component changes nothing itself; each tap goes to
 * a function that the tile passed in. Only the stepper looks into the cart, for the quantity and
 * the line of the variant it stands for.
 */
import type {VariantEdge} from '#/commerce/product/product';
import {useProductCartQuantity} from '#/commerce/product/purchase/cart-quantity';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {Button, type ButtonProps} from '#/corvana-ui/controls/button';
import {StepperButton} from '#/corvana-ui/controls/stepper-button';
import {StyleSheet, type ViewStyle} from '#/platform/views';
import type {TileStyles} from './attributes';
import type {Tile} from './use-tile';

type Operations = 'onQuantityChange' | 'updateCart' | 'openProduct' | 'addToCart';

interface Props extends Pick<Tile, Operations | 'productType' | 'preOrderEnabled' | 'isAddToCartLoading'> {
  addCartButtonType?: string;
  inStock?: boolean;
  variant?: VariantEdge;
  /** The tile shows chips, so its variant is the shopper's choice. */
  showVariations: boolean;
  isSaved: boolean;
  toggleWishList(): unknown;
  buttonStyle?: ViewStyle;
  customStyles?: TileStyles['stepper'];
  min?: number;
  max?: number;
  step?: number;
}

/** The tile's button or stepper. What cannot be bought can be saved for later. */
export function ProductGridCTA(props: Props) {
  const {addCartButtonType: kind, inStock, variant, buttonStyle} = props;
  // Any other kind, such as 'none' or undefined, means a tile without a control, so not even the
  // wishlist is offered.
  if (kind !== 'add-cart-button' && kind !== 'grocery-mode') return null;
  if (inStock) return kind === 'grocery-mode' ? <Stepper {...props} /> : <AddButton {...props} />;
  // Ordering ahead belongs to the plain button. In 'grocery-mode', a sold-out product goes on to
  // the wishlist even when `preOrderEnabled` is set.
  if (kind === 'add-cart-button' && props.preOrderEnabled) {
    const order = () => props.onQuantityChange(1, variant);
    return <OutlineButton title="Pre Order" isLoading={props.isAddToCartLoading} onPress={order} buttonStyle={buttonStyle} />;
  }
  const title = props.isSaved ? 'ADDED TO WISHLIST' : 'ADD TO WISHLIST';
  return <OutlineButton title={title} onPress={() => props.toggleWishList()} buttonStyle={buttonStyle} />;
}

function OutlineButton({buttonStyle, ...props}: ButtonProps) {
  const color = useSurface().ink('#212121');
  return <Button {...props} isOutline size="sm" color={color} fontType="medium" buttonStyle={[styles.control, buttonStyle]} />;
}

function AddButton({showVariations, productType, variant, buttonStyle, ...tile}: Props) {
  // Without chips, nobody has picked a variant of a 'variable' product, so the button opens it
  // instead of adding one unasked.
  const needsChoice = !showVariations && productType === 'variable';
  const textColor = applyFilters<string | undefined>('product-grid-cta-button-text-color', undefined);
  function press() {
    // With chips, the chosen variant has to be passed along. Without them, `addToCart` takes no
    // argument and leaves the variant to the tile.
    if (showVariations) return tile.onQuantityChange(1, variant);
    return needsChoice ? tile.openProduct() : tile.addToCart();
  }
  return (
    <Button
      title={needsChoice ? 'SELECT OPTION' : 'ADD TO CART'}
      onPress={press}
      isLoading={tile.isAddToCartLoading}
      size="sm"
      fontType="bold"
      color={applyFilters<string | undefined>('product-grid-cta-button-color', undefined)}
      textColor={textColor}
      activityIndicatorColor={textColor}
      buttonStyle={[styles.control, buttonStyle]}
    />
  );
}

function Stepper({variant, min = 1, max = 10_000, step = 1, buttonStyle, customStyles, ...tile}: Props) {
  // Follows the variant and not the product, so another size shows its own quantity. `line` can be
  // missing, hence `line?.id` below.
  const [quantity, line] = useProductCartQuantity({variantId: variant?.node.id});
  const ink = useSurface().ink();
  const {text, container} = customStyles?.initial_button ?? {};
  // Takes the quantity to end up with and not a difference, so 0 takes the line out.
  const changeTo = (wanted: number) => tile.updateCart({quantity: wanted, variant, cartLineItemId: line?.id});
  // With the default limits, decreasing goes from 2 to 1 and then from 1 to 0, and below `min` it
  // does nothing. At `max`, increasing sends the same quantity again. The key makes a new stepper
  // for each variant, so nothing the old one remembered carries over.
  return (
    <StepperButton
      key={variant?.node.id}
      groceryMode
      fullWidth
      size="lg"
      min={min}
      quantity={quantity}
      isLoading={tile.isAddToCartLoading}
      onAddToCart={() => tile.onQuantityChange(1, variant)}
      increaseQuantity={() => changeTo(quantity < max ? quantity + step : quantity)}
      decreaseQuantity={() => quantity >= min && changeTo(quantity > min ? quantity - step : 0)}
      textColor={text?.color ?? ink}
      containerStyle={[styles.control, {borderColor: ink}, buttonStyle, container]}
    />
  );
}

/**
 * A minimum height instead of a fixed one lets the control grow with larger text.
 */
const styles = StyleSheet.create({control: {minHeight: 32, paddingVertical: 0, marginTop: 8}});
