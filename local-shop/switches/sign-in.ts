import type {Switch} from './switch';

export const signInSwitches: Record<string, Switch> = {
  'older-sign-up': {
    shows: 'A new number (code 123456) leads to the older sign-up form, and from there straight to the shop.',
    apply: ({themeSettings}) => themeSettings({showNewOnboardingFlow: '0'}),
  },
  'customers-only': {
    shows: 'The login sends no code to a new number: "No customer found."',
    apply({context}) {
      context.world.refusesNewNumbers = true;
    },
  },
};
