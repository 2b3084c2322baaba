import {afterAll, expect, test} from 'vitest';
import {button, closeBrowser, openApp} from './app';

afterAll(closeBrowser);

test('a new shopper chooses cats, sees their video play only in sight, taps through stories, and is not asked again', async () => {
  const {page, errors, close} = await openApp();
  await button(page, 'Login Later').click();
  await page.getByTestId('pet-picker-Cats').tap();
  await page.getByText('What cats need').waitFor();

  const video = page.locator('video');
  const isPlaying = () => video.evaluate((player: HTMLVideoElement) => !player.paused);
  expect(await isPlaying()).toBe(false);
  await video.scrollIntoViewIfNeeded();
  await expect.poll(isPlaying, {timeout: 10_000}).toBe(true);
  await page.getByText('What cats need').evaluate((heading) => heading.scrollIntoView({block: 'end'}));
  await expect.poll(isPlaying, {timeout: 10_000}).toBe(false);

  await page.reload();
  await page.getByText('What cats need').waitFor();
  expect(await page.getByText('Who are you shopping for today?').count()).toBe(0);

  await page.getByRole('tab', {name: 'All'}).tap();
  await page.getByTestId('story-dinner').tap();
  await button(page, 'Previous story').tap();
  await page.getByTestId('story-header').getByText('Playtime').waitFor();
  await expect.poll(async () => (await video.boundingBox())?.x, {timeout: 4000}).toBe(0);
  await button(page, 'Close').tap();
  await button(page, 'Playtime, seen').waitFor();
  expect(errors).toEqual([]);
  await close();
});
