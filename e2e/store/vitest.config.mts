import {defineConfig} from 'vitest/config';

export default defineConfig({
  test: {root: import.meta.dirname, include: ['*.test.ts'], testTimeout: 900_000, hookTimeout: 900_000},
  cacheDir: '../../.cache/vitest-store',
});
