/*
 * Draws one line of the cart as a card with its picture, title, variant, prices, attributes,
 * quantity stepper and savings. `CartCard` calls `useCartProduct` once and hands the result to the
 * smaller parts, so texts, handlers and loading flags come from the same draw. Taps go the other
 * way, through the handlers of that result, whose actions pass through `tellingRefusals`. The
 * parts keep no state of their own; what may be changed or removed is decided by flags on the
 * line.
 */
import type {ComponentType} from 'react';
import {tellingRefusals} from '#/commerce/cart-page/tell-refusals';
import {useCartProduct} from '#/commerce/cart-page/use-cart-product';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import type {BlockViewProps} from '#/corvana-core/types';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {Spinner, View} from '#/platform/views';
import {ThemeText} from '../../../corvana-ui/atoms/theme-text';
import {StepperButton} from '../../../corvana-ui/controls/stepper-button';
import {LinePicture} from './line-picture';

/**
 * Derived from the hook, so a field that the hook drops or renames shows up as a type error in the
 * parts.
 */
type Line = ReturnType<typeof useCartProduct>;

/**
 * Stands in where no filter supplies a component, so the card can draw `SpecialText` without a
 * check.
 */
const Nothing = () => null;

/** One line of the cart. */
export function CartCard(props: BlockViewProps) {
  // Prefixes the test ids of the card and its parts; cards drawn without an id share the default.
  const {clientId = 'cart-line'} = props;
  // `onAction` comes after the spread so that the wrapped one wins. `SpecialText` gets the
  // untouched props, and with them the unwrapped handler.
  const line = useCartProduct({...props, onAction: tellingRefusals(props.onAction)});
  const {styles, theme} = useStyles(sheet);
  const {text, accent, separator} = theme.colors;
  const {t} = useTexts();
  // The filter runs at each draw and must give back the same component each time: React takes a
  // new function for another component and would mount it afresh, losing its state.
  const SpecialText = applyFilters<ComponentType<BlockViewProps>>('corvana-cart-product-card-review-special-text', Nothing);
  return (
    <View testID={clientId} style={styles.card}>
      <LinePicture line={line} clientId={clientId} />
      <View style={styles.details}>
        <View style={styles.row}>
          <ThemeText
            testID={`${clientId}-title`}
            size="md"
            fontFamily="medium"
            color={text}
            numberOfLines={2}
            style={styles.title}
          >
            {line.title}
          </ThemeText>
          {line.canRemoveItem ? <RemoveButton line={line} clientId={clientId} /> : null}
        </View>
        <SpecialText {...props} />
        <View style={styles.row}>
          {line.variationText ? (
            <ThemeText testID={`${clientId}-variation`} size="sm" fontFamily="medium" numberOfLines={2} style={styles.variation}>
              {line.variationText}
            </ThemeText>
          ) : (
            <View />
          )}
          <Price line={line} clientId={clientId} />
        </View>
        <CustomAttributes line={line} />
        <View style={styles.row}>
          {line.canUpdateQuantity ? (
            <StepperButton
              testId={clientId}
              quantity={line.quantity}
              increaseQuantity={line.increaseQuantity}
              decreaseQuantity={line.decreaseQuantity}
              isLoading={line.quantityLoading || line.removeLoading}
              textColor={text}
              max={line.maxQuantity}
              maxReached={line.isMaxQuantityReached}
              size="lg"
              containerStyle={{borderColor: separator, borderRadius: 2}}
            />
          ) : (
            <View />
          )}
          {line.hasSavings ? (
            <ThemeText testID={`${clientId}-price-saved`} size="sm" color={accent}>
              {`${line.itemSavingsWithCurrency} ${t('Saved')}`}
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

/** An attribute whose key begins with "_" is for the shop alone. */
function CustomAttributes({line}: {line: Line}) {
  // The hook stands before the early return, because React needs the same hooks in the same order
  // at each draw, also when the setting changes.
  const {theme} = useStyles(sheet);
  if (!getExtensionConfig('shopify', 'show_custom_attributes_in_cart', false)) return null;
  // With `Name: Max` and `_source: app`, only "Name: Max" is drawn. A missing value leaves the key
  // with its colon, and a line without attributes draws nothing.
  return line.customAttributes
    ?.filter(({key}) => !key.startsWith('_'))
    .map(({key, value}) => <ThemeText key={key} size="sm" color={theme.colors.text}>{`${key}: ${value ?? ''}`}</ThemeText>);
}

/**
 * While the removal runs, the button is disabled and a spinner takes the icon's place, so further
 * taps do not ask for it again. The stepper in `CartCard` shows itself loading on the same flag.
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
 * The struck price appears for a reduced price as well as for a discount alone, since either makes
 * the line cheaper than its regular price. If the line's regular text is empty, the variant's
 * takes its place. The amount to pay is drawn in both cases.
 */
function Price({line, clientId}: PartProps) {
  const {styles, theme} = useStyles(sheet);
  const {text} = theme.colors;
  return (
    <View testID={`${clientId}-price`} style={styles.prices}>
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
 * Rows push their children to both ends. With a single child, `space-between` would put it at the
 * start, which is why `CartCard` draws an empty `View` where the variant or the stepper is absent:
 * price and savings stay at the far end. Title and variant may shrink, so long texts give way to
 * their neighbours. The remove button is round because its radius is half of its 28 by 28 size.
 */
const sheet = createStyleSheet(({colors, borderRadii}) => ({
  card: {
    flexDirection: 'row',
    backgroundColor: colors.background,
    borderBottomWidth: 1,
    borderBottomColor: colors.separator,
  },
  details: {flex: 1, justifyContent: 'space-between', gap: 8, padding: 12},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12},
  title: {flexShrink: 1},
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
