import {appStorageApi} from '#/corvana-core/state/app-storage';

/** Where the shopper's sign-up began, as the events tell it. */
export const onboardingSource = (): string =>
  (appStorageApi().getState().onboardingStartPage as string | null | undefined) ?? 'Onboarding';
