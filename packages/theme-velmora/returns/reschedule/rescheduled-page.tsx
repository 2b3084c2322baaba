/*
 * Confirms that the request for another delivery attempt has been submitted, and says what happens
 * next. It takes no params and loads nothing, so it draws the same for each parcel. The button and
 * the header are both set to lead to the order list, not back to the form.
 */
import {Image} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';
import rescheduledPicture from '../../design/pictures/orders/rescheduled.svg';
import successPicture from '../../design/pictures/signs/success.svg';
import {spacing} from '../../design/tokens';
import {HeaderTitle, OrderHeader} from '../../orders/parts/header';
import {look} from '../../orders/parts/look';
import {ActionBar, ActionButton} from '../parts/action-bar';
import {form} from '../parts/look';
import {Note} from '../parts/note';
import {Screen} from '../parts/screen';
import {Heading} from '../parts/texts';
import {useLeaveForOrders} from '../ways';

/**
 * Also told as a message by the form's page when the shopper has left before the answer, so a new
 * wording changes both places.
 */
export const RESCHEDULED = 'Reschedule request submitted';

export function RescheduleDeliverySuccess() {
  const handleContinue = useLeaveForOrders();
  // The heading is a polite live region, which lets a screen reader announce it without cutting
  // off what it is saying.
  return (
    <Screen
      header={<OrderHeader headerComponent={<HeaderTitle title="Reschedule delivery" />} isRedirectToOrderList />}
      footer={
        <ActionBar>
          <ActionButton title="Continue" onPress={handleContinue} />
        </ActionBar>
      }
    >
      <View style={[form.section, look.middle, styles.news]}>
        <Image source={rescheduledPicture} fit="contain" style={styles.picture} />
        <Text accessibilityRole="header" aria-live="polite" style={form.success}>
          {RESCHEDULED}
        </Text>
      </View>
      <View style={look.divider} />
      <View style={form.section}>
        <Heading title="Next steps" />
        <Note
          picture={successPicture}
          size={28}
          text="Your delivery has been successfully rescheduled. We will try to deliver your order at your chosen date"
        />
      </View>
      <View style={look.divider} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  news: {paddingVertical: spacing.xxl},
  picture: {width: 170, height: 170},
});
