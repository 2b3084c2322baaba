/*
 * Draws two keyed slots and a bare mark, with a filter that answers one key only.
 */
import {screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {block, drawPage, text} from '../test-page';

test('a slot shows what a package supplies for its key, and other slots nothing', () => {
  // For other keys the filter hands back what it was given, here undefined, which keeps those
  // slots empty.
  const supply = vi.fn((blocks, {key}) => (key === 'extra_fields' ? [text('Made of wool')] : blocks));
  addFilter('corvana-slot-blocks', 'test', supply);
  drawPage([block('slot-block', {key: 'extra_fields'}), block('slot-block', {key: 'other'}), block('slot')], {
    blockData: {id: 'bed'},
  });
  screen.getByText('Made of wool');
  expect(supply).toHaveBeenCalledWith(undefined, {key: 'other', blockData: {id: 'bed'}});
});
