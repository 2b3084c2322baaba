/** A whole number from 0 up to, not including, the given one. */
export type Random = (below: number) => number;

/** The same numbers for the same seed. */
export function randomFrom(seed: number): Random {
  let state = seed;
  return (below) => {
    state = (state + 0x6d2b79f5) | 0;
    let value = Math.imul(state ^ (state >>> 15), 1 | state);
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value;
    return ((value ^ (value >>> 14)) >>> 0) % below;
  };
}

export const pick = <Item>(random: Random, items: readonly Item[]): Item => items[random(items.length)]!;

/** "7" is one seed, "1-1000" looks further than the usual few. */
export function seedsOf(range = '', usual: number): number[] {
  const [first = 1, last = range ? first : usual] = range.split('-').filter(Boolean).map(Number);
  return Array.from({length: last - first + 1}, (_, place) => first + place);
}
