/*
 * Asks once more before the page for cancelling opens; the order itself is not touched here.
 * "Back" only hides the sheet, through the setter of its owner. "CONFIRM" hides it, clears a flag
 * in the app storage, waits a moment, reports to analytics and then opens the page that asks for
 * the reason.
 */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Image} from '#/platform/images';
import {pause} from '#/platform/time';
import {StyleSheet, Text, View} from '#/platform/views';
import {trackBoth} from '../../../analytics/track';
import cancellationPicture from '../../../design/pictures/orders/cancellation.svg';
import {ThemeSheet} from '../../../design/theme-sheet';
import {color, spacing} from '../../../design/tokens';
import {OrderButton} from '../../parts/buttons';
import {DrawerButtons} from '../../parts/drawer';
import {look} from '../../parts/look';
import type {ShownOrder} from '../records';

const HEAD_START_MS = 100;

type Props = ShownOrder & {cancelModal: boolean; setCancelModal(isShown: boolean): void};

/** Only its two buttons close it. */
export function CancelOrderModal({cancelModal, setCancelModal, order, orderId, orderDate, onAction}: Props) {
  // The busy flag is left out because the button shows no progress; just the guard against a
  // second run during the wait is used.
  const [, once] = useBusy();
  async function confirm() {
    // A press on a sheet that is already on its way out does nothing.
    if (!cancelModal) return;
    setCancelModal(false);
    appStorageApi().setState({orderTile: false});
    // The sheet begins to leave before its page does.
    await pause(HEAD_START_MS);
    trackBoth('mo_cancel_order_confirm_modal', {order_name: orderId, order_date: orderDate});
    // The Cancel block reads order, orderId and orderDate by these names. Without the order it
    // would have no id to send.
    const params = {title: 'Cancel Order', orderId, order, orderDate, replacePage: true};
    await onAction({action: 'OPEN_INAPP_PAGE', pageId: 'CancelOrder', params});
  }
  return (
    <ThemeSheet
      visible={cancelModal}
      onClose={() => {}}
      swipe={false}
      closeOnBackdrop={false}
      closeButton="none"
      above={
        <View style={[look.middle, styles.circle]}>
          <Image source={cancellationPicture} fit="contain" style={styles.picture} />
        </View>
      }
    >
      <Text style={[look.heading, look.centred, styles.question]}>Are you sure you want to cancel your order?</Text>
      <DrawerButtons>
        <OrderButton kind="light" title="Back" onPress={() => setCancelModal(false)} />
        <OrderButton kind="filled" title="CONFIRM" onPress={() => once(confirm)} />
      </DrawerButtons>
    </ThemeSheet>
  );
}

/**
 * The negative margin is half of the circle's 76, so its lower 38 overlap the sheet beneath. The
 * question's top margin of 48 clears these 38 and leaves 10 more.
 */
const styles = StyleSheet.create({
  circle: {
    zIndex: 1,
    alignSelf: 'center',
    width: 76,
    height: 76,
    marginBottom: -38,
    borderRadius: 38,
    backgroundColor: color.white,
  },
  picture: {width: 52, height: 52},
  question: {marginTop: 48, marginHorizontal: spacing.md},
});
