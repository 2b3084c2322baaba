import RazorpayCheckout from 'react-native-razorpay';
import type {PaymentErrorData, RazorpayOptions} from 'react-native-razorpay/src/types';
import {connectPayment} from '#/platform/payment';

export function connect(): void {
  const {open, onExternalWalletSelection} = RazorpayCheckout;
  connectPayment({
    openPayment: (options) =>
      new Promise((resolve, reject) => {
        open(options as RazorpayOptions).then(resolve, (failure: PaymentErrorData | Error) =>
          reject(failure instanceof Error ? failure : {code: failure.code, description: failure.description}),
        );
        // The checkout closes for a wallet that the app would have to serve itself, and gives no other answer.
        onExternalWalletSelection(() => reject({code: 'EXTERNAL_WALLET', description: 'This wallet is not supported'}));
      }),
  });
}
