/** What a person who cannot see or tap the screen as others do runs into, as axe finds it. */
import axe, {type AxeResults, type NodeResult} from 'axe-core';
import type {Page} from 'playwright-core';

/**
 * The faces of the shop's buttons keep the brand's colour. White words on them can be read when they are large and bold. Axe
 * does not see that they are: the bold letters are a typeface of their own.
 */
const BUTTON_ORANGE = ['#ec6c00', '#ef6c00'];
const LARGE = 18.66;

const pixels = (size = '') => Number(/\(([\d.]+)px\)/.exec(size)?.[1]);

const isLargeOnButton = (rule: string, {any}: NodeResult) =>
  rule === 'color-contrast' && any.some(({data}) => BUTTON_ORANGE.includes(data?.bgColor) && pixels(data.fontSize) >= LARGE);

/** Only of findings that stop or badly hinder someone, a line each. */
export async function barriersOf(page: Page): Promise<string[]> {
  await page.evaluate(axe.source);
  const {violations} = await page.evaluate<AxeResults>('axe.run({iframes: false, resultTypes: ["violations"]})');
  return violations
    .filter(({impact}) => impact === 'serious' || impact === 'critical')
    .flatMap(({id, impact, nodes}) =>
      nodes
        .filter((node) => !isLargeOnButton(id, node))
        .map(({html, any, all, none}) => {
          const [reason] = [...any, ...all, ...none];
          return `For some a barrier (${impact}, ${id}): ${html.slice(0, 300)} ${reason?.message ?? ''}`;
        }),
    );
}
