/*
 * Tests the widgets as a shopper meets them, by their texts, presses and computed styles. Some are
 * drawn directly; those that are blocks are first registered under 'kit/' and then drawn through a
 * page, whose reports and actions gather in happened. Timers are made real again after each test,
 * since one of them fakes the clock.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {blockType, registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {block, blocksIn, drawPage, happened, sizeOf, text} from '#/corvana-screens/core-blocks/test-page';
import {tap} from '#/corvana-ui/fields/test-form';
import {SafeAreaInsetsContext} from '#/platform/safe-area';
import {Accordion} from './accordion';
import {BottomSheet} from './bottom-sheet';
import {GridItem} from './grid-item';
import {NoticeBanner} from './notice-banner';
import {HistoryHeader, NotificationWidget} from './notifications';
import {SearchBar} from './search-bar';
import {TextNotice} from './text-notice';

const views = {BottomSheet, GridItem, NoticeBanner, NotificationWidget};
// The keys of views become the block types, so a widget must be added there before a test can draw
// it as 'kit/' and its name.
registerBlockTypes(Object.entries(views).map(([name, View]) => blockType(`kit/${name}`, () => View)));
syncBlockStore();
afterEach(() => void vi.useRealTimers());

const corvanaAction = {action: 'GO'};

test('a search is told at once, at its submit and after a rest, also when the bar has gone', () => {
  vi.useFakeTimers();
  const [onChange, debounceOnChange, onPress] = [vi.fn(), vi.fn(), vi.fn()];
  const {rerender, unmount} = render(<SearchBar label="Find" {...{onChange, debounceOnChange, onPress}} />);
  // Drawn again before anything is typed, with another callback and a rest of 1 ms. The first
  // callback must still be the one told, after the first rest, so neither change may take effect.
  rerender(<SearchBar label="Find" debounceOnChange={() => {}} debounceInterval={1} {...{onChange, onPress}} />);
  const bar = screen.getByPlaceholderText('Find');
  for (const value of ['a', 'ab']) fireEvent.change(bar, {target: {value}});
  fireEvent.keyDown(bar, {key: 'Enter'});
  // One millisecond short of the rest of 500 ms: each letter and the submit have been told by now,
  // the rested text has not.
  act(() => void vi.advanceTimersByTime(499));
  expect([onChange.mock.calls, onPress.mock.calls, debounceOnChange.mock.calls]).toEqual([[['a'], ['ab']], [['ab']], []]);
  // The bar goes with 'ab' still resting. The last millisecond then has to deliver it, once and
  // without the 'a' before it.
  unmount();
  vi.advanceTimersByTime(1);
  expect(debounceOnChange).toHaveBeenCalledExactlyOnceWith('ab');
});

test('the cross empties a search and goes', async () => {
  const onChange = vi.fn();
  render(<SearchBar defaultText="dog" onChange={onChange} />);
  await tap(screen.getByRole('button'));
  // The cross is the bar's only button and shows only while there is text, so its absence proves
  // that the field is empty.
  expect([onChange.mock.calls, screen.queryByRole('button')]).toEqual([[['']], null]);
});

test('an accordion opens and closes, also while it loads', async () => {
  render(<Accordion attributes={{title: 'Care', data: '<b>Wash</b> cold', loading: true}} />);
  // Loading stays true throughout, so both taps must work in that state. The text is looked for
  // without its tags.
  for (const isOpen of [true, false]) {
    await tap('Care');
    expect(Boolean(screen.queryByText('Wash cold'))).toBe(isOpen);
  }
});

test('a sheet is open at first, closes, and opens again', async () => {
  const sheet = blocksIn([block('kit/BottomSheet', {title: 'Sizes'}, [text('Small')])]);
  render(<SafeAreaInsetsContext value={{top: 0, bottom: 0, left: 0, right: 0}}>{sheet}</SafeAreaInsetsContext>);
  await screen.findByText('Small');
  await tap(screen.getByRole('button', {name: 'Close'}));
  // Waits, since the content may stay for a moment while the sheet closes.
  await waitFor(() => expect(screen.queryByText('Small')).toBeNull());
  await tap('Open modal');
  await screen.findByText('Small');
});

test('a tile of a grid reports its press without secrets, then acts', async () => {
  const action = {action: 'GO', params: {token: 'secret'}};
  drawPage([block('kit/GridItem', {uri: 'https://shop.example/toys.png', text: 'Toys', enableGap: true, corvanaAction: action})]);
  // A quarter of 390 less a gap of 8, which is 89.5.
  expect(sizeOf('kit/GridItem')[0]).toBe(390 / 4 - 8);
  await tap('Toys');
  // Two entries are awaited, the report and the action; they are looked up by content, so their
  // order does not matter.
  await waitFor(() => expect(happened).toHaveLength(2));
  const report = happened.find(([what]) => what === 'corvana_block_click');
  expect(report?.[1]).toEqual({blockType: 'corvana_grid', blockId: 'kit/GridItem', resourceUrl: 'https://shop.example/toys.png'});
  expect(JSON.stringify(report)).not.toContain('secret');
  // The action itself must still carry its params, token included; only the report leaves them
  // out.
  expect(happened).toContainEqual(['action', action]);
});

// Each row gives the whole text of the page, joined without spaces, so a missing, extra or
// misplaced text fails. The last column is what gets tapped: a notification answers anywhere, a
// banner on its button.
test.each([
  ['NotificationWidget', {text: 'Shipped', message: 'On its way', timeStamp: '2 h'}, 'ShippedOn its way2 h', 'Shipped'],
  ['NoticeBanner', {message: 'Payment failed', status: 'danger', actionButton: 'Again'}, 'Payment failedAgain', 'Again'],
])('%s shows its texts and runs its action', async (name, attributes, shown, control) => {
  expect(drawPage([block(`kit/${name}`, {...attributes, corvanaAction})]).container.textContent).toBe(shown);
  await tap(control);
  // The action is all that may happen: unlike the grid's tile, these two report no click.
  expect(happened).toEqual([['action', corvanaAction]]);
});

test('the head of the notifications counts them and offers to clear them', async () => {
  const onPress = vi.fn();
  render(<HistoryHeader count={0} onPress={onPress} />);
  screen.getByText('0 Notification(s)');
  await tap('Clear All');
  expect(onPress).toHaveBeenCalledOnce();
});

// Without a status the ground falls back to the dark colour under white text; the pale 'warning'
// turns the text dark.
test.each([
  [undefined, 'rgb(27, 27, 27)', 'rgb(255, 255, 255)'],
  ['warning', 'rgb(255, 200, 41)', 'rgb(27, 27, 27)'],
])('a notice with the status %s is %s, written in %s', (status, ...colors) => {
  render(<TextNotice attributes={{message: 'Closed today', status}} />);
  const message = screen.getByText('Closed today');
  // The ground belongs to the band, the parent of the element with the text, so the two colours
  // are read from different elements.
  expect([getComputedStyle(message.parentElement!).backgroundColor, getComputedStyle(message).color]).toEqual(colors);
});
