import type {Locator, Page} from 'playwright-core';
import {afterAll, expect, test} from 'vitest';
import {atRest, button, closeBrowser, openApp} from './app';

afterAll(closeBrowser);

/**
 * The second tap falls on whatever the first has brought there. The page times it, as it times the covers that must catch it:
 * on a busy machine a tap that is sent from here can come when they are gone.
 */
async function tapTwice(page: Page, target: Locator) {
  await target.click({trial: true});
  const {x, y, width, height} = (await target.boundingBox())!;
  const spot = [x + width / 2, y + height / 2] as const;
  const second = await page.evaluateHandle(([x, y]) => {
    const tap = () => document.elementFromPoint(x, y)?.dispatchEvent(new MouseEvent('click', {bubbles: true, cancelable: true}));
    const done = new Promise<void>((tapped) => {
      addEventListener('touchend', () => setTimeout(() => tapped(void tap()), 90), {once: true, capture: true});
    });
    return {done};
  }, spot);
  await page.touchscreen.tap(...spot);
  await second.evaluate(({done}) => done);
}

test('a new shopper chooses cats, sees their video play only in sight, taps through stories, and is not asked again', async () => {
  const {page, shop, errors, close} = await openApp();
  await button(page, 'Login Later').click();
  await tapTwice(page, page.getByTestId('pet-picker-Cats'));
  await page.getByText('What cats need').waitFor();

  const video = page.locator('video');
  const isPlaying = () => video.evaluate((player: HTMLVideoElement) => !player.paused);
  expect(await isPlaying()).toBe(false);
  await video.scrollIntoViewIfNeeded();
  await expect.poll(isPlaying).toBe(true);
  await page.getByText('What cats need').evaluate((heading) => heading.scrollIntoView({block: 'end'}));
  await expect.poll(isPlaying).toBe(false);

  await page.reload();
  await page.getByText('What cats need').waitFor();
  expect(await page.getByText('Who are you shopping for today?').count()).toBe(0);

  await page.getByRole('tab', {name: 'All'}).tap();
  await page.getByTestId('story-dinner').tap();
  await button(page, 'Previous story').tap();
  await page.getByTestId('story-header').getByText('Playtime').waitFor();
  await expect.poll(async () => (await video.boundingBox())?.x).toBe(0);
  await button(page, 'Close').tap();
  await button(page, 'Playtime, seen').waitFor();

  // The stepper takes the button's place, and its minus would take out again what the first tap has put in.
  const offer = page.getByLabel('View product').first().locator('..');
  await tapTwice(page, offer.getByRole('button', {name: 'Add to cart'}));
  await offer.getByLabel('Increase quantity').waitFor();
  await atRest({page, shop});
  expect(await offer.getByText('1', {exact: true}).count()).toBe(1);
  await page.mouse.wheel(0, -5000);
  await tapTwice(page, page.getByText('Search', {exact: true}));
  await page.getByText('Most Searched And Bought').waitFor();
  expect(errors).toEqual([]);
  await close();
});
