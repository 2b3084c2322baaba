/** A window serves one stop after another: the browser then has the app's scripts compiled already, which is most of a stop's work. */
import type {Shop} from '../../local-shop/shop';
import {type AppWindow, leadTo, openWindow} from '../app';
import {PHONE_INSETS} from './edges';
import type {Stop} from './stop';
import {deviceTexts} from './visit';
import {witness} from './witness';

const free: AppWindow[] = [];
let starts = 0;

/** Once for each stop, since the app may restart itself. */
const fillDevice = (stop: Stop, shop: Shop) => `if (window === top && sessionStorage.start !== '${++starts}') {
  localStorage.clear();
  Object.assign(localStorage, ${JSON.stringify(deviceTexts(stop, shop))});
  sessionStorage.start = '${starts}';
}`;

const withEdges = `velmoraSettings.browser_insets = ${JSON.stringify(PHONE_INSETS)}`;

/** Starts the app on a device that holds only what the stop names. */
export async function startFor(stop: Stop, shop: Shop) {
  const window = free.pop() ?? (await openWindow({deviceScaleFactor: 1}));
  const {page, errors, address} = window;
  await page.emulateMedia({colorScheme: stop.dark ? 'dark' : 'light'});
  await page.context().setGeolocation(stop.position ?? null);
  await (stop.position ? page.context().grantPermissions(['geolocation']) : page.context().clearPermissions());
  const script = await page.addInitScript(`${leadTo(shop)}; ${withEdges}; ${fillDevice(stop, shop)}; (${witness})()`);
  errors.length = 0;
  await page.goto(address);
  return {
    page,
    errors,
    async leave() {
      await script.dispose();
      await page.goto(`${address}/metadata.json`);
      free.push(window);
    },
  };
}

export const closeWindows = () => Promise.all(free.splice(0).map((window) => window.close()));
