/*
 * Draws an order as a card, with its id and status badge on top and a row for each of its lines
 * below. The values and the tap's action come from useOrderItem, while the look comes from
 * orderLook, whose theme also goes to statusColor for the badge.
 */
import {useOrderItem} from '#/commerce/orders/use-order-item';
import {orderLineValues} from '#/commerce/orders/use-order-line-item';
import type {BlockViewProps} from '#/corvana-core/types';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {useStyles} from '#/corvana-screens/styles/sheet';
import {fontFamily} from '#/corvana-screens/styles/tokens';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Badge} from '#/corvana-ui/controls/badge';
import {View} from '#/platform/views';
import {orderLook} from './look';
import {OrderCardLine} from './order-line';
import {statusColor, statusText} from './status';

/** One order of the list; a tap anywhere opens it. */
export function OrderCard(props: BlockViewProps) {
  // The empty default keeps the word 'undefined' out of the label and the testID.
  // hideOrderFulfillment takes away the badge alone; the id grows to fill the row, which keeps the
  // badge at its far end.
  const {orderId = '', status, lineItems, hideOrderFulfillment, openOrderDetail} = useOrderItem(props);
  const {styles, theme} = useStyles(orderLook);
  return (
    <AppTouchable testID={`order-card-${orderId}`} onPress={() => openOrderDetail()} style={styles.card}>
      <View style={styles.row}>
        <ThemeText fontFamily="medium" style={[styles.quiet, styles.grow]}>{`ORDER ID: ${orderId}`}</ThemeText>
        {hideOrderFulfillment ? null : (
          <Badge
            text={statusText(status)}
            color={statusColor(status, theme)}
            customStyles={{textStyle: {fontSize: 13, fontFamily: fontFamily.medium}}}
          />
        )}
      </View>
      {lineItems.map((line, place) => (
        <OrderCardLine key={place} line={orderLineValues(line)} />
      ))}
    </AppTouchable>
  );
}
