/*
 * Checks how much room the screen leaves under its footer while the keyboard shows on iOS, by
 * shrinking a fake visual viewport.
 */
import {act, render, screen} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {setBrowserOs} from '#/platform/device';
import {SafeAreaInsetsContext} from '#/platform/safe-area';
import {Text} from '#/platform/views';
import {Screen} from './screen';

// The viewport loses 336 in both rows. A strip of 34 leaves 336 - 34 = 302; without one the full
// 336 remains.
test.each([
  ['with a strip at its lower edge', 34, '302px'],
  ['with a home button', 0, '336px'],
])('on an iPhone %s, the bar at the foot stands on the keyboard', (_, bottom, room) => {
  const view = Object.assign(new EventTarget(), {height: window.innerHeight, scale: 1});
  // Must be in place before the render, as `Screen` subscribes to the keyboard when it mounts.
  vi.stubGlobal('visualViewport', view);
  setBrowserOs('ios');
  onTestFinished(() => setBrowserOs('web'));
  render(
    <SafeAreaInsetsContext.Provider value={{top: 20, bottom, left: 0, right: 0}}>
      <Screen footer={<Text>CONTINUE</Text>}>{null}</Screen>
    </SafeAreaInsetsContext.Provider>,
  );
  act(() => {
    view.height -= 336;
    view.dispatchEvent(new Event('resize'));
  });
  expect(getComputedStyle(screen.getByText('CONTINUE').parentElement!).paddingBottom).toBe(room);
});
