import {useEffect, useState} from 'react';
import {isExactlyOne} from '#/corvana-core/settings/readings';
import {getUser, useUser} from '#/corvana-core/state/user';
import type {AppUser} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {readTime, useTimer} from '#/platform/time';
import {trackBoth} from '../../analytics/track';
import {onboardingRevampApiRequests} from '../../backend/pets';
import {getSettings} from '../../settings/settings';
import {fetchPageTexts, usePageTextStore} from '../page-texts';
import {onboardingSource} from '../source';
import {RewardPromise} from './reward-promise';
import {WelcomeView} from './welcome-view';

const isExisting = (customer: AppUser | null) =>
  Boolean(customer?.createdAt) && !readTime(customer?.createdAt as string).isSame(Date.now(), 'day');

/** A customer whose pets are not known by then counts as having none: nobody waits longer for a greeting. */
const PATIENCE = 4000;

/** After a failure the customer counts as having no pets. */
async function loadTextsAndCountPets(): Promise<number> {
  try {
    const [texts, pets] = await Promise.all([fetchPageTexts(), onboardingRevampApiRequests.getPetsDetails(getUser()?.id)]);
    usePageTextStore.getState().setPageTexts(texts);
    return pets?.response?.length ?? 0;
  } catch (error) {
    console.error('Error during initialization:', error);
    return 0;
  }
}

/** Where the onboarding lands after the sign-in. */
export default function AuthInfoSubmittedScreen() {
  const {user} = useUser();
  const [petCount, setPetCount] = useState<number>();
  const after = useTimer();

  useEffect(() => {
    trackBoth('welcome_screen_viewed', {source: onboardingSource()});
    after(PATIENCE, () => setPetCount((known) => known ?? 0));
    void loadTextsAndCountPets().then((count) => {
      // An answer that comes later still counts for the report, but changes no page that is being read.
      setPetCount((known) => known ?? count);
      const customer = getUser();
      if (customer?.createdAt && !isExisting(customer) && count === 0) trackBoth('sign_up', {source: onboardingSource()});
    });
  }, [after]);

  const asksForPet = isExactlyOne(getSettings().showOnboardingAddPetScreen) && !petCount;
  return asksForPet ? (
    <RewardPromise waits={petCount === undefined} />
  ) : (
    <WelcomeView isExisting={isExisting(user)} onAction={handleAction} />
  );
}
