import {useState} from 'react';
import type {Block} from '#/corvana-core/types';

const isBreak = (block: Block | null | undefined) => block?.name === 'corvana/page-break';

/** Where the step that begins at `start` ends: before the next break, or with the page. */
function endOfStep(blocks: Block[], start: number): number {
  const next = blocks.findIndex((block, position) => position > start && isBreak(block));
  return next < 0 ? blocks.length : next;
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
  const {end, visibleBlocks} =
    shown.blocks === blocks && shown.end ? shown : {end: firstEnd, visibleBlocks: blocks.slice(0, firstEnd)};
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
