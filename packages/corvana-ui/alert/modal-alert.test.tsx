/*
 * Drives the alert through its store, as code outside the components does, and checks what the
 * mounted provider draws. One provider serves both alerts, so the second shows whether anything of
 * the first is left over.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {ModalAlertProvider, useAlertStore} from './modal-alert';

test('the alert shows texts and buttons until it is closed', async () => {
  render(<ModalAlertProvider />);
  const onPress = vi.fn();
  const {show} = useAlertStore.getState();
  act(() =>
    show({title: 'Leave?', message: 'Your cart stays.', leftButton: {title: 'Stay'}, rightButton: {title: 'Leave', onPress}}),
  );
  await screen.findByText('Your cart stays.');
  fireEvent.click(screen.getByText('Leave'));
  expect(onPress).toHaveBeenCalledOnce();
  // The dialog is still open here, since the press on "Leave" did not close it. Leaving out both
  // buttons must remove the earlier ones.
  act(() => show({title: 'Sign out?', message: 'See you soon.'}));
  expect(screen.queryByText('Your cart stays.')).toBeNull();
  expect(screen.getAllByRole('button')).toEqual([screen.getByTestId('alert-close')]);
  fireEvent.click(screen.getByTestId('alert-close'));
  await waitFor(() => expect(screen.queryByText('See you soon.')).toBeNull());
  expect(useAlertStore.getState().alterDataState).toEqual({});
});
