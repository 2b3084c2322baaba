/*
 * Draws the row of actions under a shipment's items: return, summary and reorder.
 * `ItemListButtons` decides from the shipment's status and lines which of them appear. Returning
 * needs the keys from `ReturnKeysContext`, which are used at once if they are there and read on
 * the tap if not. The summary only sets a flag in `BottomSheetContext`, and reordering hands the
 * lines to `reorder`.
 */
import {useContext} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {engagement} from '#/platform/engagement';
import {textsOf} from '#/platform/values';
import {StyleSheet, View} from '#/platform/views';
import {trackBoth} from '../../../analytics/track';
import {handOverReturn} from '../../../returns/stored-order';
import {openPage} from '../../../shell/ways';
import type {ReturnKeys} from '../../hand-over/keys';
import {areAllReturned} from '../../model/lines';
import type {OrderId, ShipmentLineItem} from '../../model/records';
import {SHIPMENT_STATUS, statusOf} from '../../model/status';
import {hasNewReturns} from '../../model/version';
import {OrderLink} from '../../parts/buttons';
import {ink, look} from '../../parts/look';
import {reorder} from '../../reorder';
import {TRY_LATER} from '../../use-record';
import {BottomSheetContext, PAGE, type SectionProps} from '../context';
import {ReturnKeysContext} from '../return-keys';

export interface ItemsListProps extends SectionProps {
  orderId: OrderId;
  trackingNumber?: string;
}

/**
 * Compared with tags turned to lower case, so an entry written here with a capital would never
 * match. `Surprise-Gift` on a product is caught by `surprise-gift`.
 */
const NOT_AGAIN = ['free-gift-new', 'free_gift_new', 'surprise-gift', 'surprise_gift', 'disable_reorder'];

const isOfferedAgain = ({variant}: ShipmentLineItem) =>
  !textsOf(variant?.product?.tags).some((tag) => NOT_AGAIN.includes(tag.toLowerCase()));

function ReorderButton({lines}: {lines: ShipmentLineItem[]}) {
  const [isBusy, run] = useBusy();
  // Gifts are sorted out here by tag; `reorder` then drops further lines by SKU and those without
  // a variant id. If nothing remains, the tap just leads to the cart.
  const handleReorder = () => run(() => reorder(lines.filter(isOfferedAgain), handleAction));
  return <OrderLink title="Reorder" icon="repeat" isBusy={isBusy} onPress={handleReorder} style={look.fill} />;
}

function ReturnButton({orderId}: {orderId: OrderId}) {
  const known = useContext(ReturnKeysContext);
  const [isBusy, run] = useBusy();

  // Expects both lists of items to be present, which its two callers check first. The keys are
  // handed over before the page opens. In the page's params `lineItem`, though singular, carries
  // the refunded items.
  function begin(keys: ReturnKeys) {
    handOverReturn(keys);
    analytics.track('Return Btn Clicked', {transaction_id: orderId});
    engagement.track('return_btn_clicked', {transaction_id: orderId});
    const params = {title: 'Return Order', lineItems: keys.allItems, lineItem: keys.refundedItems};
    openPage(hasNewReturns() ? 'ReturnOrderV2' : 'ReturnOrder', params);
  }
  async function readAndBegin() {
    // Taken before the wait, so that it stands for this page and not for one the shopper has moved
    // to meanwhile.
    const isInFront = pageInFront();
    const keys = await known?.readKeys();
    // Missing keys are told wherever the shopper is by now, but the return page opens only if this
    // page is still in front.
    if (!keys?.allItems || !keys.refundedItems) tell(handleAction, TRY_LATER);
    else if (isInFront()) begin(keys);
  }
  // With both lists at hand there is nothing to wait for, so the busy state is skipped.
  const handleReturnItems = () => (known?.keys.allItems && known.keys.refundedItems ? begin(known.keys) : run(readAndBegin));
  return <OrderLink title="Return items" icon="corner-up-left" isBusy={isBusy} onPress={handleReturnItems} style={look.fill} />;
}

function SummaryButton({orderId, trackingNumber, isAlone}: ItemsListProps & {isAlone: boolean}) {
  const {setOpenItemSummaryModal} = useContext(BottomSheetContext);
  function open() {
    setOpenItemSummaryModal(true);
    trackBoth('item_summary_viewed', {transaction_id: orderId, content_group: PAGE, tracking_id: trackingNumber});
  }
  // Used only when the link has the row to itself; it then also gets a caret. Beside Reorder it
  // has the list icon and no caret.
  const aloneIcon = hasNewReturns() ? 'file-text' : undefined;
  return (
    <OrderLink title="View item summary" icon={isAlone ? aloneIcon : 'list'} caret={isAlone} onPress={open} style={look.fill} />
  );
}

export function ItemListButtons(props: ItemsListProps) {
  const shipment = props.shipmentDetails?.shipment;
  const lines = shipment?.line_items ?? [];
  const status = statusOf(shipment);
  const canReturn = Boolean(shipment?.isReturnable) && !areAllReturned(lines);
  const isDelivered = status === SHIPMENT_STATUS.DELIVERED;
  // The summary fills in where neither a return nor a delivery gives the row a button, so the row
  // is never empty.
  const hasSummary = !canReturn && !isDelivered;
  // Delivered and returnable gives Return and Reorder; delivered alone gives Reorder. Cancelled
  // and not returnable gives the summary and Reorder, while a cancelled shipment that can be
  // returned gets Return alone.
  const canReorder = isDelivered || (hasSummary && status === SHIPMENT_STATUS.CANCELLED);
  return (
    <View style={look.row}>
      {canReturn ? <ReturnButton orderId={props.orderId} /> : null}
      {hasSummary ? <SummaryButton {...props} isAlone={!canReorder} /> : null}
      {canReorder && (canReturn || hasSummary) ? <View style={styles.between} /> : null}
      {canReorder ? <ReorderButton lines={lines} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({between: {width: 1, height: 24, backgroundColor: ink.line}});
