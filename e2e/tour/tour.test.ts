import path from 'node:path';
import {afterAll, describe, expect, test} from 'vitest';
import {startShop} from '../../local-shop/shop';
import {switches} from '../../local-shop/switches/table';
import {closeBrowser} from '../app';
import {barriersOf} from './accessibility';
import {browserVisitor, COVERED, scrollOn} from './browser';
import {CONTROLS, controlsUnderEdges, PHONE_INSETS} from './edges';
import {blocksWithoutView, undrawnBlocks, undrawnPages} from './exceptions';
import {cutWhenLarge} from './large-text';
import type {Stop} from './stop';
import {chosenStops, isWholeTour, stops} from './table';
import {faultsOf, PATIENCE, rest, visit} from './visit';
import {closeWindows, startFor} from './windows';
import type {Seen} from './witness';

afterAll(() => closeWindows().then(closeBrowser));

const pictures = path.resolve(import.meta.dirname, '../../.cache/pictures');
const seen: Seen[] = [];
/** Longer than any sheet takes to come up. */
const SLIDE = 1500;

/** The shop's own record of refusals names the path; the browser's line does not. */
const isToldByShop = (error: string) => error.startsWith('Failed to load resource: the server responded');

async function makeStop(stop: Stop) {
  const shop = await startShop({switches: stop.switches});
  stop.prepare?.(shop);
  const {page, errors, leave} = await startFor(stop, shop);
  page.setDefaultTimeout(PATIENCE);
  const visitor = browserVisitor(page);
  const picture = (screen: number) =>
    page.screenshot({path: path.join(pictures, `${stop.name.replace(/\W+/g, '-')}${screen > 1 ? `.${screen}` : ''}.png`)});
  const logged = () => errors.filter((error) => !isToldByShop(error));
  try {
    await visit(stop, visitor, shop)
      .catch((error) => {
        throw new Error([error.message, ...faultsOf(stop, shop, '', logged())].join('\n'));
      })
      .finally(() => picture(1));
    let text = await visitor.text();
    const underEdges = () => page.evaluate(controlsUnderEdges, {controls: CONTROLS, covered: COVERED, insets: PHONE_INSETS});
    /** A sheet that is still coming up has its controls below the screen, and a bar that fades in has pale words. */
    const lasting = async (faults: () => Promise<string[]>): Promise<string[]> =>
      (await faults()).length ? page.waitForTimeout(SLIDE).then(faults) : [];
    const barriers = await lasting(underEdges);
    if (stop.onMainRoad || process.env.AXE_ALL) barriers.push(...(await lasting(() => barriersOf(page))));
    for (let screen = 2; screen <= (stop.screens ?? 1) && (await scrollOn(page)); screen++) {
      await rest(visitor, shop);
      text += `\n${await visitor.text()}`;
      await picture(screen);
      barriers.push(...(await lasting(underEdges)));
    }
    if (stop.whenLarge) {
      barriers.push(...(await page.evaluate(cutWhenLarge, [1.5, stop.whenLarge] as [number, string[]])));
      await picture(1);
    }
    seen.push(await page.evaluate<Seen>('velmoraSeen()'));
    return [...faultsOf(stop, shop, text, logged()), ...new Set(barriers)];
  } finally {
    await leave();
    await shop.close();
  }
}

describe.concurrent('the tour', () => {
  for (const stop of chosenStops) test(stop.name, async ({expect}) => expect(await makeStop(stop)).toEqual([]));
});

describe.runIf(isWholeTour)('at its end', () => {
  const all = (kind: keyof Seen) => [...new Set(seen.flatMap((one) => one[kind]))];
  const without = (names: string[], others: string[]) => names.filter((name) => !others.includes(name)).sort();

  test.each([
    ['every page has been drawn', 'pages', 'drawnPages', undrawnPages],
    ['every block has been drawn', 'blocks', 'drawnBlocks', undrawnBlocks],
    ['every block that a page names has a view', 'namedBlocks', 'blocks', blocksWithoutView],
  ] as const)('%s', (_, wanted, found, exceptions) => {
    expect(without(all(wanted), [...all(found), ...Object.keys(exceptions)])).toEqual([]);
    expect(without(Object.keys(exceptions), all(wanted)), 'exceptions for what is gone').toEqual([]);
  });

  test('every switch has been tried', () => {
    const tried = stops.flatMap((stop) => stop.switches ?? []);
    expect(without(Object.keys(switches), tried)).toEqual([]);
  });

  test('every stop has a name of its own', () => {
    const names = stops.map(({name}) => name);
    expect(names.filter((name, place) => names.indexOf(name) !== place)).toEqual([]);
  });
});
