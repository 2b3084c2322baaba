import {useEffect, useState} from 'react';
import {serviceKey} from '#/corvana-core/settings/keys';
import {useUser} from '#/corvana-core/state/user';
import type {AppUser} from '#/corvana-core/types';
import {type CallbackKind, engagement} from '#/platform/engagement';
import {navigationRef} from '#/platform/navigation/ref';
import {nudge} from '../backend/reports';
import {type PetDetailsLists, userPetProfileStore} from '../stores/stores';
import {numericCustomerId} from './customer-id';

/** Customer and pets arrive one after the other: the SDK is told when they have settled. */
const IDENTIFY_AFTER = 1000;
const LAUNCH_AFTER = 4000;

export function nudgeFireAppLaunchedEvent(): void {
  engagement.track('app_launched', {user_id: numericCustomerId()});
}

const joined = (list: unknown) => (Array.isArray(list) ? list.join(',') : null);

function identify(customer: AppUser | null, {petNames, petBreeds, petSpecies}: PetDetailsLists): void {
  const pets = {petName: joined(petNames), petBreed: joined(petBreeds), petSpecies: joined(petSpecies)};
  engagement.identify(customer ? numericCustomerId(customer) : `anonymous-${Date.now()}`, {
    name: customer?.displayName,
    email: customer?.email,
    phoneNumber: customer?.phone?.replace('+91', ''),
    properties: customer ? {...pets, isAnonymous: 'false'} : {isAnonymous: 'true'},
  });
}

/** The shop's own systems learn what the SDK did. The client has logged a failure by the time it gives up. */
const relay = (type: CallbackKind) =>
  engagement.onCallback(type, ({ACTION, DATA}) => {
    nudge.fireNudgeWebhook({action: ACTION, data: DATA, type}, 5, 0).catch(() => {});
  });

/** Runs the engagement SDK, in a build that has its key. Draws nothing. */
export function NudgeRootComponent() {
  const apiKey = serviceKey('engagementApiKey');
  const {user, isLoggedin} = useUser();
  const pets = userPetProfileStore((state) => state.petDetailsLists);
  const [isLaunchSent, setLaunchSent] = useState(false);

  useEffect(() => {
    const ends = [relay('core'), relay('ui')];
    if (apiKey) engagement.start({apiKey, debug: true, region: 'in', navigation: navigationRef});
    return () => {
      for (const end of ends) end();
    };
  }, [apiKey]);

  useEffect(() => {
    if (!apiKey) return;
    const sendLaunch = () => {
      nudgeFireAppLaunchedEvent();
      setLaunchSent(true);
    };
    const timers = [setTimeout(() => identify(isLoggedin ? user : null, pets), IDENTIFY_AFTER)];
    if (!isLaunchSent) timers.push(setTimeout(sendLaunch, LAUNCH_AFTER));
    return () => timers.forEach(clearTimeout);
  }, [apiKey, user, isLoggedin, pets, isLaunchSent]);
  return null;
}
