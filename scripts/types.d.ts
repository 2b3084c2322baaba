declare const __DEV__: boolean;
declare module '*.png' {
  const source: number;
  export default source;
}
declare module '*.ttf' {
  const source: number;
  export default source;
}
declare module '*.svg' {
  const source: number;
  export default source;
}
declare module 'ejs/ejs.min' {
  export {default} from 'ejs';
}
/** The package ships the types of its records, but none of its entry. */
declare module 'react-native-razorpay' {
  import type {ExternalWalletData, PaymentSuccessData, RazorpayOptions} from 'react-native-razorpay/src/types';

  const RazorpayCheckout: {
    open(options: RazorpayOptions): Promise<PaymentSuccessData>;
    onExternalWalletSelection(listener: (wallet: ExternalWalletData) => void): void;
  };
  export default RazorpayCheckout;
}
/** Of what the package can do, what measures a text. */
declare module 'opentype.js' {
  export interface Font {
    unitsPerEm: number;
    tables: {hhea: {ascender: number; descender: number; lineGap: number}};
    getAdvanceWidth(text: string, size: number): number;
  }
  export function parse(file: Uint8Array, options: {lowMemory: boolean}): Font;
}
