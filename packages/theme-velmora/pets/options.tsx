/** What a pet's profile can say. */
import type {ComponentType} from 'react';
import {SvgPath} from '#/platform/icons';

/**
 * The text is used as it stands: as the form's value, as the label on the selector and, in lower
 * case, as the key of the breeds.
 */
export enum PetSpecies {
  Dog = 'Dog',
  Cat = 'Cat',
  Others = 'Others',
}

/** The key is stored and sent; the label stands only on the selector. */
export const PetGenders = {Male: 'Good Boy', Female: 'Good Girl'};

/**
 * Object.keys is typed as plain strings, and the cast lets the keys index PetGenders. Their order
 * is the order on the selector.
 */
export const PET_GENDERS = Object.keys(PetGenders) as (keyof typeof PetGenders)[];

/**
 * Stored months count from 1 and this array from 0, so month '1' is at index 0.
 */
export const MONTHS = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];

export type PetIconProps = {color?: string; size?: number};

/** Drawn against the clock, so that it leaves a hole in the shape around it. */
const hole = (x: number, y: number, wide: number, high = wide) =>
  `M${x} ${y - high}a${wide} ${high} 0 0 0 0 ${2 * high}a${wide} ${high} 0 0 0 0 ${-2 * high}z`;

/**
 * One path of several closed parts. hole(19, 21, 2) starts at 19,19 and draws two half circles, 4
 * down and 4 back up, which cuts an eye of radius 2 around 19,21.
 */
const DOG = [
  'M24 8c6 0 10 3 11 9l1.5 12C37.3 36 32 42 24 42S10.7 36 11.5 29L13 17c1-6 5-9 11-9z',
  'M14.5 9C9 8 4 13 3 22c-.5 4.5 1 7 3.5 7 2 0 2.7-2 3-4l1.2-9c.4-2.8 1.8-5.3 3.8-7z',
  'M33.5 9C39 8 44 13 45 22c.5 4.5-1 7-3.5 7-2 0-2.7-2-3-4l-1.2-9c-.4-2.8-1.8-5.3-3.8-7z',
  hole(19, 21, 2),
  hole(29, 21, 2),
  hole(24, 32.5, 7, 6),
  'M24 28.5c4.5 0 3.5 3.6.7 4.4V36h-1.4v-3.1c-2.8-.8-3.8-4.4.7-4.4z',
].join('');

const CAT = [
  'M8 7l10 7c4-1 8-1 12 0l10-7 1 17c1 11-7 18-17 18S6 35 7 24z',
  hole(17, 25, 2, 3),
  hole(31, 25, 2, 3),
  'M21.2 30l2.8 3.4 2.8-3.4z',
  'M1 28l6 1v1.4l-6-1zM2 35l6-2 .5 1.3-6 2zM47 28v1.4l-6 1V29zM46 35l-.5 1.3-6-2L40 33z',
].join('');

const FISH = `M3 24c5-8 11-12 18-12 6 0 11 4 14 9l10-8-2 11 2 11-10-8c-3 5-8 9-14 9-7 0-13-4-18-12z${hole(13, 22, 2)}M19 17q3 7 0 14 6.5-7 0-14z`;

/**
 * The toes use hole as well, but they stand clear of the pad. With no shape around them they are
 * filled like any other.
 */
const PAW = [
  'M24 23c6 0 13 9 13 14 0 7-8 4-13 4s-13 3-13-4c0-5 7-14 13-14z',
  hole(8, 22, 4.5, 6),
  hole(18, 12, 4.5, 6.5),
  hole(30, 12, 4.5, 6.5),
  hole(40, 22, 4.5, 6),
].join('');

/**
 * The paths are drawn on a field of 48 by 48, whatever the size shown.
 */
const drawn = (path: string, {color = '#2C4364', size = 24}: PetIconProps) => (
  <SvgPath d={path} box={48} size={size} color={color} />
);

const DogIcon = (props: PetIconProps) => drawn(DOG, props);
const CatIcon = (props: PetIconProps) => drawn(CAT, props);
const FishIcon = (props: PetIconProps) => drawn(FISH, props);
/**
 * The 20 stands before the props, so a caller's size wins, such as 14 in the empty list's
 * separator.
 */
export const PetNameIcon = (props: PetIconProps) => drawn(PAW, {size: 20, ...props});

/**
 * The selector shows the species in this order, and SpeciesIcon finds its drawing here.
 */
export const speciesData: {species: PetSpecies; Icon: ComponentType<PetIconProps>}[] = [
  {species: PetSpecies.Dog, Icon: DogIcon},
  {species: PetSpecies.Cat, Icon: CatIcon},
  {species: PetSpecies.Others, Icon: FishIcon},
];

/** Nothing for a species that the table lacks. */
export function SpeciesIcon({species, ...props}: PetIconProps & {species?: string}) {
  // The match is exact: 'dog' finds nothing, which is why the pet list capitalises the name first.
  const Icon = speciesData.find((entry) => entry.species === species)?.Icon;
  return Icon ? <Icon {...props} /> : null;
}
