import {type ReactNode, useRef} from 'react';
import {Icon} from '#/platform/icons';
import {Sheet} from '#/platform/overlays';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {joinParts} from '#/platform/values';
import {Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {finish, type Outcome, useStandIn} from './stand-in';
import type {PaymentOptions} from './types';

const INK = '#16324f';
const METHODS: Record<string, string> = {upi: 'UPI', card: 'Card', netbanking: 'Net banking', emi: 'EMI', wallet: 'Wallet'};

const close = () => void finish('close');

/** Stands once in the app's root. With the vendor's SDK connected it never shows. */
export function PaymentSheet(): ReactNode {
  const options = useStandIn(({opening}) => opening?.options);
  // While the sheet slides away, its content stays.
  const shown = useRef(options);
  // When the opening goes, `visible` turns false at once, but the ref still holds the last options
  // for the way out. Before the first opening it is undefined, and no checkout is drawn.
  shown.current = options ?? shown.current;
  return (
    <Sheet visible={Boolean(options)} onClose={close} closeOnBackdrop={false} swipe={false} testID="gateway" name="Payment">
      {shown.current && <Checkout options={shown.current} />}
    </Sheet>
  );
}

function Choice({outcome, label, isMain}: {outcome: Outcome; label: string; isMain?: boolean}) {
  // One flag disables all the choices, so no second outcome can be pressed while the first is
  // being worked on. Only the main one shows the spinner, whichever was pressed.
  const isAsking = useStandIn((state) => state.isAsking);
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={isAsking}
      onPress={() => void finish(outcome)}
      style={[styles.button, isMain ? styles.main : styles.other]}
    >
      {isMain && isAsking ? <Spinner color="#fff" /> : <Text style={[styles.label, isMain && styles.light]}>{label}</Text>}
    </Touchable>
  );
}

/**
 * `amount` counts hundredths of a rupee: 49900 is shown as ₹499.
 */
function Checkout({options: {name, amount, prefill}}: {options: PaymentOptions}) {
  const {bottom} = useSafeAreaInsets();
  const isUnsure = useStandIn((state) => state.isUnsure);
  // An unknown or absent method finds no label. `||` rather than `??` lets an empty contact give
  // way to the email.
  const payer = joinParts([METHODS[prefill?.method ?? ''], prefill?.contact || prefill?.email], '  ·  ');
  return (
    <View style={[styles.panel, {paddingBottom: bottom}]}>
      <View style={styles.head}>
        <View style={styles.other}>
          <Text style={[styles.label, styles.light]}>{name}</Text>
          <Text testID="gateway-amount" style={styles.amount}>{`₹${Number(amount) / 100}`}</Text>
          <Text style={styles.payer}>{payer}</Text>
        </View>
        <Touchable accessibilityRole="button" accessibilityLabel="Close" hitSlop={12} onPress={close}>
          <Icon name="x" color="#fff" />
        </Touchable>
      </View>
      <View style={styles.choices}>
        <Text style={styles.hint}>
          {isUnsure ? 'The bank has not answered. Please try again.' : 'Test payment. No money moves.'}
        </Text>
        <Choice outcome="pay" label="Pay" isMain />
        <View style={styles.row}>
          <Choice outcome="pay-without-id" label="Pay, answer lost" />
          <Choice outcome="fail" label="Fail" />
        </View>
      </View>
    </View>
  );
}

/**
 * `other` serves twice: it shares a row evenly between the lesser buttons, and lets the payer's
 * column push the cross to the far end.
 */
const styles = StyleSheet.create({
  panel: {overflow: 'hidden', borderTopLeftRadius: 16, borderTopRightRadius: 16, backgroundColor: '#fff'},
  head: {flexDirection: 'row', alignItems: 'flex-start', padding: 20, backgroundColor: INK},
  amount: {marginVertical: 6, fontSize: 32, fontWeight: '700', color: '#fff'},
  payer: {fontSize: 13, color: '#c4d3e3'},
  choices: {gap: 12, padding: 20},
  hint: {fontSize: 13, textAlign: 'center', color: '#5a6066'},
  row: {flexDirection: 'row', gap: 12},
  button: {height: 48, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: '#c4d3e3', borderRadius: 10},
  main: {borderColor: INK, backgroundColor: INK},
  other: {flex: 1},
  label: {fontSize: 15, fontWeight: '600', color: INK},
  light: {color: '#fff'},
});
