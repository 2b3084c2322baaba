import {afterAll, expect, test} from 'vitest';
import {closeBrowser, openApp} from './app';
import {browserVisitor} from './tour/browser';
import {deviceTexts} from './tour/visit';

afterAll(closeBrowser);

test('the Tab key visits only what is seen, controls are not called by their test ids, and a dialog has a name', async () => {
  const script = `Object.assign(localStorage, ${JSON.stringify(deviceTexts({}))})`;
  const {page, close} = await openApp({switches: ['default-theme'], script});
  await page.getByText('Shop by need').waitFor();
  await page.getByText('Samples').waitFor({state: 'attached'});
  for (let presses = 0; presses < 4; presses++) {
    await page.keyboard.press('Tab');
    expect(await page.evaluate(() => document.activeElement!.getBoundingClientRect().right)).toBeGreaterThan(0);
  }
  const calledById = (all: Element[]) =>
    all.map((one) => one.getAttribute('data-testid')).filter((id, place) => id === all[place]!.ariaLabel);
  expect(await page.locator('[data-testid]').evaluateAll(calledById)).toEqual([]);

  await browserVisitor(page).run({action: 'SHOW_ALERT', params: {title: 'Closed today', message: 'Back tomorrow'}});
  await page.getByRole('dialog', {name: 'Closed today'}).waitFor();
  await close();
});
