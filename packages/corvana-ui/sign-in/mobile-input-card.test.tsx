/*
 * Checks that the Enter key in the phone field calls onPress once; the long timeout gives the
 * field time to appear.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {MobileInputCard} from './mobile-input-card';

test('Enter sends the number, as the button does', async () => {
  const onPress = vi.fn();
  render(<MobileInputCard onPress={onPress} />);
  fireEvent.keyDown(await screen.findByTestId('mobile-number', {}, {timeout: 5000}), {key: 'Enter'});
  expect(onPress).toHaveBeenCalledOnce();
});
