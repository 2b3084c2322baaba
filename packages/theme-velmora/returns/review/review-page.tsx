/*
 * Shows the items chosen for return and the pickup address, and files the return once the shopper
 * has ticked the condition. The answers come from the page's params, the address from the stored
 * order and the contact details from the signed-in user. `submit` turns the first and last of
 * these into one request, keeps its answer, and opens the done page with the refund amount. If the
 * shopper has meanwhile moved on, a message takes the place of that page.
 */
import {useRef, useState} from 'react';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../../design/face';
import {RoundIcon} from '../../design/round-icon';
import {color, spacing} from '../../design/tokens';
import {ink, look} from '../../orders/parts/look';
import {send} from '../../shell/ways';
import {PolicyLink} from '../eligibility/notices';
import type {ReturnLineItem} from '../lines';
import {BottomButton} from '../parts/bottom-button';
import {ConditionRow} from '../parts/choices';
import {form} from '../parts/look';
import {ItemFacts, ProductCard} from '../parts/product';
import {ReturnHeader, Screen} from '../parts/screen';
import {SUBMITTED} from '../parts/submitted';
import {Heading} from '../parts/texts';
import {useStoredOrder} from '../stored-order';
import {paramsOf, RETURN_TITLE} from '../ways';
import {type ReviewParams, returnRequest, sendReturn} from './request';

/**
 * Nothing is edited here: a press anywhere on the card goes back a page. Size and quantity are
 * looked up by variant id and may be missing.
 */
const PreviewItem = ({item, sizes, itemCount}: {item: ReturnLineItem} & Pick<ReviewParams, 'sizes' | 'itemCount'>) => (
  <Touchable
    accessibilityRole="button"
    activeOpacity={0.7}
    onPress={() => send({action: 'GO_BACK'})}
    style={[form.box, form.top, styles.item]}
  >
    <ProductCard imageUrl={item.variant.image?.url} quantity={itemCount?.[item.variant.id]} />
    <ItemFacts title={item.title} size={sizes?.[item.variant.id]}>
      <View style={styles.added}>
        <Icon name="check-circle" size={13} color={color.text_green} />
        <Text style={[face('medium', 'nano', color.text_green), look.fill]}>Item information added for Return</Text>
      </View>
    </ItemFacts>
    <Icon name="edit-2" size={16} color={ink.link} />
  </Touchable>
);

/**
 * For the eye only: the request carries no address, so a change here does not alter what is filed.
 */
function AddressV2() {
  const {userAddress} = useStoredOrder();
  return (
    <View style={form.section}>
      <Heading title="Pickup address" />
      <View style={[form.box, form.beside]}>
        <RoundIcon name="home" size={36} />
        <Text style={[form.sentence, look.fill]}>{userAddress}</Text>
      </View>
    </View>
  );
}

/** The last look at a return, and the button that files it. */
export function ReturnReviewV2({currentAction}: BlockViewProps) {
  const review = paramsOf<ReviewParams>(currentAction);
  const {user} = useUser();
  // Starts unticked on each opening of the page and is not part of the request.
  const [isConfirmed, setConfirmed] = useState(false);
  const [isSending, oneAtATime] = useBusy();
  // The system's back button leads here from the done page: what has been filed is not filed again.
  const filed = useRef<Awaited<ReturnType<typeof sendReturn>>>(undefined);

  async function submit(): Promise<void> {
    // Taken before the request, while this page is still the one in front; the function it gives
    // is asked again after the answer.
    const isInFront = pageInFront();
    try {
      // Sends only if no answer is kept yet. A rejection assigns nothing, so the next press tries
      // again. After a success the ref holds an object even when the amount is missing, so a later
      // press skips the request and opens the done page with the same refund.
      filed.current ??= await sendReturn(returnRequest(review, user));
    } catch (error) {
      console.error('The return was not filed:', error);
      return tell(handleAction, SOMETHING_WENT_WRONG);
    }
    // The return is filed by now, so a shopper on another page hears of it but is not pulled away.
    if (!isInFront()) return tell(handleAction, SUBMITTED);
    // The done page expects the waybill under `orderId`, and shows it as the return's number.
    const params = {title: RETURN_TITLE, price: filed.current.refundAmount, orderId: review.awbNumber};
    // Opened without `replacePage`, so this page stays mounted beneath with its ref, which is what
    // keeps the answer at hand for a shopper who comes back.
    await handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'ReturnDoneV2', params});
  }

  // Until the box is ticked the button is disabled and has no handler either. During sending it
  // keeps its place, disabled and with another title, and `oneAtATime` drops a second press that
  // comes before that is drawn.
  return (
    <Screen
      header={<ReturnHeader title="Review" orderId={review.orderId} />}
      footer={
        <>
          <View style={look.divider} />
          <ConditionRow isTicked={isConfirmed} onPress={() => setConfirmed(!isConfirmed)} link={<PolicyLink />} />
          <BottomButton
            title={isSending ? 'PROCESSING...' : 'CONTINUE'}
            havingShadow
            disabled={!isConfirmed || isSending}
            onPress={isConfirmed ? () => oneAtATime(submit) : undefined}
          />
        </>
      }
    >
      <View style={form.section}>
        <Heading title="Item selected for return" />
        {review.selectedItems?.map((item) => (
          <PreviewItem key={item.variant.id} item={item} sizes={review.sizes} itemCount={review.itemCount} />
        ))}
      </View>
      <AddressV2 />
    </Screen>
  );
}

const styles = StyleSheet.create({
  item: {padding: spacing.base},
  added: {flexDirection: 'row', alignItems: 'center', gap: spacing.nano},
});
