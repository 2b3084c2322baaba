/*
 * Checks the room that banners, grid tiles and scroller pictures get on a screen 390 wide, whether
 * the shape comes from a stored size or has to be measured. The tests draw a page and read the
 * resulting sizes. One of them replaces the global Image class, which is undone after each test.
 */
import {screen, waitFor} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {block, drawPage, sizeOf} from './test-page';

const image = 'https://shop.example/a.png';
const wide = {width: 1080, height: 540};
const square = {width: 10, height: 10};

afterEach(() => vi.unstubAllGlobals());

// `wide` is 2 to 1, so a width of 390 gives a height of 195. The first case also has a square
// frame, which must lose to the picture's own size. A given width of 200.8 comes out as 200,
// without its fraction.
test.each([
  ['fills the screen', {thumbnail_meta: wide, imageContainerStyle: square}, [390, 195]],
  ['takes the shape of its frame', {imageContainerStyle: wide}, [390, 195]],
  ['fills the room that it is given', {thumbnail_meta: wide, parentWidth: 200.8}, [200, 100]],
  ['has its own width', {thumbnail_meta: wide, forceSize: true, dimensions: {width: 300}}, [300, 150]],
  ['has its own width only when forced', {thumbnail_meta: wide, dimensions: {width: 300}}, [390, 195]],
])('a banner %s', (_, attributes, size) => {
  drawPage([block('banner', {image, ...attributes})]);
  expect(sizeOf('corvana_banner-banner', {inside: true})).toEqual(size);
});

test('a banner without a stored size gets its height from the picture, and has it at once the next time', async () => {
  const measured = vi.fn();
  vi.stubGlobal(
    'Image',
    class {
      onload?: () => void;
      naturalWidth = 780;
      naturalHeight = 200;
      /**
       * Setting the address starts the load, as in a browser, but onload fires from a timer. The
       * first drawing therefore has no ratio and a height of 0; afterwards 390 * 200 / 780 gives
       * 100.
       */
      set src(address: string) {
        measured(address);
        setTimeout(() => this.onload?.());
      }
    },
  );
  // No other test here may use this address: measured ratios are kept for the whole run, and
  // unmounting does not clear them.
  const page = [block('banner', {image: 'https://shop.example/unknown.png'})];
  const {unmount} = drawPage(page);
  expect(sizeOf('corvana_banner-banner', {inside: true})).toEqual([390, 0]);
  await waitFor(() => expect(sizeOf('corvana_banner-banner', {inside: true})).toEqual([390, 100]));
  unmount();
  drawPage(page);
  expect(sizeOf('corvana_banner-banner', {inside: true})).toEqual([390, 100]);
  // One measurement for two drawings shows that the second took its height from the kept ratio.
  expect(measured).toHaveBeenCalledTimes(1);
});

// The widths are 390 / 3 - 2 * 4 = 122, then 390 / 3 = 130, and 390 / 2 = 195 for the tile whose
// own count wins over the grid's.
test.each([
  ['three columns with gaps', {itemsPerLine: 3, enableGap: true}, {}, 122, '4px'],
  ['three columns', {itemsPerLine: 3}, {}, 130, '0px'],
  ['a tile that counts its own columns', {itemsPerLine: 3}, {numColumns: 2, text: 'Toys'}, 195, '0px'],
])('a grid: %s', (_, grid, item, width, marginBottom) => {
  drawPage([block('grid', grid, [block('grid-item', {image, ...item})])]);
  const tile = getComputedStyle(screen.getByTestId('grid-item'));
  expect([Number.parseFloat(tile.width), tile.marginBottom]).toEqual([width, marginBottom]);
});

// The scroller's height of 100 must win over the item's own PARENT_HEIGHT of 5; the 2 to 1 picture
// is then 200 wide.
test('an image scroller is as high as it is told, and its pictures as wide as they need', () => {
  const pictures = [block('imagescroller-item', {image, thumbnail_meta: wide, PARENT_HEIGHT: 5})];
  drawPage([block('imagescroller', {customBlockHeight: 100, enableGap: true}, pictures)]);
  expect(sizeOf('corvana_imagescroller-item-imagescroller-item')).toEqual([200, 100]);
});
