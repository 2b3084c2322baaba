/** The way into a cancellation, at the foot of an order's page and of a shipment's. */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useWindowSize} from '#/platform/device';
import {StyleSheet, Text, View} from '#/platform/views';
import {spacing} from '../../design/tokens';
import {OrderStatusColors} from '../model/colors';
import type {OrderDetailsLineItem} from '../model/records';
import {OrderButton, OrderLink} from '../parts/buttons';
import {IconTile, Note} from '../parts/card';
import {DrawerButtons, OrderDrawer} from '../parts/drawer';
import {ScrollingItems} from '../parts/item-tile';
import {ink, look} from '../parts/look';

export function CancelEntry({onOpen}: {onOpen(): void}) {
  // `onOpen` runs before the store is touched, so if it throws, `orderTile` keeps its value. The
  // flag is cleared when the link is tapped, not when a cancellation is confirmed.
  function open() {
    onOpen();
    // The home page's tile sets it again if the order is still active at its next poll.
    appStorageApi().setState({orderTile: false});
  }
  return (
    <View style={[look.card, look.row, look.inside]}>
      <IconTile name="x" color={ink.red} ground={OrderStatusColors.Red_100} />
      <View style={styles.question}>
        <Text style={look.text}>Want to cancel your order?</Text>
        <OrderLink title="Cancel order" caret onPress={open} />
      </View>
    </View>
  );
}

/**
 * Takes the same card layout as `CancelEntry` but offers nothing to tap; which of the two appears
 * is the caller's choice.
 */
export const CannotCancelContainer = () => (
  <View style={[look.card, look.row, look.inside]}>
    <IconTile name="info" color={ink.quiet} ground={ink.ground} />
    <Text style={[look.small, look.fill]}>Your order can’t be cancelled as some items have already been packed</Text>
  </View>
);

/**
 * The parent owns `visible`: the drawer asks to be closed through `onClose` and doesn't change the
 * flag itself.
 */
interface CancelDrawerProps {
  visible: boolean;
  totalShipments: number;
  lines: OrderDetailsLineItem[];
  onClose(): void;
  /** Comes after `onClose`. */
  onConfirm(): void;
}

export function CancelDrawer({visible, totalShipments, lines, onClose, onConfirm}: CancelDrawerProps) {
  // Caps the list of items at 60% of the window, 480 of 800, so a long order scrolls and leaves
  // room for the buttons.
  const {height} = useWindowSize();
  // `onClose` goes first, so the parent can turn `visible` false, and after that render a second
  // tap is ignored by the check.
  function confirm() {
    // The drawer can still be tapped while it slides away.
    if (!visible) return;
    onClose();
    onConfirm();
  }
  // With 2 shipments the warning appears, with 0 or 1 it doesn't. "Go back" calls `onClose` alone,
  // so the order stays untouched.
  return (
    <OrderDrawer title="Cancel order" visible={visible} onClose={onClose}>
      {totalShipments > 1 ? (
        <View style={styles.warning}>
          <Note ground={OrderStatusColors.Orange_200} text="If you proceed, all items in your order will be cancelled" />
        </View>
      ) : null}
      <ScrollingItems items={lines} style={{maxHeight: height * 0.6}} />
      <DrawerButtons>
        <OrderButton kind="light" title="Yes, cancel" onPress={confirm} />
        <OrderButton kind="filled" title="Go back" onPress={onClose} />
      </DrawerButtons>
    </OrderDrawer>
  );
}

const styles = StyleSheet.create({
  question: {flex: 1, alignItems: 'flex-start'},
  warning: {paddingTop: spacing.md, paddingHorizontal: spacing.md},
});
