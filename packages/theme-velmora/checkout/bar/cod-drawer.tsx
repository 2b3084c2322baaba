import {useEffect} from 'react';
import {withoutKey} from '#/commerce/shop/ids';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {Icon} from '#/platform/icons';
import {useScreenFocus} from '#/platform/navigation';
import {useScreenReader} from '#/platform/reader';
import {useTimer} from '#/platform/time/timers';
import {StyleSheet, Text, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {OutlinedButton} from '../../design/button';
import {ThemeSheet} from '../../design/theme-sheet';
import {color, font, spacing} from '../../design/tokens';
import {feeOnDelivery} from '../methods';
import {FULL, ProgressBar, useProgress} from '../status/progress';
import {MethodIcon} from './method-icon';

const STEP = 15;
/** In which the sheet can be read out up to its button. */
const STEP_FOR_LISTENERS = 100;
const UNTIL_METHODS_REOPEN = 500;

interface CodDrawerProps {
  /** Before the fee for paying on delivery. */
  amount: number;
  cartId?: string;
  placeOrder(): void;
}

/** Apart from the sheet, so that each step draws the bar alone. */
function Countdown({isRunning, onEnd}: {isRunning: boolean; onEnd(): void}) {
  const stepMs = useScreenReader() ? STEP_FOR_LISTENERS : STEP;
  const progress = useProgress(isRunning ? stepMs : undefined);
  const hasEnded = isRunning && progress === FULL;
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each countdown
  useEffect(() => {
    if (hasEnded) onEnd();
  }, [hasEnded]);
  return <ProgressBar progress={progress} colors={['#7BD66B', color.green]} style={styles.progress} />;
}

/** A moment to think again before an order that is paid on delivery places itself. */
export function CodDrawer({amount, cartId, placeOrder}: CodDrawerProps) {
  const page = usePageStateApi();
  const after = useTimer();
  const isVisible = usePageState((state) => Boolean(state.isCodDrawerVisible));
  const total = Math.trunc(amount) + feeOnDelivery();

  /** False when it was closed already: a late tap cancels nothing, and a cancelled countdown orders nothing. */
  function close(): boolean {
    const {isCodDrawerVisible, setPageStateVar} = page.getState();
    setPageStateVar('isCodDrawerVisible', false);
    return Boolean(isCodDrawerVisible);
  }

  function cancel(): void {
    if (!close()) return;
    trackBoth('cod_cancelled', {checkout_id: withoutKey(cartId), value: amount});
    after(UNTIL_METHODS_REOPEN, () => page.getState().setPageStateVar('isPaymentDrawerVisible', true));
  }

  // Left open, or opened while another page lies above, it would count down by itself when the shopper is back.
  useScreenFocus(() => {
    close();
    return () => void close();
  });

  return (
    <ThemeSheet visible={isVisible} onClose={cancel} closeButton="none" closeOnBackdrop={false} swipe={false} testID="cod-sheet">
      <Text accessibilityRole="header" style={styles.heading}>
        PLACING YOUR ORDER
      </Text>
      <View style={styles.rows}>
        <View style={styles.row}>
          <MethodIcon code="cod" />
          <Text style={styles.amount}>{`Pay ₹${total} on delivery`}</Text>
        </View>
        <View style={styles.row}>
          <Icon name="zap" size={20} color={color.drawerTextBody} />
          <Text style={styles.hint}>Avoid the hassle of paying on delivery</Text>
        </View>
        <View style={styles.row}>
          <Countdown isRunning={isVisible} onEnd={() => close() && placeOrder()} />
          <OutlinedButton title="CANCEL" onPress={cancel} style={styles.cancel} titleStyle={styles.cancelText} />
        </View>
      </View>
    </ThemeSheet>
  );
}

const styles = StyleSheet.create({
  heading: {
    padding: spacing.md,
    borderBottomWidth: 1,
    borderBottomColor: color.grey1,
    fontFamily: font.family.lato_bold,
    fontSize: font.size.small,
    letterSpacing: 0.6,
    color: color.drawerTextBody,
  },
  rows: {gap: spacing.md, padding: spacing.md},
  row: {flexDirection: 'row', alignItems: 'center', gap: spacing.base},
  amount: {flex: 1, fontFamily: font.family.gotham_bold, fontSize: font.size.lg, color: color.drawerTextHeading},
  hint: {flex: 1, fontFamily: font.family.lato_regular, fontSize: font.size.base, color: color.drawerTextBody},
  progress: {flex: 7, height: 10},
  cancel: {flex: 3, minHeight: 44, paddingHorizontal: 0},
  cancelText: {fontSize: font.size.base},
});
