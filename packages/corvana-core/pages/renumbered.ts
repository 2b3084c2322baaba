import type {AnyRecord, Block} from '#/corvana-core/types';
import {isPlainData} from './working-copy';

const IDS = ['clientId'];

/** Whether parts of a page differ in nothing but these members. An id among the attributes can name anything, so it counts. */
function isSame(one: unknown, other: unknown, but = IDS): boolean {
  if (one === other) return true;
  if (!isPlainData(one) || !isPlainData(other)) return false;
  const [a, b] = [one as AnyRecord, other as AnyRecord];
  return Object.keys({...a, ...b}).every(
    (name) => but.includes(name) || isSame(a[name], b[name], name === 'attributes' ? [] : but),
  );
}

/** The shown block that each one is: that with its id, else one whose id is gone and that is the same, or only holds other blocks. */
function recognised(shown: Block[], read: Block[]): Map<Block, Block | undefined> {
  const known = new Map(read.map((block) => [block, shown.find((one) => block?.clientId && one?.clientId === block.clientId)]));
  // From the end: what is new mostly stands above, also above its equals.
  const gone = shown.filter((one) => ![...known.values()].includes(one)).reverse();
  for (const but of [IDS, [...IDS, 'innerBlocks']]) {
    for (const block of [...read].reverse()) {
      const like = known.get(block) ? undefined : gone.find((one) => isSame(one, block, but));
      if (like) known.set(block, gone.splice(gone.indexOf(like), 1)[0]);
    }
  }
  return known;
}

/**
 * The page service may number its blocks anew. One that is otherwise the same stays the one that is shown: under another id it
 * would be built again.
 */
export function withShownIds<Part>(shown: unknown, read: Part): Part {
  if (isSame(shown, read)) return shown as Part;
  if (!isPlainData(shown) || !isPlainData(read) || Array.isArray(shown) !== Array.isArray(read)) return read;
  if (Array.isArray(read)) {
    const blocks = read as Block[];
    const known = recognised(shown as Block[], blocks);
    return blocks.map((block) => withShownIds(known.get(block), block)) as Part;
  }
  const before = shown as AnyRecord;
  const part: AnyRecord = {...read};
  for (const name of Object.keys(part)) if (name !== 'attributes') part[name] = withShownIds(before[name], part[name]);
  return (before.clientId ? {...part, clientId: before.clientId} : part) as Part;
}
