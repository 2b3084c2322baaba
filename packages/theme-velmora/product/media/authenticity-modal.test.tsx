/*
 * Makes sure that the message for a card that fails to load can be read, with either of the
 * modal's two flags set. The mocked module never settles, the fake clock runs ahead, and the
 * ground behind the message is then compared with white.
 */
import {act, render, screen} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {testPage} from '#/commerce/product-lists/testing';
import {OverlayRoot} from '#/platform/overlays';
import {AuthenticityReturnModal} from './authenticity-modal';

// The browser's later script is on its way.
vi.mock('../../views.later', () => new Promise(() => {}));

/**
 * Climbs from the element to the nearest ancestor that paints a ground. No colour, transparent and
 * rgba(0, 0, 0, 0) all count as see-through.
 */
const groundOf = (element: Element | null): string | undefined => {
  if (!element) return undefined;
  const {backgroundColor} = getComputedStyle(element);
  return /^$|, 0\)$|transparent/.test(backgroundColor) ? groundOf(element.parentElement) : backgroundColor;
};

test.each(['authenticModalOpen', 'easyReturnModalOpen'])('with %s, a card that does not come says so on white', async (open) => {
  // The real clock is booked to come back at once, so it does so even when the test fails.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const closed = {authenticModalOpen: false, easyReturnModalOpen: false, handleModalClose() {}};
  render(
    <OverlayRoot>
      <AuthenticityReturnModal {...closed} {...{[open]: true}} />
    </OverlayRoot>,
    testPage(),
  );
  // Inside act, React applies the updates that the timers set off before the text is looked up.
  await act(() => vi.advanceTimersByTimeAsync(20_000));
  expect(groundOf(screen.getByText('Something went wrong'))).toBe('rgb(255, 255, 255)');
});
