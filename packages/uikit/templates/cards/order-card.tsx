/*
 * Shows one order as a coloured box: a strip with status and number, then a white card with the
 * facts, then a row of buttons. The status picks a colour name, which goes to the card as it is
 * and to the box as the theme's value. Notices are used twice, their messages inside the card and
 * their buttons below it. Ordering again takes two actions in turn, the first fetching an address
 * and the second opening it.
 */
import {asList} from '#/corvana-core/templates/values';
import type {Action, OnAction} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {t} from '#/corvana-screens/texts/translations';
import type {PressableBlockProps} from '#/corvana-ui/atoms/presses';
import {StyleSheet, View} from '#/platform/views';
import {spacing} from '../../../corvana-ui/theme/tokens';
import {Button} from '../../buttons/button';
import {Card} from '../../cards/card';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {WhiteBox} from '../../primitives/white-box';
import {Badge} from '../../rows/badge';
import {useCvThemeState} from '../../theme/theme-provider';
import {fulfilmentColor} from './fulfilment-colors';

/**
 * Either half may be missing: a notice without a button adds only a line to the card.
 */
type Notice = {message?: string; button?: {text?: string; action?: Action}};

interface Attributes
  extends Partial<
    Record<'status' | 'totalAmount' | 'items' | 'featureImg' | 'orderDate' | 'paymentMethod' | 'deliveryDate', string>
  > {
  orderId?: string | number;
  /**
   * Shown as a badge from 2 upwards. A missing number becomes NaN, fails the comparison and gives
   * no badge.
   */
  numberOfItems?: string | number;
  topNotice?: Notice[];
  /**
   * Not enough by itself: the status must also be among `REPEATABLE`.
   */
  can_repeat_order?: boolean;
}

/**
 * Compared letter for letter with the status as it arrives, not with the capitals shown in the
 * strip.
 */
const REPEATABLE = ['cancelled', 'failed', 'refunded', 'pending', 'completed'];

/**
 * Asks the handler for the payment page of this order and opens the answer in a web view. The
 * handler has to return a promise for the first action, since `catch` is called on its result.
 */
async function orderAgain(orderId: unknown, onAction?: OnAction): Promise<void> {
  const asking = onAction?.({type: 'GET_REDIRECT_URL', params: {url: 'payment', params: orderId}});
  // Without a handler `asking` is undefined and so is the address. A failed request is logged and
  // also ends as undefined, so a press on the button never rejects.
  const url = await asking?.catch((error: unknown) => console.warn('There is no page to order again:', error));
  // The handler's answer may be of any type, so only a string that is not empty is opened.
  if (url && typeof url === 'string') onAction?.({type: 'OPEN_IN_WEB_VIEW', params: {title: 'Order Again', url}});
}

/**
 * The value is nested in the outer text, so both run on as one line of text and wrap together.
 */
function Fact({name = '', value, isBold}: {name?: string; value?: string; isBold?: boolean}) {
  return (
    <CorvanaText category="bodySubText">
      {name}
      <CorvanaText category={isBold ? 'smallButtonText' : 'bodySubText'} status="demiDark">
        {value}
      </CorvanaText>
    </CorvanaText>
  );
}

/** One order of a list, in the colour of its status. */
export function OrderCard(props: PressableBlockProps<Attributes>) {
  const {attributes, onAction} = props;
  // The defaults keep the word "undefined" out of the texts below and let `toUpperCase` run
  // without a status. They cover undefined but not null.
  const {orderId = '', status = '', totalAmount = '', items = '', numberOfItems, featureImg, orderDate} = attributes;
  const colorName = fulfilmentColor(status);
  // The box appends the hex alpha CC to this, 204 of 255 or 80%, so the theme's colours must be
  // written as six hex digits. The border uses the colour in full.
  const tint = useCvThemeState().color[colorName];
  const notices = asList<Notice>(attributes.topNotice);
  // Built here because the card takes its texts ready made, with labels already translated and
  // joined to their values.
  const card = {
    type: 'type-2',
    status: colorName,
    featureImg,
    title: `${t('Order Total:')} ${totalAmount}`,
    excerpt: `${t('Item(s):')} ${items}`,
  };
  return (
    <View style={[styles.box, {backgroundColor: `${tint}CC`, borderColor: tint}]}>
      <View style={[arrange.spread, styles.strip]}>
        <CorvanaText status="white" style={arrange.shrink}>{`${t('Order Status:')} ${status.toUpperCase()}`}</CorvanaText>
        <CorvanaText category="bodyParagraphBold" status="white">{`#${orderId}`}</CorvanaText>
      </View>
      <WhiteBox>
        <Card attributes={card} onPress={actionOnPressHelper(props)}>
          {Number(numberOfItems) >= 2 ? <Badge text={numberOfItems} style={styles.count} /> : null}
          <View style={arrange.padded}>
            {orderDate ? <Fact name="Placed on" value={orderDate} /> : null}
            <Fact name="Payment status" value={attributes.paymentMethod} isBold />
            {notices.map(({message}, place) => (
              <Fact key={place} name={message} value={attributes.deliveryDate} />
            ))}
          </View>
        </Card>
        {/* Beside the card, which is a button itself. */}
        <View style={[arrange.wrapping, styles.buttons]}>
          {attributes.can_repeat_order && REPEATABLE.includes(status) ? (
            <Button small status="light" onPress={() => orderAgain(orderId, onAction)}>
              Order Again
            </Button>
          ) : null}
          {notices.map(({button}, place) =>
            button ? (
              <Button key={place} small status="light" onPress={() => onAction?.(button.action)}>
                {button.text}
              </Button>
            ) : null,
          )}
        </View>
      </WhiteBox>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {marginBottom: 6, borderWidth: 1, borderRadius: 4, overflow: 'hidden'},
  strip: {paddingVertical: spacing.mini, paddingHorizontal: spacing.base},
  count: {position: 'absolute', top: spacing.nano, start: spacing.nano},
  buttons: {paddingHorizontal: spacing.base, paddingBottom: spacing.mini},
});
