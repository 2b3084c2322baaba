/*
 * Finds out what to draw for a product and gives a drawing its measures. thingOf looks up the
 * draft's look, asks headOf for an animal and returns an SVG fragment. square and wide pair a
 * function with a field, and nothing is drawn until draw is called.
 */
import {type Brand, brands} from './brands';
import {drafts} from './catalogue';
import type {Draft} from './draft';
import {bird, cats, dogs, type Head, things} from './shapes';

/** A picture before it has a size: its own measures and what is on it. */
export interface Drawing {
  width: number;
  height: number;
  draw(): string;
}

export const square = (draw: () => string): Drawing => ({width: 400, height: 400, draw});
export const wide = (draw: () => string): Drawing => ({width: 1080, height: 540, draw});

export const glow = (from: string, to: string, id = 'g') =>
  `<radialGradient id="${id}" cx=".35" cy=".25" r="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></radialGradient>`;

export const shadow = '<ellipse cx="200" cy="340" rx="118" ry="14" fill-opacity=".12"/>';

export function headOf({pet, handle}: Pick<Draft, 'pet' | 'handle'>): Head {
  if (pet === 'bird') return bird;
  const heads = Object.values(pet === 'cat' ? cats : dogs);
  // The sum of the character codes picks the head, so a handle keeps its animal between runs. For
  // raw-bites the sum is 910, and 910 % 4 is 2, the cream dog.
  return heads[[...handle].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % heads.length]!;
}

export const thingOf = (draft: Draft, colors: Brand = brands[draft.brand]) =>
  things[draft.look](colors, headOf(draft), draft.brand, draft.line);

/**
 * The handle must be in drafts: for an unknown one this hands back undefined, whatever the type
 * says.
 */
export const draftOf = (handle: string) => drafts.find((draft) => draft.handle === handle)!;
