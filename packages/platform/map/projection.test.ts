/*
 * Projects one place at zoom 17 and back: whole multiples of 256 give tile column and row, and the
 * return must agree to six decimals.
 */
import {expect, test} from 'vitest';
import {toPoint, toPosition} from './projection';

test('a place lies on the tile that suppliers have it on, and is found again from its point', () => {
  const berlin = {latitude: 52.5163, longitude: 13.3777};
  const point = toPoint(berlin, 17);
  expect([point.x, point.y].map((points) => Math.floor(points / 256))).toEqual([70406, 42987]);
  expect(toPosition(point, 17)).toEqual({latitude: expect.closeTo(52.5163, 6), longitude: expect.closeTo(13.3777, 6)});
});
