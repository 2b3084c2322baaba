/*
 * Puts Shopify's checkout sheet behind the app's own port. One sheet serves all checkouts: its
 * events go out through `tell`, and the port gets back the calls that configure, preload and
 * present it. The two sides meet in `hasLeft`, which `present` fills and a close or a final error
 * calls.
 */
import {
  type CheckoutCompletedEvent,
  CheckoutErrorCode,
  type Configuration,
  type GeolocationRequestEvent,
  type PixelEvent,
  ShopifyCheckoutSheet,
} from '@shopify/checkout-sheet-kit';
import {Platform} from 'react-native';
import {connectCheckoutSheet} from '#/platform/checkout-sheet/sheet';
import type {CheckoutEvents} from '#/platform/checkout-sheet/types';
import {showAlert} from '#/platform/overlays';
import {aboveOverlays} from '#/platform/overlays/system-page';
import {askForLocation, checkPermission} from '#/platform/permissions';

/**
 * Two consents are needed: the shopper's for this site, then the system's for the app. After a no
 * to the site, the system's question is not put at all.
 */
async function mayKnowPlace(site: string): Promise<boolean> {
  const isAllowed = await new Promise<boolean>((tell) =>
    showAlert(`May ${site} know where you are?`, undefined, [
      {text: "Don't allow", onPress: () => tell(false)},
      {text: 'Allow', onPress: () => tell(true)},
    ]),
  );
  if (isAllowed) await askForLocation();
  // Reads the permission afresh, because a yes to the site does not mean that the system's
  // question got one too.
  return isAllowed && (await checkPermission('location')) === 'granted';
}

export function connect(): void {
  // By itself it would tell Android's place to every page in the sheet, such as a bank's, once the app has it. iPhones ask.
  const sheet = new ShopifyCheckoutSheet(undefined, {handleGeolocationRequests: false});
  if (Platform.OS === 'android')
    sheet.addEventListener('geolocationRequest', async ({origin}: GeolocationRequestEvent) =>
      sheet.initiateGeolocationRequest(await mayKnowPlace(new URL(origin).host)),
    );
  connectCheckoutSheet((tell) => {
    // Does nothing until a sheet is presented, so that `close` has something to call from the
    // start.
    let hasLeft = () => {};
    // Every way out goes through here, so that the wait begun in `present` ends before the port
    // hears of it. Calling a resolver again has no effect.
    const close = (event?: CheckoutEvents['close']) => {
      hasLeft();
      tell('close', event);
    };
    sheet.addEventListener('completed', ({orderDetails}: CheckoutCompletedEvent) => tell('completed', {orderDetails}));
    sheet.addEventListener('close', () => close());
    sheet.addEventListener('pixel', (event: PixelEvent) => tell('pixel', event));
    sheet.addEventListener('error', ({code, recoverable}: {code: string; recoverable: boolean}) => {
      console.error(`The checkout has failed: ${code}`);
      // The sheet then goes away without telling so. Of an order that is placed already, the cart tells.
      if (!recoverable) close({hasFailed: code !== CheckoutErrorCode.cartCompleted});
    });
    return {
      configure: (configuration) => sheet.setConfig(configuration as Configuration),
      present(url) {
        // The promise lasts as long as the sheet is up. Its resolver is stored before the sheet
        // opens, so that even an immediate close finds it.
        const open = () =>
          new Promise<void>((resolve) => {
            hasLeft = resolve;
            sheet.present(url);
          });
        void aboveOverlays(open);
      },
      preload: (url) => sheet.preload(url),
      invalidate: () => sheet.invalidate(),
    };
  });
}
