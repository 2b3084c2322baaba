/** For the tests: an app that was not closed. */
import {act} from '@testing-library/react';
import {onTestFinished, vi} from 'vitest';

const HOUR = 3_600_000;

/** The shopper sees the app again after so many hours. The timers go on as they do. */
export async function comeBackAfter(hours: number): Promise<void> {
  const now = Date.now();
  const clock = vi.spyOn(Date, 'now').mockImplementation(() => now + hours * HOUR);
  onTestFinished(() => clock.mockRestore());
  await act(async () => void document.dispatchEvent(new Event('visibilitychange', {bubbles: true})));
}
