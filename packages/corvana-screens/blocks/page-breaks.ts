import {useState} from 'react';
import type {Block} from '#/corvana-core/types';

const isBreak = (block: Block | null | undefined) => block?.name === 'corvana/page-break';

/** Where the step that begins at `start` ends: before the next break, or with the page. */
function endOfStep(blocks: Block[], start: number): number {
  const next = blocks.findIndex((block, position) => position > start && isBreak(block));
  return next < 0 ? blocks.length : next;
}

/** How far a page that is read again must reach, so that whoever is far down in it stays there. 0 where it is another page. */
function endOfShown(blocks: Block[], shown: Block[]): number {
  const places = new Map(blocks.map((block, place) => [block?.clientId, place]));
  const last = [...shown].reverse().find((block) => block?.clientId && places.has(block.clientId));
  return last ? endOfStep(blocks, places.get(last.clientId)!) : 0;
}

const loadNothing = () => {};

/** Long pages are built in steps: each reaches to the next page break, and begins with the one before it. */
export function usePageBreak({blocks, enabled}: {blocks: Block[]; enabled: boolean}): {
  visibleBlocks: Block[];
  loadNextPage(): void;
  scrollThreshold: number;
} {
  const [shown, setShown] = useState({blocks, end: 0, visibleBlocks: blocks});
  const firstBreak = enabled ? blocks.findIndex(isBreak) : -1;
  if (firstBreak < 0) return {visibleBlocks: blocks, loadNextPage: loadNothing, scrollThreshold: 0.5};

  // An empty list never reports that its end is near: a break that opens the page ends no step.
  const firstEnd = firstBreak || endOfStep(blocks, 0);
  let {end, visibleBlocks} = shown;
  if (!end || shown.blocks !== blocks) {
    end = Math.max(firstEnd, end && endOfShown(blocks, visibleBlocks));
    visibleBlocks = blocks.slice(0, end);
  }
  return {
    visibleBlocks,
    loadNextPage() {
      if (end >= blocks.length) return;
      const next = endOfStep(blocks, end);
      setShown({blocks, end: next, visibleBlocks: blocks.slice(0, next)});
    },
    scrollThreshold: Number(blocks[firstBreak]?.attributes?.scrollThreshold) || 1,
  };
}
