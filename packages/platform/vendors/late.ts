/**
 * The SDKs for signing in and for reports that can wait. They are loaded as this file runs, not by a function of it: a module
 * that throws after the start ends the app, unless it throws while another one is loaded.
 */
import {connectSafely} from './safely';

if (process.env.EXPO_PUBLIC_FIREBASE_ANDROID_FILE) connectSafely('Firebase Authentication', () => require('./firebase-auth'));
if (process.env.EXPO_PUBLIC_GOOGLE_CLIENT_ID) connectSafely('Google sign-in', () => require('./google-sign-in'));
if (process.env.EXPO_PUBLIC_FACEBOOK_APP_ID) connectSafely('Facebook', () => require('./facebook'));
if (process.env.EXPO_PUBLIC_APPSFLYER_DEV_KEY) connectSafely('AppsFlyer', () => require('./appsflyer'));
if (process.env.EXPO_PUBLIC_CLEVERTAP_ACCOUNT_ID) connectSafely('CleverTap', () => require('./clevertap'));
