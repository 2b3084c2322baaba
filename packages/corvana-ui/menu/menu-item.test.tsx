/*
 * Taps through a side menu and compares the actions that were run with the rows shown afterwards.
 * `walk` draws a new menu for each case, so every case starts at the top level.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {MenuItem} from './menu-item';

/**
 * The params have a title but no label, so the leaf's own title replaces "Other".
 */
const food = {title: 'Food', action: {type: 'OPEN_COLLECTION', params: {handle: 'food', title: 'Other'}}};
/**
 * "Shop" and "Dogs" carry actions that must not run: one is a heading, the other has entries below
 * it.
 */
const data = [
  {title: 'Shop', type: 'title', action: {type: 'OPEN_CART', params: {}}},
  {title: 'Dogs', nodes: [food], action: {type: 'OPEN_CART', params: {}}},
  {title: 'Start', action: {type: 'OPEN_IN_APP_PAGE', params: {id: 'home'}}},
  {title: 'Call us', action: {type: 'OPEN_URL', url: 'tel:1800'}},
];

function walk(...taps: string[]) {
  const onAction = vi.fn();
  render(<MenuItem clientId="menu" attributes={{items: {blocks: [{data}]}}} onAction={onAction} />);
  for (const text of taps) fireEvent.click(screen.getByText(text));
  // Each action is a call with one argument, so `flat` turns the calls into a plain list of
  // actions.
  return {actions: onAction.mock.calls.flat(), rows: screen.getAllByTestId('menu-title').map((row) => row.textContent)};
}

const TOP = ['Shop', 'Dogs', 'Start', 'Call us'];
const CLOSE = {action: 'TOGGLE_DRAWER'};

// In the third case the second tap on "Dogs" hits the header of the opened level, which leads back
// to the top.
test.each([
  [['Shop'], [], TOP],
  [['Dogs'], [], ['Food']],
  [['Dogs', 'Dogs'], [], TOP],
  [['Start'], [{action: 'OPEN_HOME', params: {replacePage: true}}, CLOSE], TOP],
  [['Call us'], [{type: 'OPEN_URL', url: 'tel:1800', params: {url: 'tel:1800', title: 'Call us', label: 'Call us'}}, CLOSE], TOP],
])('taps on %j', (taps, actions, rows) => {
  expect(walk(...taps)).toEqual({actions, rows});
});

test('a leaf opens under its own title, is reported, and leaves the menu at the top', () => {
  const reported = vi.fn();
  onEvent('drawerCategoryClick', reported);
  const opened = {type: 'OPEN_COLLECTION', params: {handle: 'food', title: 'Food', label: 'Food'}};
  expect(walk('Dogs', 'Food')).toEqual({actions: [opened, CLOSE], rows: TOP});
  expect(reported).toHaveBeenCalledWith({title: 'Food', action: 'OPEN_COLLECTION'});
});
