/*
 * Checks the slider through both of its swipers: how high the slides are, that new slides replace
 * old ones, and that unchanged slides keep their drawing. Slides are told apart by the file name
 * in their picture's address.
 */
import {render, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import type {Block, BlockViewProps} from '#/corvana-core/types';
import {Slider} from './slider';
// Loaded here, so that no test waits for it.
import '#/platform/carousel/pages.later';

const slide = (name: string, attributes = {}): Block => ({
  name: 'corvana/banner',
  clientId: name,
  attributes: {image: {url: `https://shop.example/${name}.png`}, imageContainerStyle: {width: 200, height: 100}, ...attributes},
});

/**
 * The second slide is square on purpose: if its own frame counted, the heights in the first test
 * would differ.
 */
const slides = [slide('food'), slide('toys', {imageContainerStyle: {width: 1, height: 1}})];
const slider = (attributes: object, innerBlocks = slides) => (
  <Slider {...({attributes, innerBlocks, clientId: 'hero', onAction: async () => {}} as unknown as BlockViewProps)} />
);
/** Without the copies that let the last slide be followed by the first. */
const shown = () => [...new Set([...document.querySelectorAll('img')].map(({src}) => src.replace(/.*\/|\.png/g, '')))];

// The first frame is 200 by 100, a ratio of 2, so 195 is half of a width of 390. The last row
// shows that SwiperFlatlist leaves customImageHeight aside.
test.each([
  ['the first frame', {}, 195],
  ['a height of its own', {customImageHeight: '120.7'}, 120],
  ['no height of its own when the pictures fill it', {customImageHeight: 120, renderComponent: 'SwiperFlatlist'}, 195],
])('all slides have the shape of %s', (_, attributes, height) => {
  render(slider(attributes));
  const frames = screen.getAllByTestId(/corvana_slider-item-/).map((slide) => slide.parentElement as HTMLElement);
  // Comparing sets proves that all frames, copies included, share one height.
  expect(new Set(frames.map((frame) => getComputedStyle(frame).height))).toEqual(new Set([`${height}px`]));
});

test.each([undefined, 'SwiperFlatlist'])('new slides take the place of the old ones, drawn by %s', async (renderComponent) => {
  const {rerender} = render(slider({renderComponent}));
  await waitFor(() => expect(shown()).toHaveLength(2));
  rerender(slider({renderComponent}, [slide('beds')]));
  expect(shown()).toEqual(['beds']);
});

test('what changes around the slides of a page does not draw them again', () => {
  const {rerender} = render(slider({customImageHeight: 120}));
  // The clone holds new objects with equal data, so the comparison in SteadySwiper skips the
  // drawing and the height stays 120 instead of 150.
  rerender(slider({customImageHeight: 150}, structuredClone(slides)));
  expect(document.querySelector('[style*="height: 120px"]')).not.toBeNull();
});
