/*
 * Searches the SVG files below the packages folder and fails with the names of those that hold a
 * `<text` element.
 */
import {readdirSync, readFileSync} from 'node:fs';
import path from 'node:path';
import {expect, test} from 'vitest';

const packages = path.resolve(import.meta.dirname, '../packages');

test('words in pictures are drawn as paths: iPhones may leave out letters', () => {
  const pictures = readdirSync(packages, {recursive: true, encoding: 'utf8'}).filter((file) => file.endsWith('.svg'));
  // A search that finds hardly anything would let the next check pass for nothing.
  expect(pictures.length).toBeGreaterThan(40);
  expect(pictures.filter((file) => readFileSync(path.join(packages, file), 'utf8').includes('<text'))).toEqual([]);
});
