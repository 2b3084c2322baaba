import {vi} from 'vitest';

// Tests of the local shop say `@vitest-environment node` and need nothing of a browser.
if (typeof document !== 'undefined') await import('./test-browser');

/** How long a test waits for what it expects. A second is too little while all cores are busy. */
const PATIENCE = 8000;

const {waitFor, waitUntil} = vi;
vi.waitFor = (look, options) => waitFor(look, options ?? PATIENCE);
vi.waitUntil = (look, options) => waitUntil(look, options ?? PATIENCE);

if (typeof document !== 'undefined') {
  const {configure, getConfig} = await import('@testing-library/react');
  const {asyncWrapper} = getConfig();
  // What is seen the moment it is drawn has no effects yet, and a button without them ignores its first press.
  const untilReady = setImmediate;
  configure({
    asyncUtilTimeout: PATIENCE,
    asyncWrapper: (look) =>
      asyncWrapper(async () => {
        const seen = await look();
        await new Promise((resolve) => untilReady(resolve));
        return seen;
      }),
  });
}
