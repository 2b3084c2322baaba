/*
 * Shows the shop's checkout in a web view on a full-height modal over the app. The address in the
 * `shown` store decides whether the modal is visible: opening sets it, closing empties it.
 * Messages from the page pass through `reportedOrder`, and a new order goes out as a "completed"
 * event, while leaving the sheet sends "close".
 */
import {type ReactNode, useEffect, useRef} from 'react';
import {t} from '#/platform/i18n';
import {Icon} from '#/platform/icons';
import {Modal} from '#/platform/overlays';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {KeyboardAvoiding, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {WebView} from '#/platform/web-view';
import {reportedOrder} from './order-report';
import {configureSheet, shown, tell} from './sheet';
import type {CheckoutSheetConfiguration} from './types';

export {checkoutSheet, connectCheckoutSheet} from './sheet';
export type {CheckoutEvents, CheckoutSheetConfiguration} from './types';

/** Stands once around the app; the sheet comes up over it. */
export function CheckoutSheetProvider({
  configuration,
  children,
}: {
  configuration?: CheckoutSheetConfiguration;
  children: ReactNode;
}) {
  const url = shown(({url}) => url);
  const {ios, android} = configuration?.colors ?? {};
  // A configuration written inline is a new object at each render and runs this effect again;
  // `configureSheet` compares by value and ignores an equal one.
  useEffect(() => configureSheet(configuration), [configuration]);
  // The store is emptied before the event goes out, so a listener that opens another checkout at
  // once does not have its address wiped.
  const close = () => {
    shown.setState({url: ''});
    tell('close', undefined);
  };
  return (
    <>
      {children}
      <Modal visible={!!url} onClose={close} place="full" motion="slide" testID="checkout-sheet" name={t('Checkout')}>
        <Checkout
          url={url}
          onClose={close}
          background={android?.headerBackgroundColor ?? ios?.backgroundColor ?? '#ffffff'}
          color={android?.headerTextColor ?? ios?.tintColor ?? '#000000'}
        />
      </Modal>
    </>
  );
}

function Checkout({url, onClose, background, color}: {url: string; onClose(): void; background: string; color: string}) {
  const {top, bottom} = useSafeAreaInsets();
  // The last order told, as JSON text, because each message is parsed into a new object that could
  // not be compared by identity.
  const completed = useRef('');
  // While the sheet slides away, the page stays.
  const page = useRef({uri: url});
  // Closing makes `url` empty, which is passed over here, so the last address stays. The object is
  // replaced only for a different address, so other renders give the web view the same source.
  if (url && page.current.uri !== url) page.current = {uri: url};

  return (
    <KeyboardAvoiding style={styles.sheet}>
      <View style={[styles.header, {backgroundColor: background, paddingTop: top}]}>
        <Text style={[styles.title, {color}]}>{t('Checkout')}</Text>
        <Touchable accessibilityRole="button" accessibilityLabel={t('Close')} onPress={onClose} style={styles.close}>
          <Icon name="x" size={24} color={color} />
        </Touchable>
      </View>
      <WebView
        source={page.current}
        onMessage={(message) => {
          // The sender is measured against the address that was opened, not the empty `url` of a
          // sheet that is closing.
          const orderDetails = reportedOrder(message, page.current.uri);
          const order = JSON.stringify(orderDetails);
          // The thank-you page reports again when it is loaded again.
          if (!orderDetails || completed.current === order) return;
          completed.current = order;
          tell('completed', {orderDetails});
        }}
      />
      <View style={{height: bottom}} />
    </KeyboardAvoiding>
  );
}

const styles = StyleSheet.create({
  sheet: {flex: 1, backgroundColor: '#ffffff'},
  header: {flexDirection: 'row', alignItems: 'center', paddingStart: 16},
  title: {flex: 1, fontSize: 17, fontWeight: '600'},
  close: {padding: 12},
});
