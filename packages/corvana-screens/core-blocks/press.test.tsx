/*
 * Presses blocks that show pictures and checks their spoken name, the order of what follows and
 * the contents of the analytics reports. The `happened` list of the test page holds pairs of a
 * name and its data in the order in which they came. Further tests check that an action's
 * parameters stay out of the reports, and that a picture without an action is no button.
 */
import {fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {block, drawPage, happened} from './test-page';

const action = {action: 'OPEN_COLLECTION', title: 'Toys'};
const image = {url: 'https://shop.example/toys.png', id: 'media-1'};
const labels = {blockLabel: 'Toys tile', resourceId: 'toys', resourceName: 'All toys'};
const attributes = {image, imageContainerStyle: {width: 200, height: 100}, corvanaAction: action, __corvana_analytics: labels};
const parent = {__corvana_analytics: {blockLabel: 'Shop by need'}};

/**
 * The part of the report that the cases have in common; they spread it first, so that fields named
 * after it replace its values.
 */
const report = {blockLabel: 'Toys tile', resourceId: 'toys', resourceUrl: image.url, resourceName: 'All toys'};
const inParent = {parentName: 'Shop by need'};

// Each case gives the block, the test id to press, the expected order and the click report. A
// parent's label only fills a gap: the scroller picture that names 'Its own' keeps it, though its
// parentId is still the scroller's. An undefined resourceId takes the shared one out again. The
// grid tile is the one case without a 'banner' entry.
test.each([
  [
    'a banner',
    block('banner', attributes),
    'corvana_banner-banner',
    ['banner', 'action', 'corvana_block_click'],
    {...report, blockType: 'corvana_banner', blockId: 'banner'},
  ],
  [
    'a tile of a grid',
    block('grid', parent, [block('grid-item', attributes)]),
    'grid-item',
    ['action', 'corvana_block_click'],
    {...report, ...inParent, blockType: 'corvana_grid', blockId: 'grid-item', parentId: 'grid'},
  ],
  [
    'a picture of a scroller that names another parent',
    block('imagescroller', parent, [
      block('imagescroller-item', {...attributes, __corvana_analytics_parent_name: 'Its own', image: image.url}),
    ]),
    'corvana_imagescroller-item-imagescroller-item',
    ['banner', 'action', 'corvana_block_click'],
    {
      ...report,
      resourceId: undefined,
      blockType: 'corvana_banner',
      blockId: 'imagescroller-item',
      parentId: 'imagescroller',
      parentName: 'Its own',
    },
  ],
  [
    'a slide without an id',
    block('slider', parent, [{...block('banner', attributes), clientId: undefined}]),
    'corvana_slider-item-image-slider-no-client-id',
    ['banner', 'action', 'corvana_block_click'],
    {
      ...report,
      ...inParent,
      resourceId: undefined,
      blockType: 'corvana_slider',
      blockId: 'image-slider-no-client-id',
      parentId: 'slider',
    },
  ],
])('%s has a name, reports its press and runs its action', async (_, drawn, testID, order, parameters) => {
  drawPage([drawn]);
  const pressed = await screen.findByTestId(testID);
  expect(pressed.getAttribute('aria-label')).toBe('Toys tile');
  fireEvent.click(pressed);
  // The comparison is repeated until it holds, since the entries need not all be there when the
  // click returns.
  await waitFor(() => expect(happened.map(([what]) => what)).toEqual(order));
  // A record keeps one entry for each name; the order checked above has already ruled out a name
  // that comes twice.
  const sent = Object.fromEntries(happened);
  expect(sent.action).toEqual(action);
  // The round trip through JSON drops undefined fields, such as the resourceId of the last two
  // cases.
  expect(sent.corvana_block_click).toEqual(JSON.parse(JSON.stringify(parameters)));
  if (sent.banner) expect(sent.banner).toMatchObject({action, bannerName: 'Toys'});
});

test('analytics learns nothing secret about an action', async () => {
  drawPage([block('banner', {...attributes, corvanaAction: {action: 'LOGIN', params: {password: 'woof'}}})]);
  fireEvent.click(screen.getByTestId('corvana_banner-banner'));
  // The three entries are the banner report, the action and the click report. The action must keep
  // its parameters in order to run. The two reports are searched as JSON text, so the password
  // would be found at any depth.
  await waitFor(() => expect(happened).toHaveLength(3));
  expect(happened[1]).toEqual(['action', {action: 'LOGIN', params: {password: 'woof'}}]);
  expect(JSON.stringify([happened[0], happened[2]])).not.toContain('woof');
});

test('a picture without an action is no button and reports nothing', () => {
  drawPage([
    block('banner', {image}),
    block('slider', {}, [block('banner', {image, imageContainerStyle: {width: 2, height: 1}})]),
  ]);
  // One picture stands alone and one in a slider, as each has its own way to become pressable.
  expect(screen.queryByRole('button')).toBeNull();
  fireEvent.click(screen.getByTestId('corvana_banner-banner'));
  // Counts on `happened` being empty when the test starts, since the tests above fill it.
  expect(happened).toEqual([]);
});
