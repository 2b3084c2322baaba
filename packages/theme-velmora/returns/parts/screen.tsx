import {type ReactNode, useEffect, useState} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {osName} from '#/platform/device';
import {onKeyboard} from '#/platform/input';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {color} from '../../design/tokens';
import type {OrderId} from '../../orders/model/records';
import {ContactButton, HeaderTitle, OrderHeader} from '../../orders/parts/header';
import {openContactPage} from '../../shell/ways';
import {RETURN_TITLE} from '../ways';

function useRoomForKeyboard(onIos: number | undefined): number {
  const [height, setHeight] = useState(0);
  const {bottom} = useSafeAreaInsets();
  useEffect(() => onKeyboard((keyboard) => setHeight(keyboard.height)), []);
  if (height === 0 || osName() !== 'ios') return height;
  // There the keyboard's height includes the strip at the lower edge, of which the page keeps clear anyway. Not all iPhones have one.
  return onIos ?? Math.max(0, height - bottom);
}

interface ScreenProps {
  header?: ReactNode;
  footer?: ReactNode;
  /** How far the footer rises on iOS while the keyboard shows; to the keyboard's edge unless told. */
  liftOnIos?: number;
  children: ReactNode;
}

/** Content that scrolls between a fixed header and footer, all of it above the keyboard. */
export function Screen({header, footer, liftOnIos, children}: ScreenProps) {
  const paddingBottom = useRoomForKeyboard(liftOnIos);
  return (
    <View style={[styles.screen, {paddingBottom}]}>
      {header}
      <ScrollView keyboardShouldPersistTaps="handled">{children}</ScrollView>
      {footer}
    </View>
  );
}

interface ReturnHeaderProps {
  title?: string;
  orderId: OrderId | undefined;
  isRedirectToOrderList?: boolean;
}

export function ReturnHeader({title = RETURN_TITLE, orderId, isRedirectToOrderList}: ReturnHeaderProps) {
  function contact() {
    openContactPage();
    analytics.track('contact_us_clicked', {transaction_id: orderId, content_group: 'Shipment Details'});
  }
  return (
    <OrderHeader
      headerComponent={<HeaderTitle title={title} />}
      endComponent={<ContactButton onPress={contact} />}
      isRedirectToOrderList={isRedirectToOrderList}
    />
  );
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: color.white}});
