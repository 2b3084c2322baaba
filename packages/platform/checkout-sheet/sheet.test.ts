/*
 * Drives the sheet's port through a recording SDK, to pin down which calls reach it while a
 * checkout is open and which wait for its end.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {resetSdks} from '#/platform/sdk';
import {checkoutSheet, configureSheet, connectCheckoutSheet, type tell} from './sheet';

// The port, its listeners and the last configuration outlive a test, so they are reset along with
// the clock.
afterEach(() => {
  vi.useRealTimers();
  resetSdks();
});

/** An SDK that writes down what it is asked for. */
function connect() {
  const asked: string[] = [];
  const note = (name: string) => () => void asked.push(name);
  let give!: typeof tell;
  connectCheckoutSheet((given) => {
    give = given;
    return {
      present: (url) => void asked.push(url),
      preload: note('preload'),
      invalidate: note('invalidate'),
      configure: note('configure'),
    };
  });
  return {asked, close: () => give('close', undefined)};
}

test('while a checkout stands, the SDK neither loads nor forgets one; what it has to forget it is told at the end', async () => {
  vi.useFakeTimers();
  const {asked, close} = connect();
  let changes = 0;
  const change = () => {
    checkoutSheet.preload('first');
    checkoutSheet.invalidate();
    // The counter makes each configuration differ from the last, as an equal one would not be
    // passed on.
    configureSheet({colorScheme: `${changes++}`});
  };
  change();
  // `splice(0)` also empties the record, so each check sees only the calls since the one before.
  expect(asked.splice(0)).toEqual(['preload', 'invalidate', 'configure']);
  checkoutSheet.present('first');
  // Outlasts the 2000 ms for which `present` stays pending.
  await vi.advanceTimersByTimeAsync(5000);
  change();
  expect(asked.splice(0)).toEqual(['first']);
  close();
  expect(asked.splice(0)).toEqual(['invalidate', 'configure']);

  // Nobody tells of the end when the system has closed the sheet.
  checkoutSheet.present('second');
  await vi.advanceTimersByTimeAsync(5000);
  change();
  // Opening the next checkout first pays what is owed from the last, hence "invalidate" and
  // "configure" before "third".
  checkoutSheet.present('third');
  await vi.advanceTimersByTimeAsync(5000);
  expect(asked).toEqual(['second', 'invalidate', 'configure', 'third']);
});
