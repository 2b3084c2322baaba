/** The small rules and steps that the pet screens and the first run share. */
import type {RefObject} from 'react';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {showAlert} from '#/platform/overlays';
import {checkPermission, requestPermissions} from '#/platform/permissions';
import {push} from '#/platform/push';
import {deviceStore} from '#/platform/storage';
import type {ScrollView} from '#/platform/views';
import {IS_CATEGORY_SELECTED, SELECTED_TAB} from '../home/pet-tabs/tabs';
import {askForSettings} from '../shell/phone-settings';
import {send} from '../shell/ways';
import {PetSpecies} from './options';
import type {PetFormEntry} from './types';

/**
 * The breed is not in this list because isFormComplete asks for it only when the species is
 * Others.
 */
const REQUIRED = ['petName', 'petSpecies', 'petGender', 'petBirthdayDate', 'petBirthdayMonth', 'petBirthdayYear'] as const;

/**
 * A null formData or an empty text in a required field makes the whole form incomplete. An empty
 * list of entries counts as complete, since every holds for it.
 */
export const isFormComplete = (entries: PetFormEntry[]): boolean =>
  entries.every(
    ({formData: pet}) => pet && REQUIRED.every((field) => pet[field]) && (pet.petSpecies !== PetSpecies.Others || pet.petBreed),
  );

/** In whole years. January is 1. */
export function calculateAge(day: number, month: number, year: number): number {
  // Date counts months from 0, so January goes in as 0. A day past the month's end rolls over: 31
  // February 2023 becomes 3 March 2023.
  const born = new Date(year, month - 1, day);
  const today = new Date();
  // The days are compared only when the months are equal, because a difference of 0 falls through
  // to them. Born on 20 May 2020 and seen on 10 May 2024, this gives 10, so the age is 2024 - 2020
  // - 1 = 3. On the birthday itself it is 0 and the age is 4.
  const untilBirthday = born.getMonth() - today.getMonth() || born.getDate() - today.getDate();
  return today.getFullYear() - born.getFullYear() - (untilBirthday > 0 ? 1 : 0);
}

/**
 * Undefined and the empty text come back as they are. The letters after the first keep their case.
 */
export const capitalizeFirstLetter = (text?: string) => text && text.charAt(0).toUpperCase() + text.slice(1);

/**
 * Undefined passes through instead of becoming a text, and handleSavePetSpecies relies on that for
 * its fallback to 'All'.
 */
export const capitalizeFirstLetterAndAppendS = (text?: string) => text && `${capitalizeFirstLetter(text)}s`;

/**
 * Three names give 'Rex, Milo and Luna', one gives 'Rex', and an empty list gives an empty text.
 */
export const concatStringsWithAnd = (texts: string[]): string =>
  texts.length > 1 ? `${texts.slice(0, -1).join(', ')} and ${texts.at(-1)}` : (texts[0] ?? '');

/** Brings an opening list into sight, once it has been laid out. */
export function handleDropdownToggle(
  isOpen: boolean,
  scrollView: RefObject<Pick<ScrollView, 'scrollTo'> | null>,
  index: number,
): void {
  // A section counts as 150 high, so index 2 scrolls to 300. The ref is read again after the wait,
  // as the view can be gone by then.
  if (isOpen && scrollView.current) setTimeout(() => scrollView.current?.scrollTo({y: index * 150, animated: true}), 100);
}

export function getPlaceholderTextForDropdown(species: string | undefined, isOpen: boolean): string {
  if (species === PetSpecies.Others) return isOpen ? 'e.g. Fish' : 'Pet species';
  if (species !== PetSpecies.Dog && species !== PetSpecies.Cat) return 'Choose an option';
  if (!isOpen) return "Type your pet's breed here...";
  return species === PetSpecies.Dog ? 'e.g. German Shepherd' : 'e.g. Siamese';
}

/** The home page will open on the pets' tab, without asking, and hand over the welcome reward. */
export async function handleSavePetSpecies(species: string[]): Promise<void> {
  // Without this return an empty list would match the first kind, because every holds for it, and
  // the dogs' tab would be stored.
  if (species.length === 0) return;
  // Two dogs give the dogs' tab. A dog with a cat, or a species other than these two, finds
  // nothing and leads to 'All'.
  const shared = [PetSpecies.Dog, PetSpecies.Cat].find((kind) => species.every((each) => each === kind));
  try {
    await deviceStore.set(SELECTED_TAB, capitalizeFirstLetterAndAppendS(shared) ?? 'All');
    await deviceStore.set(IS_CATEGORY_SELECTED, 'true');
    // This comes after both writes, so a failed write leaves the first run unfinished. The caller
    // isn't told, as the error ends in the catch.
    appStorageApi().setState({is_onboarding_completed: true});
  } catch (error) {
    console.error('The species of the pets could not be kept:', error);
  }
}

const openHome = () => ({action: 'OPEN_HOME', params: {replacePage: true}});

/** Ends the first run: home is the only screen left. It asks for nothing. */
export async function checkNotificationPermissions(): Promise<void> {
  try {
    await handleAction({action: 'GO_TO_HOME'});
    await handleAction(openHome());
  } catch (error) {
    console.error('The home page could not be opened:', error);
  }
}

/** Goes home with the permission; without it the shopper is told where to give it. */
export async function requestNotificationPermissions(): Promise<void> {
  try {
    // An answer other than 'denied' counts as good enough to go home.
    if ((await push.requestPermission()) !== 'denied') return send(openHome());
    askForSettings('Permission Denied', 'You have denied notification permissions. Please enable them in your settings.', {
      text: 'Skip',
      onPress: () => send(openHome()),
    });
  } catch (error) {
    console.error('Error requesting notification permissions:', error);
    showAlert('Error', 'Something went wrong while requesting permissions.');
  }
}

/**
 * The system's question is put only when the permission is not there yet. False comes back as soon
 * as the hint about the settings was started, without waiting for what the shopper does there.
 * Errors reach the caller, as nothing is caught here.
 */
export async function checkAndRequestPermissions(): Promise<boolean> {
  if ((await checkPermission('notifications')) === 'granted') return true;
  if ((await requestPermissions(['notifications'])).notifications === 'granted') return true;
  askForSettings(
    'Enable Notifications',
    'You need to enable notifications to stay updated. Open your settings to allow notifications.',
  );
  return false;
}

export const copyToClipboard = (text: string): void => send({action: 'COPY_TO_CLIPBOARD', text, title: 'Coupon Code Copied'});
