import path from 'node:path';
import {defineConfig} from 'vitest/config';

export default defineConfig({
  test: {root: import.meta.dirname, include: ['*.test.ts'], testTimeout: 900_000, hookTimeout: 900_000},
  resolve: {alias: {'#': path.resolve(import.meta.dirname, '../../packages')}},
  cacheDir: '../../.cache/vitest-store',
});
