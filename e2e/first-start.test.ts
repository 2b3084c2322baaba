import type {Locator, Page} from 'playwright-core';
import {afterAll, expect, test} from 'vitest';
import home from '../local-shop/project/pages/basic/home.json';
import {type Shop, startShop} from '../local-shop/shop';
import {button, closeBrowser, openApp} from './app';

afterAll(closeBrowser);

const switches = ['default-theme'];

/** Puts a banner that opens every product of the shop in front of its home page. */
function addBanner(shop: Shop) {
  const corvanaAction = {
    action: 'OPEN_INAPP_PAGE',
    title: 'See everything',
    pageId: 'productList',
    params: {collectionHandle: 'all', title: 'Everything'},
  };
  const [slider, ...others] = home.blocks;
  const [banner] = slider?.innerBlocks ?? [];
  shop.page('home', {...home, blocks: [{...banner, attributes: {...banner?.attributes, corvanaAction}}, ...others]});
}

/** All but the sample, which the shop has marked as hidden. */
function titlesOfEverything(shop: Shop): string[] {
  const {collections, products} = shop.context().world;
  const {productIds = []} = collections.find(({handle}) => handle === 'all') ?? {};
  const titles = productIds.map((id) => products.find((product) => product.id === id)?.title ?? '');
  return titles.filter((title) => title !== 'Comb Sample');
}

/** Scrolls to the end. Rows that are far away are not drawn, so each product is noted with its place when it is seen. */
async function readList(page: Page, expected: number): Promise<string[]> {
  const seen = new Map<string, string>();
  const tiles = page.getByTestId(/^product-list-item-\d+-product-name$/);
  await tiles.first().waitFor();
  await page.mouse.move(195, 500);
  // A busy machine needs a while for the last page, and scrolls past rows before it has drawn them: then the way leads back.
  for (let stillFor = 0, way = 1; stillFor < (seen.size < expected ? 200 : 5); ) {
    const before = seen.size;
    const drawn = await tiles.evaluateAll((all) =>
      all.map((tile) => [tile.dataset.testid ?? '', tile.textContent ?? ''] as const),
    );
    for (const [place, title] of drawn) seen.set(place, title);
    stillFor = seen.size === before ? stillFor + 1 : 0;
    if (stillFor > 0 && stillFor % 40 === 0) way = -way;
    // Less than the list draws ahead.
    await page.mouse.wheel(0, way * 500);
    await page.waitForTimeout(120);
  }
  return [...seen.values()];
}

test('a first start leads to the shop; a banner opens a long list that holds each product once', async () => {
  const shop = await startShop({switches});
  addBanner(shop);
  const {page, errors, close} = await openApp({shop});

  await button(page, 'Skip').click();
  await button(page, 'See everything').click();
  const titles = await readList(page, titlesOfEverything(shop).length);
  expect(titles.sort()).toEqual(titlesOfEverything(shop).sort());

  await page.goBack();
  await button(page, 'See everything').waitFor();
  await expect.poll(() => page.getByText('Everything', {exact: true}).count()).toBe(0);

  // The next start goes straight to the shop.
  await page.addInitScript(() => {
    const look = () => {
      if (document.querySelector('[aria-label="Skip"]')) document.documentElement.dataset.welcomed = 'again';
    };
    new MutationObserver(look).observe(document, {childList: true, subtree: true});
  });
  await page.reload();
  await button(page, 'See everything').waitFor();
  expect(await page.locator('html[data-welcomed]').count()).toBe(0);
  expect(errors).toEqual([]);
  await close();
});

test('without its configuration the app says so, and opens the shop once that has come', async () => {
  const shop = await startShop({switches});
  shop.answer('/svc/project/v2/app-config', {status: 500});
  const {page, close} = await openApp({shop});

  await button(page, 'Reload').waitFor();
  await button(page, 'Skip').click();
  await page.getByText('Shop by need').waitFor();
  await close();
});

test("in Arabic the app is mirrored; the menu leads to a page, and the browser's back closes the menu", async () => {
  const {page, errors, close} = await openApp({switches, locale: 'ar-EG'});
  const leftOf = async (target: Locator) => (await target.boundingBox())?.x ?? Number.NaN;
  const middle = 195;
  // The other direction starts the app anew.
  await page.locator('[dir="rtl"]').first().waitFor();
  await button(page, 'Skip').click();

  const home = page.getByTestId('tab-home');
  await home.waitFor();
  expect(await leftOf(home)).toBeGreaterThan(await leftOf(page.getByTestId('tab-cart')));
  await page.getByTestId('home-drawer-button').click();
  const entry = page.getByRole('button', {name: /All collections|كل المجموعات/});
  await entry.click();
  await page.getByText('Coming soon').waitFor();
  const back = page.getByRole('button', {name: 'Go back'}).last();
  await expect.poll(() => leftOf(back)).toBeGreaterThan(middle);

  await back.click();
  await page.getByTestId('home-drawer-button').click();
  await entry.click({trial: true});
  expect(await leftOf(entry.getByText(/./).first())).toBeGreaterThan(middle);
  await page.goBack();
  // An open menu would cover the tab.
  await home.click();
  expect(errors).toEqual([]);
  await close();
});

test('on a slow network all scripts of the start are on their way together, each once', async () => {
  const {page, errors, close} = await openApp({switches});
  // The script that comes later would count for both starts.
  await page.waitForLoadState('networkidle');
  const asked: string[] = [];
  await page.route('**/*.js', async (request) => {
    const name = request
      .request()
      .url()
      .replace(/.*\/|-\w+\.js$/g, '');
    asked.push(name);
    // The first step is kept back until the app is asked for, and the app is the last to come.
    if (name.startsWith('index')) await expect.poll(() => asked).toContain('start');
    if (name === 'start') await page.waitForTimeout(500);
    await request.continue();
  });
  await page.reload();
  await button(page, 'Skip').waitFor();
  expect(asked).toEqual([...new Set(asked)]);
  expect(errors).toEqual([]);
  await close();
});
