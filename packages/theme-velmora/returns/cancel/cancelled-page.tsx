/*
 * Confirms a cancelled order in two stages driven by one flag, hasRisen. At first the picture and
 * the news stand alone; when the timer sets the flag, spacer and picture shrink, then the
 * cancelled items, the notes and the footer fade in. The order's details come from the params of
 * the action that opened the page.
 */
import {useEffect, useState} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {Image} from '#/platform/images';
import {useTimer} from '#/platform/time';
import {ScrollView, StyleSheet, Text, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {face} from '../../design/face';
import cancellationPicture from '../../design/pictures/orders/cancellation.svg';
import notePicture from '../../design/pictures/orders/note.svg';
import refundPicture from '../../design/pictures/orders/refund.svg';
import {spacing} from '../../design/tokens';
import {lineKey, pictureOf} from '../../orders/model/lines';
import {look} from '../../orders/parts/look';
import {ActionBar, ActionButton} from '../parts/action-bar';
import {Eased} from '../parts/eased';
import {form} from '../parts/look';
import {Note} from '../parts/note';
import {Picture} from '../parts/product';
import {Screen} from '../parts/screen';
import {Heading} from '../parts/texts';
import {paramsOf, useLeaveForOrders} from '../ways';
import type {CancelParams} from './use-cancellation';

/** The news stands alone for so long; then it rises, and the rest fades in once it has arrived. */
const ALONE_MS = 2000;
/**
 * Serves as the length of the move, the length of the fade and the wait before the fade. The page
 * is therefore complete after 2000 + 500 + 500 = 3000 ms.
 */
const MOVE_MS = 500;

/**
 * Counts lines, not units: a single line with quantity 3 reads "1 Items cancelled".
 */
const CancelledItems = ({lines}: {lines: CancelParams['orderLineItems']}) => (
  <>
    <View style={form.band} />
    <View style={form.section}>
      <Heading title={`${lines.length} Items cancelled`} />
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={form.beside}>
        {lines.map((line, position) => (
          <Picture key={lineKey(line, position)} url={pictureOf(line)} size={75} />
        ))}
      </ScrollView>
    </View>
  </>
);

export function CancelOrderSuccessV2({currentAction}: BlockViewProps) {
  // orderLineItems may be missing or empty; the section of cancelled items is then left out, and
  // the rest of the page stays.
  const {orderId, orderLineItems, contentGroup} = paramsOf<CancelParams>(currentAction);
  const [hasRisen, setHasRisen] = useState(false);
  const after = useTimer();
  const leave = useLeaveForOrders();

  // Reports the cancellation when the page mounts, not when the button is tapped. The effect runs
  // again if a dependency changes, so after has to keep its identity between renders, or setting
  // hasRisen would report the order a second time.
  useEffect(() => {
    trackBoth('order_cancelled', {transaction_id: orderId, content_group: contentGroup});
    after(ALONE_MS, () => setHasRisen(true));
  }, [orderId, contentGroup, after]);

  // One value for width and height keeps the picture's box square while it shrinks from 179 to
  // 127. The const assertion keeps this a pair of target and duration instead of a plain array of
  // numbers.
  const side = [hasRisen ? 127 : 179, MOVE_MS] as const;
  // The third number delays the fade until the move is over. What fades is laid out from the start
  // at opacity 0, so its appearance pushes nothing aside.
  const fadeIn = {opacity: [hasRisen ? 1 : 0, MOVE_MS, MOVE_MS]} as const;
  // The footer fades with the same values as the lower part, though it sits apart from it in
  // Screen, so both appear together.
  return (
    <Screen
      footer={
        <Eased to={fadeIn}>
          <ActionBar>
            <ActionButton title="Continue Shopping" onPress={leave} />
          </ActionBar>
        </Eased>
      }
    >
      <Eased to={{height: [hasRisen ? 10 : 200, MOVE_MS]}} />
      <View style={[form.section, look.middle]}>
        <Eased to={{width: side, height: side}}>
          <Image source={cancellationPicture} fit="contain" style={look.fill} />
        </Eased>
        <Text accessibilityRole="header" aria-live="polite" style={[face('bold', 'lg'), look.centred]}>
          Your order has been cancelled
        </Text>
        <Text style={[form.paragraph, look.centred]}>
          Your order has been successfully cancelled. If you need anything else for your pet, feel free to explore our latest
          collection or contact us for further assistance.
        </Text>
      </View>
      <Eased to={fadeIn}>
        {orderLineItems?.length ? <CancelledItems lines={orderLineItems} /> : null}
        <View style={form.band} />
        <View style={[form.section, styles.notes]}>
          <Note
            picture={refundPicture}
            heading="Refund details"
            text="Refund amount (if any) will be processed to your source account within 3-5 business days. For COD orders, refunds are not applicable."
          />
          <Note
            picture={notePicture}
            heading="Please note"
            text="You will receive an email/sms confirming the cancellation of order shortly."
          />
        </View>
      </Eased>
    </Screen>
  );
}

const styles = StyleSheet.create({notes: {gap: spacing.semiLg}});
