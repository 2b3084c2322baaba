/*
 * Draws the error block on a test page and checks which of its texts appears, if one does, and
 * that each retry button calls its handler.
 */
import {fireEvent, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {block, drawPage} from '../test-page';

const texts = {errorText: 'Failed', emptyText: 'Empty', message: 'Blank'};

test.each([
  ['a failure', {error: 'no network'}, 'Failed'],
  ['a failure with details', {error: {status: 500}, empty: true}, 'Failed'],
  ['an exception', {error: new Error('no network')}, 'Failed'],
  ['a request that was given up', {error: new DOMException('aborted', 'AbortError')}, 'Failed'],
  ['an empty record', {error: {}}, undefined],
  ['an empty record of an empty list', {error: {}, empty: true}, 'Empty'],
  ['an error that says nothing', {error: true}, undefined],
  ['an empty list that may not say so', {empty: true, showEmptyView: false, blank: true}, undefined],
  ['nothing asked for yet', {blank: true}, 'Blank'],
])('%s', (_, attributes, shown) => {
  // Each case passes all three texts, so the one that is found tells which branch was taken.
  // queryByText throws on more than one match, so two views drawn at once would fail as well.
  drawPage([block('error-block', {...attributes, ...texts, ___excludeParsing: ['error']})]);
  expect(screen.queryByText(/Failed|Empty|Blank/)?.textContent).toBe(shown);
});

test.each([
  ['RETRY', {error: 'no network'}],
  ['Continue Shopping', {empty: true}],
])('"%s" tries again', (label, state) => {
  const retry = vi.fn();
  drawPage([block('error-block', {...state, ...texts, onErrorRetry: retry, emptyRetry: retry})]);
  fireEvent.click(screen.getByText(label));
  // The call must carry no arguments: the press event is not to reach the handler.
  expect(retry).toHaveBeenCalledExactlyOnceWith();
});
