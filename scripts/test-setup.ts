import {vi} from 'vitest';

// Tests of the local shop say `@vitest-environment node` and need nothing of a browser.
if (typeof document !== 'undefined') await import('./test-browser');

/** How long a test waits for what it expects. A second is too little while all cores are busy. */
const PATIENCE = 8000;

const {waitFor, waitUntil} = vi;
vi.waitFor = (look, options) => waitFor(look, options ?? PATIENCE);
vi.waitUntil = (look, options) => waitUntil(look, options ?? PATIENCE);
if (typeof document !== 'undefined') (await import('@testing-library/react')).configure({asyncUtilTimeout: PATIENCE});
