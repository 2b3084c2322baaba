import type {Block} from '#/corvana-core/types';

/** A block keeps its view, and with it what is open in there, when its page is read again and others have come or gone above it. */
export function blockKeys(blocks: readonly (Block | null | undefined)[]): string[] {
  const taken = new Set<string>();
  return blocks.map((block, place) => {
    const id = block?.clientId;
    if (!id || taken.has(id)) return `place-${place}`;
    taken.add(id);
    return id;
  });
}
