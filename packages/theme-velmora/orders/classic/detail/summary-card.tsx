/*
 * Draws the bill of one order and, beneath it, what the shopper may still do about it. The
 * record's lowered label steers the card: it decides whether charges are listed, whether the
 * notice about shipped orders appears and whether cancelling is offered. Presses are tracked
 * first, then either leave through `onAction` or open the confirmation sheet, whose visibility is
 * the only state kept here.
 */
import {useState} from 'react';
import {onShopSite} from '#/commerce/web-view/shop-origins';
import {analytics} from '#/corvana-core/analytics/analytics';
import {Icon} from '#/platform/icons';
import {Text, View} from '#/platform/views';
import {contactPageAddress} from '../../../shell/ways';
import {isPaidOnline} from '../../model/payment';
import {OrderLink} from '../../parts/buttons';
import {Divider} from '../../parts/card';
import {ink, look} from '../../parts/look';
import {CancelOrderModal} from '../cancel/confirmation-sheet';
import {classic, Footer} from '../parts';
import type {ShownOrder} from '../records';
import {lowered} from '../status';

/**
 * Lowered labels, so a label must be lowered before it is looked up here. 'yet to be shipped' is
 * not among them, which keeps this notice and the Cancel button from showing together.
 */
const ON_ITS_WAY = ['shipped', 'partially shipped', 'partial delivered'];

const BillRow = ({label, value, isBold}: {label: string; value?: string; isBold?: boolean}) => (
  <View style={classic.spread}>
    <Text style={isBold ? look.heading : look.text}>{label}</Text>
    <Text style={isBold ? look.heading : look.text}>{value}</Text>
  </View>
);

/**
 * A discount of 150 reads "- ₹150"; without an amount the row is left out. The COD row waits for a
 * record, since without one it is not known how the order was paid.
 */
const Charges = ({record}: Pick<ShownOrder, 'record'>) => (
  <>
    {record?.discount?.amount ? <BillRow label="Discount" value={`- ₹${record.discount.amount}`} /> : null}
    <BillRow label="Shipping fee" value={record?.shippingCharges} />
    {record && !isPaidOnline(record) ? <BillRow label="COD fee" value={record.codCharges} /> : null}
  </>
);

/** The bill, and what can still be done about the order. */
export function OrderSummaryCard(shown: ShownOrder) {
  const {record, orderId, orderDate, total, onAction} = shown;
  const [cancelModal, setCancelModal] = useState(false);
  const label = lowered(record?.orderLabel);
  const about = {order_name: orderId, order_date: orderDate};

  function viewPolicy() {
    analytics.track('mo_cancellation_policy', {...about, order_status: record?.orderStatus});
    onAction({action: 'OPEN_WEBVIEW', params: {url: onShopSite('/policies/refund-policy')}});
  }
  // Only opens the sheet; this press does not cancel anything yet.
  function askToCancel() {
    analytics.track('mo_cancel_order', about);
    setCancelModal(true);
  }
  function contactSupport() {
    analytics.track('mo_contact_support', {order_name: orderId});
    onAction({action: 'OPEN_WEBVIEW', params: {url: contactPageAddress()}});
  }
  // An array so that it can be spread into the footer: when empty, it leaves Contact support there
  // alone.
  const cancel = label === 'yet to be shipped' ? [{title: 'Cancel order', icon: 'x-circle', onPress: askToCancel}] : [];

  return (
    <View>
      <View style={look.inside}>
        <BillRow label="MRP" value={record?.sub_total_price} />
        {label === 'consultation confirmed' ? null : <Charges record={record} />}
        <BillRow label="Order Total:" value={total} isBold />
      </View>
      {ON_ITS_WAY.includes(label) ? (
        <>
          <Divider />
          <View style={[look.row, look.inside]}>
            <Icon name="info" size={18} color={ink.quiet} />
            <Text style={[look.small, look.fill]}>{'Order cannot be cancelled as it\nhas been shipped'}</Text>
            <OrderLink title="VIEW POLICY" onPress={viewPolicy} />
          </View>
        </>
      ) : null}
      <Footer actions={[...cancel, {title: 'Contact support', icon: 'headphones', onPress: contactSupport}]} />
      <CancelOrderModal {...shown} cancelModal={cancelModal} setCancelModal={setCancelModal} />
    </View>
  );
}
