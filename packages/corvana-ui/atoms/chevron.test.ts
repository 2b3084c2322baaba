/*
 * Checks both directions of a sign in both reading directions, with the device's answer replaced
 * by a switch that each row sets.
 */
import {expect, test, vi} from 'vitest';
import {pointing} from './chevron';

/**
 * Hoisted because vi.mock moves above the imports, where a plain constant would not exist yet.
 */
const language = vi.hoisted(() => ({isRtl: false}));
vi.mock('#/platform/device', async (real) => ({...(await real<object>()), isRtl: () => language.isRtl}));

test.each([
  [false, 'on', 'chevron-right'],
  [false, 'back', 'chevron-left'],
  [true, 'on', 'chevron-left'],
  [true, 'back', 'chevron-right'],
] as const)('with a language from right to left: %s, the way %s is %s', (isRtl, way, sign) => {
  language.isRtl = isRtl;
  expect(pointing(way, 'chevron')).toBe(sign);
});
