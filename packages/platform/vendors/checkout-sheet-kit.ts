import {
  type CheckoutCompletedEvent,
  CheckoutErrorCode,
  type Configuration,
  type PixelEvent,
  ShopifyCheckoutSheet,
} from '@shopify/checkout-sheet-kit';
import {type CheckoutEvents, connectCheckoutSheet} from '#/platform/checkout-sheet/sheet';
import {aboveOverlays} from '#/platform/overlays/system-page';

export function connect(): void {
  const sheet = new ShopifyCheckoutSheet();
  connectCheckoutSheet((tell) => {
    let hasLeft = () => {};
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
