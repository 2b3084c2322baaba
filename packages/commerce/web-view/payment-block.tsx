/*
 * Shows the checkout in a hosted web view and remembers whether an order has been placed.
 * Addresses reach `noteOrder` from three sides: the page's requests, its visits and the messages
 * in which it reports a change. The first thank-you page among them sets a flag that stays set as
 * long as the block is mounted. The header's back button obeys that flag, while the hardware
 * button looks only at the page now shown.
 */
import {useRef, useState} from 'react';
import {getExtensionOptionAsBoolean} from '#/corvana-core/settings/build-config';
import {isLooselyTrue, wholeNumber} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {type BackIcon, useHardwareBack, useHeaderBack} from '#/corvana-screens/web-view/back';
import {useWebViewHost, type WebViewHostOptions} from '#/corvana-screens/web-view/host';
import {originOf} from '#/corvana-screens/web-view/origins';
import {type SourceAttributes, useWebViewSource} from '#/corvana-screens/web-view/source';
import {WebPage} from '#/corvana-screens/web-view/web-page';
import {View} from '#/platform/views';
import {isThankYouPage, shopSetting} from '../settings/switches';
import {paymentScript} from './payment-script';
import {shopOrigins} from './shop-origins';

interface Attributes extends SourceAttributes, BackIcon, Pick<WebViewHostOptions, 'urlListener' | 'navigationFilter'> {
  userAgent?: string;
  height?: number | string;
  injectedJavaScript?: string;
}

/** The address that a page reports as its new one; nothing for any other message. */
function reportedAddress(message: string): string | undefined {
  try {
    // The text "null" is valid JSON, and taking fields from null would throw; the empty record
    // makes it a message without an address.
    const {type, url} = JSON.parse(message) ?? {};
    return type === 'urlChange' && typeof url === 'string' ? url : undefined;
  } catch {
    // The error would quote the message, which may hold the buyer's details.
    console.log('Error parsing message:', 'it is no JSON');
    return undefined;
  }
}

/** The store's checkout. Behind the page that thanks for an order there is nothing but the shop. */
export function ShopifyPaymentWebview({attributes, onAction, currentAction}: BlockViewProps<Attributes>) {
  const {urlListener, navigationFilter, height} = attributes;
  const [showsProgress, setLoadingBarVisibility] = useState(true);
  // A ref, because the flag is read only when back is pressed and setting it need not draw
  // anything anew.
  const isOrdered = useRef(false);
  const noteOrder = (url: string) => {
    isOrdered.current ||= isThankYouPage(url);
  };

  const host = useWebViewHost({
    source: useWebViewSource(attributes, onAction),
    onAction,
    opening: currentAction,
    isProvider: true,
    shopOrigins,
    urlListener,
    navigationFilter,
    ruleContext: {setLoadingBarVisibility},
    onRequest: noteOrder,
    onVisit: ({url}) => noteOrder(url),
    readMessage(message, moveTo) {
      const url = reportedAddress(message);
      if (url) {
        // The rest of a checkout's address is the key to the cart.
        console.log('#URL changed from onMessage:', originOf(url));
        noteOrder(url);
        moveTo(url);
      }
      // The answer tells the host whether to go on and look for an action in the message. The
      // address above is followed either way.
      return !getExtensionOptionAsBoolean('shopify', 'disable_webview_event_handling');
    },
  });

  const stepBack = () => {
    // The web view may still have the payment pages in its history, but from a thank-you page
    // nobody is led back into them.
    const canGoBack = host.page.canGoBack && !isThankYouPage(host.page.url);
    if (canGoBack) host.webView.current?.goBack();
    return canGoBack;
  };
  useHardwareBack(stepBack);
  useHeaderBack(() => {
    // The flag is asked first, so even a buyer who has gone on from the thank-you page to another
    // one is taken to the shop.
    if (isOrdered.current) onAction({action: 'RESET', replacePage: true});
    else if (!stepBack()) onAction({action: 'GO_BACK'});
  }, attributes);

  return (
    <View style={height ? {height: wholeNumber(height, 0)} : {flex: 1}}>
      <WebPage
        host={host}
        showsProgress={showsProgress}
        script={paymentScript(attributes.injectedJavaScript)}
        userAgent={attributes.userAgent}
        privateMode={isLooselyTrue(shopSetting('useIncognitoMode'))}
      />
    </View>
  );
}
