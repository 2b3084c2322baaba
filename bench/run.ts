import type {AddressInfo} from 'node:net';
import path from 'node:path';
import {type Browser, type BrowserContextOptions, chromium} from 'playwright-core';
import {serveSite} from '../e2e/app';
import {deviceTexts} from '../e2e/tour/visit';
import {startShop} from '../local-shop/shop';
import type {measures} from './browser';
import {launchPlainBrowser} from './plain-browser';
import {printTaps} from './taps';

/** Measures the bundles that `npm run bench` has built, prints a line for each measure, and fails where one does not hold. */

const folder = path.resolve(import.meta.dirname, '../.cache/bench');

interface Measure {
  name: string;
  /** How much more than the reference it may be. Without one the ratio is only printed. */
  limit?: number;
  rounds: number;
  reference(): Promise<number>;
  ours(): Promise<number>;
}

/** Both sides in turns, so that a busy machine slows both; the least that each took has the least noise in it. */
async function compare({name, limit, rounds, ...sides}: Measure): Promise<boolean> {
  let [reference, ours] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY];
  for (let round = 0; round < rounds; round++) {
    reference = Math.min(reference, await sides.reference());
    ours = Math.min(ours, await sides.ours());
  }
  const ratio = ours / reference;
  const holds = !limit || ratio <= limit;
  const figures = `${ours.toFixed(1)} to ${reference.toFixed(1)}: ratio ${ratio.toFixed(2)}${limit ? `, at most ${limit}` : ''}`;
  console.log(`${holds ? 'ok    ' : 'FAILED'} ${name.padEnd(48)} ${figures}`);
  return holds;
}

async function openSite(name: string) {
  const server = await serveSite(path.join(folder, name));
  return {address: `http://localhost:${(server.address() as AddressInfo).port}`, close: () => server.close()};
}

const executablePath = process.env.CHROMIUM ?? 'chromium';
const screen = {width: 390, height: 844};
const phone: BrowserContextOptions = {viewport: screen, hasTouch: true, isMobile: true};

/** What is drawn and evaluated in one page. */
async function measuresInPage(browser: Browser) {
  const site = await openSite('browser');
  const page = await browser.newPage(phone);
  await page.goto(site.address);
  type Name = keyof typeof measures;
  const run = (name: Name, side: 'reference' | 'ours') =>
    page.evaluate(([name, side]) => (globalThis as unknown as {measures: typeof measures}).measures[name][side](), [
      name,
      side,
    ] as const);
  const known = await page.evaluate(() => JSON.stringify((globalThis as unknown as {measures: object}).measures));
  const rows = Object.entries(JSON.parse(known) as Record<Name, Pick<Measure, 'name' | 'limit' | 'rounds'>>);
  const all = rows.map(([name, row]) => ({
    ...row,
    reference: () => run(name as Name, 'reference'),
    ours: () => run(name as Name, 'ours'),
  }));
  return {all, close: site.close};
}

/** The first start of all welcomes the shopper; every other one begins at the home page. */
async function storageAfterWelcome(browser: Browser, address: string, leadToShop: string): Promise<string> {
  const page = await browser.newPage(phone);
  await page.addInitScript(leadToShop);
  await page.goto(address);
  await page.getByRole('button', {name: 'Login Later', exact: true}).click();
  await page.getByText('Shop by need').waitFor();
  const stored = await page.evaluate(() => JSON.stringify({...localStorage}));
  await page.close();
  return stored;
}

/**
 * Gives the page a promise `shown` of the time at which the first frame with this text is laid out and painted. That happens
 * after the frame's callbacks, and before the most urgent task.
 */
const watchFor = (text: string) => `
  globalThis.shown = new Promise((resolve, reject) => {
    const afterPaint = () => scheduler.postTask(() => resolve(performance.now()), {priority: 'user-blocking'});
    const look = () => (document.body?.textContent.includes('${text}') ? afterPaint() : requestAnimationFrame(look));
    requestAnimationFrame(look);
    setTimeout(reject, 60000, new Error('"${text}" is not shown'));
  })`;

/** The time until a text is on the screen, in a browser that has none of the site's files. */
async function coldStart(browser: Browser) {
  const [text, home, shop] = await Promise.all([openSite('one-text'), openSite('home'), startShop()]);
  const leadToShop = `globalThis.velmoraShop = ${JSON.stringify(shop.address)}`;
  const stored = await storageAfterWelcome(browser, home.address, leadToShop);
  const plain = launchPlainBrowser(executablePath, screen);

  const timeUntil = (shown: string, address: string) =>
    plain.withNewPage(async (page) => {
      await page.open(`${address}/metadata.json`);
      await page.evaluate(`void Object.assign(localStorage, ${stored})`);
      await page.open('about:blank');
      // The browser comes to rest.
      await new Promise((resolve) => setTimeout(resolve, 400));
      await page.prepare(`${leadToShop}; ${watchFor(shown)}`);
      await page.open(address);
      return Number(await page.evaluate('shown'));
    });
  const measure: Measure = {
    name: "cold start to the home page's first products",
    rounds: 30,
    reference: () => timeUntil('exports are loaded', text.address),
    ours: () => timeUntil('Add to cart', home.address),
  };
  return {
    all: [measure],
    async close() {
      text.close();
      home.close();
      await Promise.all([shop.close(), plain.close()]);
    },
  };
}

/** With the splash as it is: how long the home page stands without its first products, on a fast and on a slow network. */
async function afterSplash(browser: Browser) {
  const [site, shop] = await Promise.all([openSite('shop'), startShop()]);
  const leadToShop = `globalThis.velmoraShop = ${JSON.stringify(shop.address)}`;
  const stored = await storageAfterWelcome(browser, site.address, leadToShop);
  const plain = launchPlainBrowser(executablePath, screen);

  const start = (network?: {kilobitsPerSecond: number; latency: number}) =>
    plain.withNewPage(async (page) => {
      await page.open(`${site.address}/metadata.json`);
      await page.evaluate(`void Object.assign(localStorage, ${stored})`);
      await page.open('about:blank');
      await page.prepare(`${leadToShop}; ${watchFor('Shop by need')}; globalThis.home = shown; ${watchFor('Add to cart')}`);
      if (network) await page.slowDown(network);
      await page.open(site.address);
      const [home, products] = [Number(await page.evaluate('home')), Number(await page.evaluate('shown'))];
      return {waited: products - home, inAll: products};
    });

  let least = Number.POSITIVE_INFINITY;
  for (let round = 0; round < 5; round++) least = Math.min(least, (await start()).waited);
  const slow = await start({kilobitsPerSecond: 1600, latency: 150});
  console.log(`       ${'first products after the end of the splash'.padEnd(48)} ${least.toFixed(0)} ms, wanted 250`);
  console.log(
    `       ${'the same at 1.6 Mbit/s and 150 ms'.padEnd(48)} ${slow.waited.toFixed(0)} ms, ${slow.inAll.toFixed(0)} ms from the tap`,
  );
  site.close();
  await Promise.all([shop.close(), plain.close()]);
}

/** The counts of single taps have no reference: they are the same in every run. */
async function taps(browser: Browser) {
  const [site, shop] = await Promise.all([openSite('home'), startShop()]);
  const leadToShop = `globalThis.velmoraShop = ${JSON.stringify(shop.address)}`;
  // The pet is chosen too, so that no sheet asks for it.
  const stored = JSON.stringify(deviceTexts({}));
  await printTaps({browser, phone, address: site.address, shop, leadToShop, stored});
  site.close();
  await shop.close();
}

async function run() {
  const browser = await chromium.launch({executablePath, args: ['--disable-quic', '--no-first-run']});
  let failed = 0;
  for (const open of [measuresInPage, coldStart]) {
    const {all, close} = await open(browser);
    for (const measure of all) if (!(await compare(measure))) failed++;
    await close();
  }
  await afterSplash(browser);
  await taps(browser);
  await browser.close();
  if (failed) console.log(`\n${failed} of the measures ${failed === 1 ? 'does' : 'do'} not hold.`);
  process.exitCode = failed ? 1 : 0;
}

run();
