import {useMemo} from 'react';
import {type PetProfileData, userPetProfileStore} from '../../stores/stores';

type Fallbacks = Record<string, unknown>;

/** The attribute `pet_details`: JSON, whose quotes the page editor may have escaped. */
export function readFallbacks(text: unknown): Fallbacks {
  if (typeof text !== 'string' || !text) return {};
  try {
    const read: unknown = JSON.parse(text.replaceAll('\\"', '"'));
    if (read && typeof read === 'object' && !Array.isArray(read)) return read as Fallbacks;
    throw new Error('It holds no record');
  } catch (error) {
    console.error('Error parsing style string:', error);
    return {};
  }
}

function personalValues({firstname, lastname, city, state, email, petDetails}: PetProfileData): Record<string, unknown> {
  const pet = petDetails?.[0] as {name?: string; speciesName?: string; breedName?: string} | undefined;
  // Stored pages know the species as "petbreed" and the breed as "petspecies".
  return {firstname, lastname, city, state, email, petname: pet?.name, petbreed: pet?.speciesName, petspecies: pet?.breedName};
}

/** Only names that have a fallback are filled. A value with a comma lists several, which no greeting can use. */
export function DynamicBannerHelper(text: string, fallbacks: Fallbacks, profile: PetProfileData): string {
  const values = personalValues(profile);
  return text.replace(/\{(\w+)\}/g, (written, name: string) => {
    if (!Object.hasOwn(fallbacks, name)) return written;
    const value = values[name];
    return typeof value === 'string' && value.trim() && !value.includes(',') ? value : String(fallbacks[name] ?? '');
  });
}

/** Fills a block's texts, and draws the block again when the customer's details come or go. */
export function usePlaceholders(pet_details: unknown): (text: string) => string {
  const profile = userPetProfileStore((state) => state.petProfileData);
  const fallbacks = useMemo(() => readFallbacks(pet_details), [pet_details]);
  return (text) => DynamicBannerHelper(text, fallbacks, profile);
}
