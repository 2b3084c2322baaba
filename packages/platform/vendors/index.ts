/**
 * The vendors' SDKs behind the ports. Only the live build loads this folder, and of it only the SDKs whose key it was
 * given: the bundler drops the other branches, as `store-build/sdks.js` leaves their native code out.
 */
import {connectSafely} from './safely';

export function connectVendors(): void {
  connectSafely('Razorpay', () => require('./razorpay'));
  connectSafely('The checkout sheet', () => require('./checkout-sheet-kit'));
  if (process.env.EXPO_PUBLIC_FIREBASE_ANDROID_FILE) {
    connectSafely('Firebase', () => require('./firebase'));
    connectSafely('Firebase Messaging', () => require('./firebase-messaging'));
    connectSafely('Firebase Authentication', () => require('./firebase-auth'));
  }
  if (process.env.EXPO_PUBLIC_GOOGLE_CLIENT_ID) connectSafely('Google sign-in', () => require('./google-sign-in'));
  if (process.env.EXPO_PUBLIC_FACEBOOK_APP_ID) connectSafely('Facebook', () => require('./facebook'));
  if (process.env.EXPO_PUBLIC_APPSFLYER_DEV_KEY) connectSafely('AppsFlyer', () => require('./appsflyer'));
  if (process.env.EXPO_PUBLIC_CLEVERTAP_ACCOUNT_ID) connectSafely('CleverTap', () => require('./clevertap'));
}
