import path from 'node:path';
import {defineConfig} from 'vitest/config';

export default defineConfig({
  resolve: {alias: [{find: /^#\//, replacement: `${path.resolve(import.meta.dirname, '../packages')}/`}]},
  test: {
    root: path.resolve(import.meta.dirname, '..'),
    include: ['e2e/**/*.test.ts'],
    exclude: ['e2e/store/**', 'e2e/phones/**'],
    maxConcurrency: Number(process.env.TOUR_LANES ?? 4),
    testTimeout: 240_000,
    hookTimeout: 60_000,
    // Vitest's own second is over before a busy machine has answered.
    expect: {poll: {timeout: 30_000}},
  },
});
