/*
 * Lists the onboarding blocks by the names under which pages ask for them. The first screen is
 * imported directly and comes with this module, while the others are wrapped so that their code
 * can be fetched later.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {OnboardingScreen} from './carousel/onboarding-screen';
import {laterScreen} from './parts/later-screen';

/**
 * The `import()` stays inside a function: written as a plain import, the screen would be loaded
 * together with this list.
 */
const OtpLoginAccountDetails = laterScreen(() => import('./sign-up/account-details.later'));
const SignupScreen = laterScreen(() => import('./sign-up/signup-screen.later'));
const ContinueShopping = laterScreen(() => import('./sign-up/classic/continue-shopping.later'));
const AuthInfoSubmittedScreen = laterScreen(() => import('./welcome/auth-info-submitted-screen.later'));
const NotificationScreen = laterScreen(() => import('./notifications/notification-screen.later'));

export const onboardingBlocks = [
  blockType('theme-velmora/onboarding-screen', () => OnboardingScreen),
  blockType('corvana/account_details', () => OtpLoginAccountDetails),
  blockType('theme-velmora/onboarding-signup-screen', () => SignupScreen),
  blockType('theme-velmora/continue_shopping', () => ContinueShopping),
  blockType('theme-velmora/auth-info-submitted-screen', () => AuthInfoSubmittedScreen),
  blockType('theme-velmora/notification-screen', () => NotificationScreen),
];
