import {inDefaultTheme, page, type Step, type Stop} from '../stop';

const fill = (fields: Record<string, string>): Step[] => Object.entries(fields).map(([into, type]) => ({type, into}));
const asha = {signedIn: 'asha'};
const addressList = {...asha, open: {action: 'OPEN_ADDRESS_LIST_PAGE'}};
const delivery = {...asha, cart: {'tug-rope': 1}, open: page('sample-delivery')};

export const accountStops: Stop[] = inDefaultTheme([
  {name: 'account drawer of a guest', open: {action: 'OPEN_DRAWER'}, shows: ['Login/Register']},
  {name: 'account ways to sign in', dark: true, open: {action: 'OPEN_LOGIN_PAGE'}, shows: ['Continue with Email']},
  {
    name: 'account sign-in',
    open: page('LoginPage'),
    steps: [{see: 'Forgot Password?'}, {tap: 'Login'}],
    shows: ['Please enter a password'],
  },
  {
    name: 'account signed in',
    open: page('LoginPage'),
    steps: [...fill({Email: 'asha@velmora.example', Password: 'paws-and-claws'}), {tap: 'Login'}],
    shows: ['Welcome back, Asha'],
  },
  {
    name: 'account registration dark',
    dark: true,
    open: page('Register'),
    steps: [{see: 'Login Now'}, {tap: 'Register'}],
    shows: ['Please agree to the Terms of Service'],
  },
  {name: 'account forgotten password', open: page('ForgetPassword'), shows: [/we'll send you a link/]},
  {name: 'account new password', open: page('ResetPassword'), shows: ['Reset password']},
  {name: 'account page', ...asha, open: {action: 'OPEN_MY_ACCOUNT'}, shows: ['Log out']},
  {name: 'account deletion', ...asha, open: page('DeleteAccountConfirmation'), shows: ['Delete account anyway']},
  {name: 'account profile', ...asha, open: {action: 'OPEN_MY_PROFILE'}, shows: ['Update account']},
  {name: 'account profile with phone', ...asha, open: page('UserProfileUpdate'), shows: ['Update Profile']},
  {name: 'account password', ...asha, open: page('UserPasswordUpdate'), shows: ['Confirm password']},
  {
    name: 'account details',
    open: page('AccountDetails', {params: {pageData: {phone: '+919811111111', phone_disabled: true}}}),
    shows: ['SIGN UP'],
  },
  {
    name: 'account code by e-mail',
    open: page('EmailOtpRequest'),
    steps: [...fill({'Enter your email': 'asha@velmora.example'}), {tap: 'Receive OTP'}],
    shows: ['Edit email address'],
  },
  {name: 'account mailed code', open: page('EmailOtpVerify'), shows: ['Verify Email', /Resend OTP/]},
  {name: 'account benefits', ...asha, open: page('sample-club'), shows: ['Grooming day', 'Gold paw']},
  {name: 'account addresses', ...addressList, shows: ['Default', 'Vikram Rao']},
  {name: 'account address edited', ...addressList, steps: [{tap: 'Edit'}], shows: ['Delhi', 'Save Address']},
  {
    name: 'account address new',
    ...addressList,
    steps: [{tap: 'Add New Address'}, {tap: 'Country'}, {tap: 'India'}, {tap: 'State'}],
    shows: ['Andhra Pradesh'],
  },
  {
    name: 'account address of a guest',
    open: {action: 'CHOOSE_ADDRESS'},
    steps: [{tap: 'Save Address'}],
    shows: ['Please enter your country'],
  },
  {name: 'account address chooser', ...delivery, steps: [{tap: 'CHOOSE ADDRESS'}], shows: ['DELIVER HERE']},
  {
    name: 'account address chosen',
    ...delivery,
    steps: [{tap: 'CHOOSE ADDRESS'}, {tap: 'DELIVER HERE'}],
    shows: [/Deliver to 27, Janpath Lane/],
  },
  {name: 'account labels of a country', open: page('sample-country'), shows: [/State and PIN code/]},
]);
