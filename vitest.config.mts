/*
 * Runs the React Native code in Vitest as its web version: react-native becomes react-native-web,
 * and files made for the web go before the others. The packages listed under the optimizer are
 * bundled beforehand, by a bundler that resolves files itself. For this reason the extensions and
 * the asset plugin are given twice, once to Vite and once to it; given in one place only, a
 * package and the tests' own code could get different files for the same import.
 */
import os from 'node:os';
import path from 'node:path';
import {defineConfig} from 'vitest/config';

/**
 * The first extension that exists wins: beside price.tsx, an import of ./price gets price.web.tsx,
 * and even price.web.js.
 */
const webFirst = ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.jsx', '.js', '.json'];

/** Pictures and fonts are only names to the tests; a face with an empty name would be refused. */
const assetNames = {
  name: 'asset-names',
  resolveId(id: string) {
    // A query such as ?v=2 is cut off before the ending is tested. All assets get one id, whose
    // leading \0 is the sign by which other plugins leave it alone; for anything else undefined
    // passes the import on.
    return /\.(png|jpg|ttf|otf|svg|mp4)$/.test(id.split('?')[0] ?? '') ? '\0asset-name' : undefined;
  },
  // Answers only for the id made above, so an import of any picture gives the text "asset" and no
  // file is read.
  load(id: string) {
    return id === '\0asset-name' ? 'export default "asset";' : undefined;
  },
};

/**
 * Values under define are put into the code as they stand, hence the inner quotes of "web". The
 * pattern for react-native ends with $, so that react-native-svg and its like keep their own
 * packages, while #/cart/total leads to packages/cart/total.
 */
export default defineConfig({
  define: {__DEV__: 'false', 'process.env.EXPO_OS': '"web"'},
  plugins: [assetNames],
  resolve: {
    extensions: webFirst,
    mainFields: ['module', 'main'],
    alias: [
      {find: /^#\//, replacement: `${path.resolve(import.meta.dirname, 'packages')}/`},
      {find: /^react-native\/Libraries\/.*/, replacement: path.resolve(import.meta.dirname, 'scripts/empty.ts')},
      {find: /^react-native$/, replacement: 'react-native-web'},
      {
        find: /^@native-html\/render$/,
        replacement: path.resolve(import.meta.dirname, 'node_modules/@native-html/render/src/index.ts'),
      },
    ],
  },
  test: {
    // Each file has a window and modules of its own, but not a worker: starting one takes longer than most files.
    pool: 'vmThreads',
    vmMemoryLimit: '800MB',
    // A single one would give all files the same window.
    maxWorkers: Math.max(2, os.availableParallelism() - 1),
    environment: './scripts/test-window.ts',
    include: [
      'packages/**/*.test.{ts,tsx}',
      'local-shop/**/*.test.ts',
      'settings/**/*.test.ts',
      'store-build/**/*.test.ts',
      'scripts/**/*.test.ts',
    ],
    testTimeout: 40_000,
    hookTimeout: 40_000,
    setupFiles: ['scripts/test-setup.ts'],
    deps: {
      optimizer: {
        client: {
          enabled: true,
          include: [
            'react',
            'react-dom',
            'react-dom/client',
            'react/jsx-runtime',
            'react/jsx-dev-runtime',
            'react-native-web',
            '@testing-library/react',
            'expo',
            'expo-blur',
            'expo-clipboard',
            'expo-constants',
            'expo-crypto',
            'expo-font',
            'expo-image',
            'expo-linear-gradient',
            'expo-localization',
            'expo-splash-screen',
            'expo-video',
            'expo-web-browser',
            '@hookform/resolvers/zod',
            '@native-html/render',
            '@react-navigation/elements',
            '@react-navigation/native',
            '@react-navigation/stack',
            '@react-navigation/drawer',
            '@react-navigation/bottom-tabs',
            '@shopify/flash-list',
            '@tanstack/react-query',
            'react-hook-form',
            'react-native-gesture-handler',
            'react-native-keyboard-controller',
            'react-native-reanimated',
            'react-native-reanimated-carousel',
            'react-native-safe-area-context',
            'react-native-screens',
            'react-native-svg',
            'react-native-tab-view',
            'react-native-worklets',
            'react-native-zoom-toolkit',
          ],
          rolldownOptions: {
            resolve: {extensions: webFirst},
            shimMissingExports: true,
            moduleTypes: {'.js': 'jsx'},
            plugins: [assetNames],
          },
        },
      },
    },
  },
});
