import {expect, test} from 'vitest';
import {addFilter} from '../hooks/hooks';
import {getImageSize, imageSizeHelper} from './image-size';

test('without a registered rule a picture keeps its address and has no size', () => {
  expect(imageSizeHelper('a.svg', {type: 'tile'})).toBe('a.svg');
  expect(getImageSize({type: 'tile'})).toBeNull();
});

test('a size that the caller gives comes before the rule, an empty one does not', () => {
  addFilter('corvana-image-sizes', 'test', (_, {type}) => ({width: type === 'tile' ? 200 : 100}));
  expect(getImageSize({type: 'tile', customSize: {width: 300}})).toEqual({width: 300});
  expect(getImageSize({type: 'tile', customSize: {}})).toEqual({width: 200});
});
