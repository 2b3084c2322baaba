import type {Page} from 'playwright-core';
import {afterAll, expect, test} from 'vitest';
import {button, closeBrowser, openApp} from './app';

afterAll(closeBrowser);

const laterScript = '**/all-later-files-*.js';
const bannerOfCats = (page: Page) => page.locator('[data-testid^="corvana_slider"] img[src*="banner-cat-food"]').first();

async function openNoteOfCart(page: Page) {
  await button(page, 'ADD TO CART').first().click();
  await page.getByTestId('tab-cart').getByText('1', {exact: true}).click();
  await page.getByTestId('add-note-button').click();
  await page.getByTestId('note-field').fill('Ring twice');
}

test('without the script that comes later the shop can be used; once it has come, banners move and sheets are swiped', async () => {
  const {page, close} = await openApp({switches: ['default-theme']});
  const thrown: unknown[] = [];
  page.on('pageerror', (error) => thrown.push(error));
  await page.route(laterScript, (request) => request.abort());
  await page.reload();
  await button(page, 'Skip').click();
  await openNoteOfCart(page);
  await page.getByTestId('save-note-button').click();
  await page.getByTestId('order-note').getByText('Ring twice').waitFor();
  await page.getByTestId('note-field').waitFor({state: 'detached'});

  await page.getByTestId('tab-home').click();
  await page.getByTestId(/^corvana_slider-item/).scrollIntoViewIfNeeded();
  const heading = page.getByText('Shop by need');
  const place = await heading.boundingBox();
  expect(await bannerOfCats(page).count()).toBe(0);
  await page.unroute(laterScript);
  await expect.poll(async () => (await bannerOfCats(page).boundingBox())?.x, {timeout: 25_000}).toBeCloseTo(0, -1);
  expect(await heading.boundingBox()).toEqual(place);

  await page.getByTestId('tab-cart').click();
  await page.getByTestId('edit-note-button').click();
  await page.getByRole('dialog').getByText('Order Notes').hover();
  await page.mouse.down();
  await page.mouse.move(100, 840, {steps: 8});
  await page.mouse.up();
  await page.getByTestId('note-field').waitFor({state: 'detached'});
  expect(thrown).toEqual([]);
  await close();
});

/** One import of `platform/motion` from a file that does not come later would be enough. */
test('the scripts of the start hold no animation library', async () => {
  const {address, close} = await openApp();
  const textOf = async (file: string) => (await fetch(`${address}${file}`)).text();
  const named = [...(await textOf('/')).matchAll(/<script src="([^"]+)"/g)].map(([, file]) => textOf(file!));
  const start = (await Promise.all(named)).join('');
  const later = await textOf(start.match(/\/[\w/]+all-later-files-\w+\.js/)![0]);

  // The libraries sign their messages.
  for (const sign of ['[Reanimated]', '[react-native-gesture-handler]'])
    expect({sign, start: start.includes(sign), later: later.includes(sign)}).toEqual({sign, start: false, later: true});
  await close();
});
