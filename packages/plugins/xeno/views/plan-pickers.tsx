/*
 * Lets the shopper choose a plan and add it, in two forms: a popup over the cart with rows, and a
 * footer with boxes side by side. Both take their options, the choice and the adding from
 * `usePlanPicker`, and only draw them. The popup also closes itself afterwards, while the footer
 * stays. The exported `DovraneOrrinel` decides between the popup and the plain list of benefits.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {usePageInFront} from '#/corvana-screens/navigation/page-in-front';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button, type ButtonProps} from '#/corvana-ui/controls/button';
import {ScrollView, StyleSheet, Touchable, View} from '#/platform/views';
import {DovraneOrrinelBenefits} from './benefits';
import {DARK, Logo, look, Wordmark} from './programme';
import {type PlanOption, usePlanPicker} from './use-plans';

const FAINT = '#E9EDF1';

/**
 * `props` come last, so a caller can replace the title, size or style given here.
 */
const AddButton = (props: ButtonProps) => <Button title="ADD TO CART" size="lg" buttonStyle={styles.square} {...props} />;

/**
 * The choice is not kept here: `isChosen` and `choose` come with the option, and a tap shows once
 * the picker hands down new options. The border and the filled circle mark the chosen row.
 */
const Radio = ({title, price, isChosen, choose}: PlanOption) => (
  <Touchable
    accessibilityRole="radio"
    aria-checked={isChosen}
    onPress={choose}
    style={[look.row, look.white, styles.option, {borderColor: isChosen ? '#A9AEB7' : FAINT}]}
  >
    <ThemeText size="sm" style={look.fill}>
      {title}
    </ThemeText>
    <ThemeText fontFamily="bold">{price}</ThemeText>
    <View style={[styles.selector, isChosen && {backgroundColor: DARK}]} />
  </Touchable>
);

/**
 * Takes the same option as the row above, but shows the choice by its border alone.
 */
const PlanBox = ({title, price, isChosen, choose}: PlanOption) => (
  <Touchable
    accessibilityRole="radio"
    aria-checked={isChosen}
    onPress={choose}
    style={[styles.option, styles.box, {borderColor: isChosen ? DARK : FAINT}]}
  >
    <ThemeText size="sm">{title}</ThemeText>
    <ThemeText fontFamily="bold">{price}</ThemeText>
  </Touchable>
);

/** Opens over the cart, and closes once the plan is in it. */
function DovraneOrrinelCart(props: BlockViewProps) {
  const {options, hasChoice, isAdding, add} = usePlanPicker(props);
  // A function and not a value: it is asked when the adding has finished, as the popup may have
  // been closed since the tap.
  const isInFront = usePageInFront();
  // The first callback turns the chosen product into the action's params, the second is the step
  // back to the cart.
  const addAndClose = () =>
    add(
      (product) => ({product, fromList: true, updateCartPageStateRequired: true}),
      // Closed meanwhile, going back would close the cart.
      () => isInFront() && props.onAction({action: 'GO_BACK'}),
    );
  // `hasChoice` changes the button's colour but does not disable it, so a tap without a choice
  // still reaches `add`.
  return (
    <ScrollView style={[look.fill, look.mint]}>
      <View style={look.logo}>
        <Logo />
      </View>
      <View style={[look.banner, look.white]}>
        <ThemeText fontFamily="bold">JOIN</ThemeText>
        <Wordmark width={120} />
        <ThemeText fontFamily="bold">TO ENJOY</ThemeText>
      </View>
      <View style={styles.column}>
        <ThemeText style={look.centred}>Free Priority Shipping | Additional Discounts Exclusive Access | Gifts & More</ThemeText>
        {options.map((option) => (
          <Radio key={option.id} {...option} />
        ))}
        <ThemeText size="sm" style={look.centred}>
          Your membership now gets automatically renewed on the last day of active plan.
        </ThemeText>
        <AddButton color={hasChoice ? DARK : '#4F4F4F'} isLoading={isAdding} onPress={addAndClose} />
      </View>
    </ScrollView>
  );
}

/**
 * Hands over the product's `node` alone, where the popup passes the whole list entry along with
 * `fromList`. Without a second callback, nothing is closed after the adding.
 */
export function DovraneOrrinelFooter(props: BlockViewProps) {
  const {options, isAdding, add} = usePlanPicker(props);
  return (
    <View style={[look.mint, styles.frame]}>
      <View style={[look.white, styles.column]}>
        <View style={[look.banner, look.mint]}>
          <ThemeText fontFamily="bold">BECOME AN</ThemeText>
          <Wordmark width={90} />
          <ThemeText fontFamily="bold">MEMBER NOW!</ThemeText>
        </View>
        <View style={[look.row, styles.boxes]}>
          {options.map((option) => (
            <PlanBox key={option.id} {...option} />
          ))}
        </View>
        <AddButton color={DARK} isLoading={isAdding} onPress={() => add(({node}) => ({product: node}))} />
      </View>
    </View>
  );
}

/**
 * `cart_popup` is set by the page that opens over the cart; the full page sets no type and gets
 * the benefits. The picker's hook sits inside the popup, so it does not run for the benefits.
 */
export const DovraneOrrinel = (props: BlockViewProps) =>
  props.attributes.type === 'cart_popup' ? <DovraneOrrinelCart {...props} /> : <DovraneOrrinelBenefits />;

/**
 * `flex: 1` gives the boxes equal shares of the row, and a radius of 8 makes the selector of 16 by
 * 16 a circle.
 */
const styles = StyleSheet.create({
  frame: {padding: 12},
  column: {gap: 12, padding: 16},
  option: {padding: 14, borderWidth: 1},
  boxes: {gap: 12},
  box: {flex: 1, alignItems: 'center', gap: 4},
  selector: {width: 16, height: 16, marginStart: 6, borderWidth: 1, borderColor: DARK, borderRadius: 8},
  square: {borderRadius: 0},
});
