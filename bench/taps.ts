/** What single taps cost in the whole app: exact counts, the same on every machine. */
import type {Browser, BrowserContextOptions, Page} from 'playwright-core';
import type {Shop} from '../local-shop/shop';
import {countDrawn} from './drawn';

interface Visit {
  browser: Browser;
  phone: BrowserContextOptions;
  address: string;
  shop: Shop;
  leadToShop: string;
  /** The device's storage after the welcome. */
  stored: string;
}

const AT_REST = 2000;
/** Reports of what shoppers do are sent in their own time. */
const isReport = (path: string) => path.startsWith('/svc/events') || path.endsWith('/webhook/nudge');
const isPicture = (path: string) => path.startsWith('/cdn/');

const countOf = (shop: Shop) =>
  shop.requests().filter(({method, path}) => method !== 'OPTIONS' && !isReport(path) && !isPicture(path)).length;

/** Until nothing has been asked or drawn for a while. */
async function rest(page: Page, shop: Shop): Promise<void> {
  const state = async () => `${shop.requests().length} ${await page.evaluate('drawn')}`;
  let before = '';
  for (let now = await state(); now !== before; now = await state()) {
    before = now;
    await page.waitForTimeout(AT_REST);
  }
}

export async function printTaps({browser, phone, address, shop, leadToShop, stored}: Visit): Promise<void> {
  const page = await browser.newPage(phone);
  await page.addInitScript(`${leadToShop}; ${countDrawn}; localStorage.length || Object.assign(localStorage, ${stored})`);

  async function measure(name: string, act: () => Promise<unknown>) {
    const sent = countOf(shop);
    await page.evaluate('drawn = 0');
    await act();
    await rest(page, shop);
    console.log(`       ${name.padEnd(48)} ${await page.evaluate('drawn')} components drawn, ${countOf(shop) - sent} requests`);
  }

  const inFront = (name: string | RegExp) => page.getByRole('button', {name}).filter({visible: true}).first();
  await measure('start of the app', async () => {
    await page.goto(address);
    await page.getByText('Shop by need').waitFor();
  });
  await measure('open a list', () => page.getByText('Dog food', {exact: true}).first().click());
  // Of the first product only one is left, and another would be refused.
  await page.getByTestId('tile-1002').filter({visible: true}).getByRole('button', {name: 'Add to cart'}).click();
  await rest(page, shop);
  await page.evaluate("velmora.app.run({action: 'OPEN_CART'})");
  await rest(page, shop);
  await measure('plus in the cart', () => inFront(/^One more of/).click());
  await page.close();
}
