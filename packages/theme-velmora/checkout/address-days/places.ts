/** For the tests: each street tells which address it is, and how often that was corrected: "Home v2". */
export type Place = string | undefined;

export const placeIn = (text: string | null | undefined): Place => /[A-Z][a-z]+ v\d+/.exec(text ?? '')?.[0];

export const nameOf = (place: Place) => place?.split(' v')[0];
const versionOf = (place: Place) => Number(place?.split(' v')[1]);

export const correctionOf = (place: Place): Place => `${nameOf(place)} v${versionOf(place) + 1}`;

export const isSameOrCorrected = (place: Place, before: Place): boolean =>
  nameOf(place) === nameOf(before) && versionOf(place) >= versionOf(before);
