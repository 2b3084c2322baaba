/*
 * Chooses between ways of signing in, and adds a one-click checkout. Most switches change a theme
 * setting or list plugins, while the last sets a flag on the shared world and leaves the
 * configuration alone.
 */
import type {Switch} from './switch';

const on = ['default-theme'];

export const signInSwitches: Record<string, Switch> = {
  'older-sign-up': {
    shows: 'A new number (code 123456) leads to the older sign-up form, and from there straight to the shop.',
    apply: ({themeSettings}) => themeSettings({showNewOnboardingFlow: '0'}),
  },
  'other-sign-ins': {
    shows:
      'The login page offers phone, Google and Facebook. The code is 123456. Signed in at once: 9876543210 (Asha), 9812345678 (in her addresses), 9000000001 (gets an account). Asked for an e-mail: 9000000002. Chooses a profile: 9000000003. Any other number is new.',
    on,
    apply({plugin}) {
      // Listed in this order and without settings; an id that is listed already keeps its place
      // and the settings it has.
      for (const id of ['firebase-otp-login', 'custom-otp-login', 'google-login', 'facebook-login', 'shopify_multipass'])
        plugin(id);
    },
  },
  growave: {
    shows: "The login page offers Facebook, and the store's Growave app finds the customer.",
    on,
    apply({plugin}) {
      plugin('facebook-login');
      plugin('growave');
    },
  },
  'one-click': {
    shows: '"Checkout" and "Buy now" open a provider\'s one-click checkout.',
    on,
    apply: ({plugin}) => plugin('go-kwik-checkout', {mid: 'local-merchant', environment: 'sandbox'}),
  },
  'customers-only': {
    shows: 'The login sends no code to a new number: "No customer found."',
    apply({context}) {
      // Names no switch to turn on first, so the refusal applies under whichever theme is in
      // force.
      context.world.refusesNewNumbers = true;
    },
  },
};
