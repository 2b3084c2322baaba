/*
 * Draws a quantity stepper and publishes its number to the page state. The component owns the
 * number, and an effect copies it out after drawing. The flow is one way: a `quantity` written to
 * the page state elsewhere does not change what is shown here.
 */
import {useEffect, useState} from 'react';
import {usePageState} from '#/corvana-core/state/page-state';
import {Icon} from '#/platform/icons';
import {StyleSheet, Touchable} from '#/platform/views';
import {INK, Layout, look, ThemeText} from './primitives';

const Step = ({icon, label, onPress}: {icon: string; label: string; onPress(): void}) => (
  <Touchable accessibilityRole="button" accessibilityLabel={label} onPress={onPress} style={styles.step}>
    <Icon name={icon} size={16} color={INK} />
  </Touchable>
);

/** How many go into the cart: the page value `quantity`. */
export function ProductCounter() {
  // Starts at 1, which is also the floor: minus at 1 gives `Math.max(1, 0)`, again 1. Both steps
  // use the updater form, so two quick presses on plus go from 1 to 3.
  const [quantity, setQuantity] = useState(1);
  const setPageState = usePageState((state) => state.setPageState);
  // Runs after the first draw too, so the page has a quantity of 1 before anything is pressed.
  useEffect(() => setPageState({quantity}), [quantity, setPageState]);
  return (
    <Layout style={styles.block}>
      <ThemeText color={INK}>Quantity</ThemeText>
      <Layout style={[look.row, styles.stepper]}>
        <Step icon="minus" label="Decrease quantity" onPress={() => setQuantity((count) => Math.max(1, count - 1))} />
        <ThemeText size="md" color={INK} style={styles.count}>
          {quantity}
        </ThemeText>
        <Step icon="plus" label="Increase quantity" onPress={() => setQuantity((count) => count + 1)} />
      </Layout>
    </Layout>
  );
}

const styles = StyleSheet.create({
  block: {alignItems: 'flex-start', gap: 8, padding: 12, backgroundColor: '#fff'},
  stepper: {borderWidth: 1, borderColor: INK},
  step: {padding: 12, backgroundColor: '#fff'},
  count: {minWidth: 24, textAlign: 'center'},
});
