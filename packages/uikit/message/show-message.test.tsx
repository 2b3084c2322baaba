/*
 * Looks SHOW_MESSAGE up through the 'corvana-actions' filter, calls it with a context and reads
 * the outcome from the drawn overlays. Nothing here removes a filter again, so what one test adds
 * can reach the tests after it, and their order counts.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {addFilter, applyFilters} from '#/corvana-core/hooks/hooks';
import type {ActionContext, ActionHandler} from '#/corvana-core/types';
import {OverlayRoot} from '#/platform/overlays';
import {registerMessageAction} from './show-message';

const own = vi.fn();
addFilter('corvana-actions', 'other', (actions) => ({...actions, OTHER: own}), 1);
registerMessageAction();

const handleAction = vi.fn(async () => {});
const context = {handleAction, pageState: {pageId: 'cart'}} as unknown as ActionContext;

/**
 * Looks the handler up anew at each call, so filters added in the meantime count. `act` lets the
 * overlays draw before the test goes on.
 */
const send = (params?: unknown) =>
  act(async () => applyFilters<Record<string, ActionHandler>>('corvana-actions', {}).SHOW_MESSAGE?.({params}, context));

beforeEach(() => {
  render(<OverlayRoot>{null}</OverlayRoot>);
});

test('a short message offers its button, which runs the action where the message came from', async () => {
  const buttonAction = {action: 'OPEN_CART'};
  await send({title: 'Price low to high', buttonTitle: 'view', buttonAction});
  await screen.findByText('Price: Low to High');
  fireEvent.click(screen.getByText('View'));
  expect(handleAction).toHaveBeenCalledExactlyOnceWith(buttonAction, context);
});

// The limit is `length < 80`: 79 characters still go into a snackbar with the button, 80 go into
// an alert, which is given no button.
test.each([
  [79, false],
  [80, true],
])('a text of %i characters in an alert: %s', async (length, alert) => {
  const title = 'x'.repeat(length);
  await send({title, buttonTitle: `Go ${length}`, buttonAction: {action: 'OPEN_CART'}});
  await screen.findByText(title);
  expect(Boolean(screen.queryByText('Alert'))).toBe(alert);
  expect(Boolean(screen.queryByText(`Go ${length}`))).toBe(!alert);
});

test('what has no text shows nothing', async () => {
  const before = document.body.textContent;
  for (const params of [undefined, {}, {title: 5}, {title: {text: 'x'}}]) await send(params);
  expect(document.body.textContent).toBe(before);
});

test('an extension can show messages in its own way', async () => {
  const taken: unknown[] = [];
  // `push` returns the new length, here 2, which is truthy, so `success` takes the message as
  // shown and opens no snackbar.
  addFilter('change-corvana-message-view-success', 'test', (_, message, from) => taken.push(message, from));
  await send({title: 'Tax included', message: 'view'});
  expect(taken).toEqual([{title: 'Tax included.', message: 'View'}, context]);
  expect(screen.queryByText('Tax included.')).toBeNull();
});

test("another package's SHOW_MESSAGE wins", () => {
  addFilter('corvana-actions', 'first', (actions) => ({...actions, SHOW_MESSAGE: own}), 1);
  expect(applyFilters<Record<string, ActionHandler>>('corvana-actions', {}).SHOW_MESSAGE).toBe(own);
});
