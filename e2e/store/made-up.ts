/** The settings of a shop that does not exist. */
import path from 'node:path';

export const leastSettings = {
  EXPO_PUBLIC_SHOP: 'live',
  EXPO_PUBLIC_SHOP_ADDRESS: 'https://paws.example',
  EXPO_PUBLIC_BACKEND_ADDRESS: 'https://backend.paws.example',
  EXPO_PUBLIC_PROJECT_ADDRESS: 'https://{projectId}.projects.paws.example',
  EXPO_PUBLIC_PROJECT_ID: '1001',
  EXPO_PUBLIC_APP_ID: 'example.paws.app',
  EXPO_PUBLIC_PAYMENT_KEY_ID: 'rzp_test_MadeUp',
  EXPO_PUBLIC_ONE_TIME_CODES_ADDRESS: 'https://codes.paws.example',
  EXPO_PUBLIC_MAPS_ADDRESS: 'https://maps.paws.example',
  EXPO_PUBLIC_MAPS_KEY: 'made-up-maps',
  EXPO_PUBLIC_DELIVERY_DATES_ADDRESS: 'https://dates.paws.example',
  EXPO_PUBLIC_ACCOUNT_DELETION_ADDRESS: 'https://accounts.paws.example',
};

export const allSettings = {
  ...leastSettings,
  EXPO_PUBLIC_APP_VERSION: '2.3.4',
  EXPO_PUBLIC_APP_BUILD: '4017',
  APPLE_TEAM_ID: 'PAWS123456',
  EXPO_PUBLIC_FIREBASE_ANDROID_FILE: path.join(__dirname, 'firebase/google-services.json'),
  EXPO_PUBLIC_FIREBASE_IOS_FILE: path.join(__dirname, 'firebase/GoogleService-Info.plist'),
  EXPO_PUBLIC_GOOGLE_CLIENT_ID: '1-web.apps.googleusercontent.com',
  EXPO_PUBLIC_FACEBOOK_APP_ID: '1234',
  FACEBOOK_CLIENT_TOKEN: 'made-up-facebook',
  EXPO_PUBLIC_HELPER_ADDRESS: 'https://helper.paws.example',
  EXPO_PUBLIC_APPSFLYER_DEV_KEY: 'made-up-appsflyer',
  EXPO_PUBLIC_APPLE_APP_ID: '5678',
  EXPO_PUBLIC_CLEVERTAP_ACCOUNT_ID: 'MADE-UP-ACCOUNT',
  CLEVERTAP_TOKEN: 'made-up-clevertap',
  CLEVERTAP_REGION: 'in1',
  ANDROID_MAP_KEY: 'made-up-map',
};
