/*
 * Keys are sent to rendered controls as DOM events, and three things are read from the outcome:
 * how often onPress ran, whether the browser may still do its own part, and where the Tab key can
 * stop. Links answer to Enter, the other roles to the space bar, and a native button is left to
 * the browser except while a key is held.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {Sheet} from '../overlays';
import {Cover} from '../overlays/cover';
import {Text, Touchable} from './index';

test.each([
  ['a title that opens its product', 'Enter', (press: () => void) => <Touchable role="link" onPress={press} />, 1],
  ['a link within a sentence', 'Enter', (press: () => void) => <Text accessibilityRole="link" onPress={press} />, 1],
  ['a link that rests', 'Enter', (press: () => void) => <Touchable disabled role="link" onPress={press} />, 0],
  ['a link at the space bar, which scrolls the page', ' ', (press: () => void) => <Touchable role="link" onPress={press} />, 0],
])('%s is pressed by a key as in any page', (_, key, draw, presses) => {
  const press = vi.fn();
  render(draw(press));
  const link = screen.getByRole('link');
  // Both halves of the stroke are sent, so a control that pressed at each of them would be counted
  // twice.
  fireEvent.keyDown(link, {key});
  fireEvent.keyUp(link, {key});
  expect(press).toHaveBeenCalledTimes(presses);
});

test.each(['checkbox', 'radio', 'switch', 'tab', 'combobox', 'menuitem'] as const)(
  'the space bar presses a %s once, however long it is held, and leaves the page where it is',
  (role) => {
    const press = vi.fn();
    render(<Touchable role={role} onPress={press} />);
    const control = screen.getByRole(role);
    // fireEvent returns false once preventDefault was called. The first event and its repeat must
    // both be stopped, or the page would scroll, but only the first may click.
    const isLeftToBrowser = [false, true].map((repeat) => fireEvent.keyDown(control, {key: ' ', repeat}));
    fireEvent.keyUp(control, {key: ' '});
    expect([press.mock.calls.length, isLeftToBrowser]).toEqual([1, [false, false]]);
  },
);

test('a key that is held presses a button no more, whichever has the focus by then, and goes on writing', () => {
  render(
    <>
      <Touchable role="button" />
      <textarea />
    </>,
  );
  const isLeftToBrowser = (role: string, key: string, repeat: boolean) =>
    fireEvent.keyDown(screen.getByRole(role), {key, repeat});
  for (const key of ['Enter', ' ']) {
    // The first stroke passes untouched, since the browser presses a button itself; the repeat is
    // stopped. In the textarea the same repeat has to pass, or a held key would write one
    // character.
    expect([isLeftToBrowser('button', key, false), isLeftToBrowser('button', key, true)], key).toEqual([true, false]);
    expect(isLeftToBrowser('textbox', key, true), key).toBe(true);
  }
});

test('what is there for fingers alone is no stop of the Tab key: a tile around its controls, the ground behind a sheet, a cover', async () => {
  render(
    <Sheet visible onClose={() => {}} testID="sheet">
      <Touchable accessible={false} focusable={false} testID="tile">
        <Touchable testID="title" />
      </Touchable>
      <Cover ms={60_000} />
    </Sheet>,
  );
  // The tab stops are read only once the content of the sheet has been found.
  await screen.findByTestId('title');
  const stops = ['sheet-backdrop', 'tile', 'cover', 'title'].map((id) => screen.getAllByTestId(id)[0]!.tabIndex);
  expect(stops).toEqual([-1, -1, -1, 0]);
});
