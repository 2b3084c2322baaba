/*
 * Offers two ways on after a failed delivery: having the parcel sent back, or asking for another
 * attempt on a page of its own. The caller owns the flag that shows the drawer, while isClosing
 * covers the time in which it closes. Either choice clears the caller's flag directly, the sending
 * back only once the courier has agreed.
 */
import {useState} from 'react';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {usePageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Text, View} from '#/platform/views';
import {openPage, useOpenOrderList} from '../../shell/ways';
import {OrderButton} from '../parts/buttons';
import {DrawerButtons, OrderDrawer} from '../parts/drawer';
import {look} from '../parts/look';
import {sendParcelBack} from './send-back';

interface RescheduleDrawerProps {
  showRescheduleDrawer?: boolean;
  setShowRescheduleDrawer(isShown: boolean): void;
  awb?: string;
  reschedulePincode?: string;
}

export function RescheduleDrawer({
  showRescheduleDrawer = false,
  setShowRescheduleDrawer,
  awb = '',
  reschedulePincode,
}: RescheduleDrawerProps) {
  // True from the wish to close until the drawer is hidden. The caller's flag stays true
  // meanwhile, so a caller that unmounts the drawer on false does not cut the closing short.
  const [isClosing, setClosing] = useState(false);
  const [isBusy, run] = useBusy();
  const isInFront = usePageInFront();
  const openOrderList = useOpenOrderList();

  async function handleCancelOrder() {
    // A refusal leaves the drawer open, so the shopper can press again.
    if (!(await sendParcelBack(awb))) return tell(handleAction, SOMETHING_WENT_WRONG);
    setShowRescheduleDrawer(false);
    // The answer can take a while; a shopper who has gone to another page by then is not pulled
    // away to the list.
    if (isInFront()) await openOrderList();
  }

  function handleReschedule() {
    setShowRescheduleDrawer(false);
    openPage('RescheduleDelivery', {awb, reschedulePincode});
  }

  // Both flags go back together: if isClosing stayed true, a drawer that is still mounted could
  // not be shown again.
  function onHidden() {
    setShowRescheduleDrawer(false);
    setClosing(false);
  }

  return (
    <OrderDrawer
      title="Reschedule delivery"
      visible={showRescheduleDrawer && !isClosing}
      onClose={() => setClosing(true)}
      onHidden={onHidden}
    >
      <View style={look.inside}>
        <Text style={look.text}>We were not able to deliver your items. Please select one of the options below to proceed.</Text>
      </View>
      <DrawerButtons>
        <OrderButton kind="light" title="Cancel order" isBusy={isBusy} onPress={() => run(handleCancelOrder)} />
        <OrderButton kind="filled" title="Reschedule" disabled={isBusy} onPress={handleReschedule} />
      </DrawerButtons>
    </OrderDrawer>
  );
}
