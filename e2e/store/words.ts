import {localKeys} from '../../settings/keys';

/** Words by which the local shop's keys, test codes, test people, sheets and controls are known. */
export const localWords = [
  ...Object.values(localKeys),
  'localhost:4010',
  'velmoraShop',
  'velmora-settings',
  'velmora-reviews',
  'development-search-site',
  'The code is wrong or has expired',
  'local-account.',
  'asha@velmora.example',
  'Test accounts.',
  'Test payment.',
  'pay-without-id',
];

/** The names of their native modules and views. */
export const vendorWords = [
  'RNRazorpayCheckout',
  'RCTAcceleratedCheckoutButtons',
  'NativeRNFBTurboMessaging',
  'RNGoogleSignin',
  'FBLoginManager',
  'RNAppsFlyer',
  'CleverTapReact',
];

export const wordsIn = (code: string, words: string[]) => words.filter((word) => code.includes(word));
