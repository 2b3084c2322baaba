/*
 * Runs `prepareFirstPage` with `whenIdle` replaced by a set of waiting steps, which the test
 * empties by hand.
 */
import {expect, test, vi} from 'vitest';
import {blockType, registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import type {Block} from '#/corvana-core/types';
import {prepareFirstPage} from './first-page';

const waiting = vi.hoisted(() => new Set<() => void>());
vi.mock('#/platform/app/after-interactions', async (original) => ({
  ...(await original<object>()),
  whenIdle(task: () => void) {
    // A new function for each call: the same task asked for twice would otherwise be one entry in
    // the set, and the count would hide it.
    const entry = () => task();
    waiting.add(entry);
    return () => waiting.delete(entry);
  },
}));

test('the splash may move between any two steps, and nothing goes on after it', () => {
  const asked: unknown[] = [];
  const askAhead = async ({attributes}: Block) => {
    asked.push(attributes?.title);
    // Busy for 6 milliseconds, longer than the 5 that a step may last, so no step gets through two
    // blocks.
    for (const end = Date.now() + 6; Date.now() < end; );
  };
  registerBlockTypes([blockType('test/shelf', () => () => null, {askAhead})]);
  syncBlockStore();
  const titles = ['Toys', 'Beds', 'Food', 'Treats', 'Bowls', 'Leads'];
  corvana.pages.registerPage('home', {blocks: titles.map((title) => ({name: 'test/shelf', attributes: {title}}))});

  const end = prepareFirstPage();
  const atOnce: number[] = [];
  // Stops at five of six blocks, so work is still waiting when `end` is called.
  while (asked.length < 5) {
    const steps = [...waiting];
    waiting.clear();
    atOnce.push(steps.length);
    for (const step of steps) step();
  }
  expect(new Set(atOnce)).toEqual(new Set([1]));
  end();
  expect(waiting.size).toBe(0);
});
