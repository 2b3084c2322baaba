import path from 'node:path';
import {defineConfig} from 'vitest/config';

export default defineConfig({
  resolve: {alias: [{find: /^#\//, replacement: `${path.resolve(import.meta.dirname, '../packages')}/`}]},
  test: {
    root: path.resolve(import.meta.dirname, '..'),
    include: ['e2e/**/*.test.ts'],
    exclude: ['e2e/store/**', 'e2e/phones/**'],
    maxConcurrency: Number(process.env.TOUR_LANES ?? 4),
    testTimeout: 150_000,
    hookTimeout: 60_000,
  },
});
