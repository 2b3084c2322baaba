import {
  type CheckoutCompletedEvent,
  type Configuration,
  type PixelEvent,
  ShopifyCheckoutSheet,
} from '@shopify/checkout-sheet-kit';
import {connectCheckoutSheet} from '#/platform/checkout-sheet/sheet';

export function connect(): void {
  const sheet = new ShopifyCheckoutSheet();
  connectCheckoutSheet((tell) => {
    sheet.addEventListener('completed', ({orderDetails}: CheckoutCompletedEvent) => tell('completed', {orderDetails}));
    sheet.addEventListener('close', () => tell('close', undefined));
    sheet.addEventListener('pixel', (event: PixelEvent) => tell('pixel', event));
    sheet.addEventListener('error', ({code, recoverable}: {code: string; recoverable: boolean}) => {
      console.error(`The checkout has failed: ${code}`);
      // The sheet then goes away without telling so.
      if (!recoverable) tell('close', undefined);
    });
    return {
      configure: (configuration) => sheet.setConfig(configuration as Configuration),
      present: (url) => sheet.present(url),
      preload: (url) => sheet.preload(url),
      invalidate: () => sheet.invalidate(),
    };
  });
}
