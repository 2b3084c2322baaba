/*
 * Checks through `textBoxStyle` that side and margins are swapped when the phone reads from right
 * to left.
 */
import {expect, test, vi} from 'vitest';
import {isRtl} from '#/platform/device';
import {textBoxStyle} from './personal/banner-styles';

vi.mock('#/platform/device', {spy: true});

/**
 * The margins differ, so a pair that was not swapped would fail.
 */
const words = {container_alignment: 'left', container_margin_left: '22', container_margin_right: '5'};

test.each([
  [false, {alignSelf: 'flex-start', marginStart: 22, marginEnd: 5}],
  [true, {alignSelf: 'flex-end', marginStart: 5, marginEnd: 22}],
])('words on the left of a picture stay there, read from right to left: %s', (reads, style) => {
  vi.mocked(isRtl).mockReturnValue(reads);
  expect(textBoxStyle(words, false)).toMatchObject(style);
});
