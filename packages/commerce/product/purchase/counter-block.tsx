/*
 * Draws a title with a stepper and keeps the chosen number on the page. A tap goes through `step`,
 * which holds the number within its limits and asks for the stock on the way up. The accepted
 * number lands in local state, an effect copies it to the page, and the stepper shows what the
 * page then holds. Blocks that buy therefore read the number from the page, not from here.
 */
import {useEffect, useState} from 'react';
import {useProductDetailV2} from '#/commerce/product/purchase/use-product-detail-v2';
import {usePageState} from '#/corvana-core/state/page-state';
import type {BlockViewProps} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {numberOf} from '#/corvana-screens/core-blocks/attributes';
import {StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {useSurface} from '../../../corvana-ui/atoms/surface';
import {ThemeText} from '../../../corvana-ui/atoms/theme-text';
import {StepperButton} from '../../../corvana-ui/controls/stepper-button';

interface Attributes {
  title?: string;
  min_value?: number | string;
  max_value?: number | string;
  __corvanaCustomStyles?: {container?: ViewStyle; title?: TextStyle; stepper?: ViewStyle};
}

/** How many of the product go into the cart: the page value `quantity`. */
export function CounterBlock(props: BlockViewProps<Attributes>) {
  const {title = 'Select Count', __corvanaCustomStyles: custom} = props.attributes;
  // Only a missing minimum becomes 1; a minimum of 0 is kept.
  const least = numberOf(props.attributes.min_value) ?? 1;
  const most = numberOf(props.attributes.max_value);
  const {ground, ink} = useSurface();
  const {checkStockAvailability} = useProductDetailV2(props);
  const quantity = usePageState((state) => numberOf(state.quantity));
  const setPageState = usePageState((state) => state.setPageState);
  const [count, setCount] = useState(least);
  // Runs after the first drawing too, so the page has a quantity before any tap. A count of 0 is
  // written as 1.
  useEffect(() => setPageState({quantity: count || 1}), [count, setPageState]);

  // Takes a signed change, so the minus button passes its amount negated.
  const step = (by: number) => {
    const next = count + by;
    if (next < least) return setCount(least);
    // A maximum of 0 counts as none.
    if (most && next > most) return setCount(most);
    // The way down stays free, also where the variant chosen meanwhile has less in stock.
    const stock = by > 0 ? checkStockAvailability(next) : undefined;
    // The check adds what the cart already holds. With 5 in stock and 2 in the cart, a step to 3
    // passes and a step to 4 is refused, which leaves the count as it was.
    if (!stock || stock.success) return setCount(next);
    tell(props.onAction, `Not enough items available. Only ${stock.availableQuantity} left.`);
  };
  return (
    <View style={[styles.row, {backgroundColor: ground}, custom?.container]}>
      <ThemeText size="md" fontFamily="medium" color={ink()} style={custom?.title}>
        {title}
      </ThemeText>
      <StepperButton
        size="lg"
        quantity={quantity}
        min={least}
        max={most}
        increaseQuantity={step}
        decreaseQuantity={(by) => step(-by)}
        textColor={ink()}
        containerStyle={[{borderColor: ink()}, custom?.stepper]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, padding: 12},
});
