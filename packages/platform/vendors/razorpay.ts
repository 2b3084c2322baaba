import RazorpayCheckout from 'react-native-razorpay';
import type {PaymentErrorData, RazorpayOptions} from 'react-native-razorpay/src/types';
import {osName} from '#/platform/device';
import {connectPayment, type PaymentOptions, type PaymentSuccess} from '#/platform/payment';

export function connect(): void {
  const {open, onExternalWalletSelection} = RazorpayCheckout;
  const openPayment = (options: PaymentOptions) =>
    new Promise<PaymentSuccess>((resolve, reject) => {
      open(options as RazorpayOptions).then(resolve, (failure: PaymentErrorData | Error) =>
        reject(failure instanceof Error ? failure : {code: failure.code, description: failure.description}),
      );
      // The checkout closes for a wallet that the app would have to serve itself, and gives no other answer.
      onExternalWalletSelection(() => reject({code: 'EXTERNAL_WALLET', description: 'This wallet is not supported'}));
    });
  // Android's checkout is an activity of its own. Asked for while none of the app's is in front, it does not open, nor say so. Nor
  // does an iPhone's say what has kept or taken it away.
  const isAndroid = osName() === 'android';
  connectPayment({openPayment}, {coversApp: isAndroid, takesTouches: !isAndroid});
}
