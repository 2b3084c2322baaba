import type {ReactElement} from 'react';
import {flushSync} from 'react-dom';
import {createRoot} from 'react-dom/client';
import {measure as blocks} from './blocks';
import * as cartLine from './cart-line';
import * as products from './products';
import {measure as templates} from './templates';

/** What `run.ts` measures in a page of its own. Times are milliseconds. */

async function timeOf(work: () => unknown): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}

/** Draws the view, works with it, and takes it away again. */
async function withView<Result>(view: ReactElement, work: (draw: () => void) => Promise<Result>): Promise<Result> {
  const place = document.getElementById('root')!;
  const root = createRoot(place);
  const result = await work(() => {
    flushSync(() => root.render(view));
    // Reading a size makes the browser lay the page out.
    place.getBoundingClientRect();
  });
  root.unmount();
  return result;
}

/** So many that the browser's clock, which counts tenths of a millisecond, decides nothing. */
const EVALUATIONS = 10_000;
const evaluate = (evaluateOnce: () => unknown) =>
  timeOf(() => {
    for (let left = EVALUATIONS; left > 0; left--) evaluateOnce();
  });

const scroll = (list: ReactElement) =>
  withView(list, (draw) => {
    draw();
    return timeOf(products.scrollToEnd);
  });

export const measures = {
  templates: {
    ...templates,
    rounds: 60,
    reference: () => evaluate(templates.reference),
    ours: () => evaluate(templates.ours),
  },
  blocks: {
    ...blocks,
    rounds: 30,
    reference: () => withView(blocks.reference(), timeOf),
    ours: () => withView(blocks.ours(), timeOf),
  },
  cartLine: {
    ...cartLine.measure,
    rounds: 1,
    reference: async () => cartLine.measure.componentsOfTheLine,
    ours: () =>
      withView(cartLine.page, (draw) => {
        draw();
        return cartLine.changeLine(2);
      }),
  },
  products: {
    ...products.measure,
    rounds: 3,
    reference: () => scroll(products.measure.reference()),
    ours: () => scroll(products.measure.ours()),
  },
};
Object.assign(globalThis, {measures});
