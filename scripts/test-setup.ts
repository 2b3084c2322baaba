// Tests of the local shop say `@vitest-environment node` and need nothing of a browser.
if (typeof document !== 'undefined') await import('./test-browser');

export {};
