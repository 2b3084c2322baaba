/**
 * The vendors' SDKs behind the ports. Only the live build loads this folder, and of it only the SDKs whose key it was
 * given: the bundler drops the other branches, as `store-build/sdks.js` leaves their native code out.
 */
import {cloneDeep} from 'es-toolkit/object/cloneDeep';
import {onAppState} from '../app';
import {connectLateSdks, expectLateSdks} from '../sdk/late';
import {connectSafely} from './safely';

/** Time for the splash, the home page and its products. */
const FIRST_SCREEN = 6000;

export function connectVendors(): void {
  connectSafely('Razorpay', () => require('./razorpay'));
  connectSafely('The checkout sheet', () => require('./checkout-sheet-kit'));
  if (process.env.EXPO_PUBLIC_FIREBASE_ANDROID_FILE) {
    connectSafely('Firebase', () => require('./firebase'));
    connectSafely('Firebase Messaging', () => require('./firebase-messaging'));
  }
  expectLateSdks(() => require('./late'), cloneDeep);
  setTimeout(connectLateSdks, FIRST_SCREEN);
  // Whoever leaves before that may not come back, and the reports would be lost.
  onAppState((state) => state === 'background' && connectLateSdks());
}
