/*
 * Draws the purchase bar of a product page: a buy button and a cart button side by side, or a
 * single out-of-stock button in their place. The two exported components only choose the action
 * that adds the product and hand it to Bar, which gives it to useAddFlow and lets both buttons
 * share that hook's running state. The variant and quantity are read from the page's state at
 * render, so the action follows what the shopper has chosen.
 */
import {useProductDetailV2} from '#/commerce/product/purchase/use-product-detail-v2';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {usePageValue} from '#/corvana-core/state/page-value';
import type {Action, OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';
import {t} from '#/corvana-screens/texts/translations';
import {StyleSheet, testProps, View, type ViewStyle} from '#/platform/views';
import {statusColor} from '../../corvana-ui/theme/tokens';
import {Button, type ButtonProps} from '../buttons/button';
import {useCvThemeState} from '../theme/theme-provider';
import {useAddFlow} from './use-add-flow';

type ButtonSlots = ButtonProps['__corvanaCustomStyles'];

interface Attributes {
  /**
   * A button without its text is not drawn; the same holds for addCartText.
   */
  buyNowText?: string;
  addCartText?: string;
  /** In place of adding and opening the cart, unless its type is "normal". */
  buyNowAction?: Action;
  /** Only the text "false" is out of stock. */
  in_stock?: unknown;
  enableNotifyMe?: unknown;
  showInReverseOrder?: unknown;
  buyNowButtonStyle?: ViewStyle;
  addCartButtonStyle?: ViewStyle;
  buyNowFontColor?: string;
  addCartFontColor?: string;
  __corvanaCustomStyles?: {action_buttons?: {buy_now_button?: ButtonSlots; add_to_cart_button?: ButtonSlots}};
}

interface Props {
  attributes: Attributes;
  blockData?: unknown;
  pageState?: unknown;
  onAction?: OnAction;
  clientId?: string;
}

/** Buys or adds the variant and the quantity that the page holds. */
export function ActionButtons(props: Props) {
  const {blockData: product, pageState, onAction} = props;
  const model = useProductDetailV2({onAction, blockData: product});
  const variant = usePageValue((state) => state.variant);
  const quantity = usePageValue((state) => state.quantity);
  // This return has to stay below the hooks, because React needs the same hooks to run in every
  // render.
  if (model.isDisablePurchase) return null;
  return (
    <Bar
      {...props}
      adding={{action: 'ADD_TO_CART_V2', params: {quantity, variant, pageState, product, onAction}}}
      buyAlone={model.isBuyNowOnly ? model.buyNow : undefined}
      isBuyingAlone={model.buyNowLoading}
    />
  );
}

/** The same bar for a product that is customised first; it adds one unit. */
export function CustomizeButtons(props: Props) {
  // No buyAlone is passed, so a buy press here either runs the add flow or sends buyNowAction.
  return (
    <Bar
      {...props}
      isCustomizing
      adding={{action: 'ADD_TO_CART', params: {pageState: props.pageState, product: props.blockData}}}
    />
  );
}

interface BarProps extends Props {
  /**
   * Both buttons run this same action through the add flow; only the word given to add, 'buy' or
   * 'add', tells them apart.
   */
  adding: Action;
  /** For a product that never goes into the cart. */
  buyAlone?(): unknown;
  /**
   * The busy state of buyAlone, handed in separately because that path does not go through
   * useAddFlow and so never shows in running.
   */
  isBuyingAlone?: boolean;
  isCustomizing?: boolean;
}

function Bar({attributes, onAction, clientId = '', adding, buyAlone, isBuyingAlone, isCustomizing}: BarProps) {
  const {buyNowText, addCartText, buyNowAction} = attributes;
  const slots = attributes.__corvanaCustomStyles?.action_buttons;
  // While running is 'buy' or 'add', the button of that name shows its loading state and both are
  // disabled, so one flow cannot be started on top of the other.
  const {running, add} = useAddFlow(adding, onAction);
  // Reversing changes only the order on screen; the buy button stays first in the tree.
  const row = attributes.showInReverseOrder ? styles.reversed : styles.row;
  const box = isCustomizing ? styles.fixed : styles.flexible;

  // This check comes before the button texts are looked at, so the single button appears even when
  // both texts are missing.
  if (attributes.in_stock === 'false') {
    const notifies = isLooselyTrue(attributes.enableNotifyMe);
    return (
      <View style={row}>
        {/* Nobody can be told of new stock, so the press promises nothing. */}
        <FillButton box={box} status={notifies ? 'demiDark' : 'grey'} onPress={() => tell(onAction, t('Out of Stock'))}>
          {notifies ? 'Notify when available' : 'Out of Stock'}
        </FillButton>
      </View>
    );
  }

  // The order of the cases matters. A product that is bought alone ignores buyNowAction
  // altogether. Otherwise a missing action or one of type 'normal' runs the add flow, while an
  // action with another type, or with no type, goes straight to onAction and leaves running as it
  // is.
  function buy() {
    if (buyAlone) return buyAlone();
    return !buyNowAction || buyNowAction.type === 'normal' ? add('buy') : onAction?.(buyNowAction);
  }
  // The cart button is left out when buyAlone is given, even if it has a text. In the customising
  // bar the buttons carry no test id on their boxes, and the buy button's clientId ends in
  // 'customize' instead of 'buy-now'.
  return (
    <View style={row}>
      {buyNowText ? (
        <FillButton
          box={box}
          boxId={isCustomizing ? undefined : 'buy-now-button'}
          clientId={`${clientId}-${isCustomizing ? 'customize' : 'buy-now'}`}
          status="primary"
          ownStyle={attributes.buyNowButtonStyle}
          fontColor={attributes.buyNowFontColor}
          __corvanaCustomStyles={slots?.buy_now_button}
          loading={running === 'buy' || isBuyingAlone}
          disabled={Boolean(running || isBuyingAlone)}
          onPress={buy}
        >
          {buyNowText}
        </FillButton>
      ) : null}
      {addCartText && !buyAlone ? (
        <FillButton
          box={box}
          boxId={isCustomizing ? undefined : 'add-to-cart-button'}
          clientId={`${clientId}-add-to-cart`}
          status="dark"
          ownStyle={attributes.addCartButtonStyle}
          fontColor={attributes.addCartFontColor}
          __corvanaCustomStyles={slots?.add_to_cart_button}
          loading={running === 'add'}
          disabled={Boolean(running)}
          onPress={() => add('add')}
        >
          {addCartText}
        </FillButton>
      ) : null}
    </View>
  );
}

/**
 * Wraps the kit's button in a box that takes its share of the row, and paints both in one colour
 * so that no strip of another colour shows where the button does not fill the box.
 */
function FillButton({box, boxId, ownStyle, ...button}: ButtonProps & {box: ViewStyle; boxId?: string; ownStyle?: ViewStyle}) {
  const {color} = useCvThemeState();
  const own = recordOf<ViewStyle>(ownStyle);
  // A background in the button's own style wins over the status colour. It is repeated last in the
  // style list below, so an empty value in the own style cannot displace the fallback.
  const backgroundColor = own?.backgroundColor || statusColor(button.status, color);
  return (
    <View {...(boxId ? testProps(boxId) : undefined)} style={[box, {backgroundColor}]}>
      <Button {...button} wholeContainerStyle={[styles.button, own, {backgroundColor}]} />
    </View>
  );
}

/**
 * Both boxes use flex 1, so two buttons halve the row and a lone one fills it. The button inside
 * drops its padding, border and rounding to sit flush in its box.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  reversed: {flexDirection: 'row-reverse'},
  flexible: {flex: 1, minHeight: 54, maxHeight: 56},
  fixed: {flex: 1, height: 56},
  button: {flexGrow: 1, paddingVertical: 0, borderWidth: 0, borderRadius: 0},
});
