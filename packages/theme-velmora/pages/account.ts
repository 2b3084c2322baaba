/** The customer's own pages, and the way from the first start to a profile with pets. */
import {anchored, block, FILL, type Pages} from '#/commerce/pages/parts';
import {colors} from '../onboarding/colors';
import {own, pageOf, WHOLE_SCREEN, WHOLE_WHITE_SCREEN} from './layouts';

const BARE = {headerShown: false, rootContainerStyle: FILL};
const BELOW_HEADER = {...WHOLE_WHITE_SCREEN, headerShown: true, enableSafeAreaTopInset: false};

export const accountPages = (): Pages => ({
  MyAccount: {
    title: 'My Account',
    attributes: {reloadOnFocus: true},
    blocks: [
      own('enter-pincode-block'),
      block('shopify/drawer-header'),
      own('myaccount-menu-tile'),
      own('myaccount-menu-buttons'),
      block('corvana/shopify-access-token-checker', {user: '{{appStorageState.user}}'}),
    ],
  },
  AccountDetails: {
    type: 'normal',
    title: 'Account Details',
    attributes: BARE,
    blocks: [anchored('account-detail', 'corvana/account_details')],
  },
  ContinueShopping: {type: 'normal', ...pageOf('continue_shopping', BARE)},
  MyAccountInviteFriend: pageOf('myaccount-invite-friend', undefined, 'Invite Friends'),
  MyAccountSettings: pageOf('account-settings', undefined, 'Account Settings'),
  AddMyPetsScreen: pageOf('add-my-pets-screen', BELOW_HEADER),
  MyPetsScreen: pageOf('my-pets-screen', {...BELOW_HEADER, backgroundColor: 'white'}, 'My pets'),
});

export const onboardingPages = (): Pages => ({
  Onboarding: pageOf('onboarding-screen', {headerShown: false}),
  SignupScreen: pageOf('onboarding-signup-screen', WHOLE_WHITE_SCREEN),
  // Its ground reaches behind the phone's bars.
  AuthInfoSubmittedScreen: pageOf('auth-info-submitted-screen', {...WHOLE_SCREEN, backgroundColor: colors.greenGradientstart}),
  PetInfoScreen: pageOf('pet-info-screen', WHOLE_WHITE_SCREEN),
  PetInfoSubmittedScreen: pageOf('pet-info-submitted-screen', WHOLE_SCREEN),
  AddAnotherPetScreen: pageOf('add-another-pet-screen', WHOLE_WHITE_SCREEN),
  NotificationScreen: pageOf('notification-screen', WHOLE_WHITE_SCREEN),
});
