import 'expo';
import {Blob, File} from 'node:buffer';
import {cleanup} from '@testing-library/react';
import {afterAll, afterEach, vi} from 'vitest';

// jsdom measures nothing: this is the window of a common phone.
Object.defineProperties(document.documentElement, {clientWidth: {value: 390}, clientHeight: {value: 844}});

// jsdom's own clock runs beside Node's, which makes animations end a second too late.
globalThis.requestAnimationFrame = (frame) => setTimeout(() => frame(performance.now()), 16) as unknown as number;
globalThis.cancelAnimationFrame = (id) => clearTimeout(id);

globalThis.matchMedia ??= ((query: string) => ({
  matches: false,
  media: query,
  addEventListener() {},
  removeEventListener() {},
  addListener() {},
  removeListener() {},
})) as unknown as typeof matchMedia;

globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
} as typeof ResizeObserver;

// Uploads go through Node's fetch, which does not know jsdom's forms and files.
const form = await new Response('a=b', {headers: {'content-type': 'application/x-www-form-urlencoded'}}).formData();
Object.assign(globalThis, {Blob, File, FormData: form.constructor});

afterEach(cleanup);
// Animations answer a frame after their view has gone, and look for the window then.
afterAll(() => new Promise((resolve) => setTimeout(resolve, 40)));

// A view that comes later may still be on its way when the last test has ended.
afterAll(() => vi.dynamicImportSettled());
