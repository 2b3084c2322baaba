import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {LayoutIcon} from './layout-icon';

test.each([
  [3, '3'],
  ['12', '12'],
  [0, ''],
  ['0', ''],
  [undefined, ''],
])('count %j shows %j', (itemCount, shown) => {
  render(<LayoutIcon clientId="cart" attributes={{iconName: 'shopping-bag', itemCount}} />);
  expect(screen.getByTestId('cart').textContent).toBe(shown);
});

test('a press runs the action, or the handler where nothing can run actions', () => {
  const [onAction, onPress] = [vi.fn(), vi.fn()];
  const corvanaAction = {action: 'OPEN_CART'};
  const {rerender} = render(<LayoutIcon clientId="cart" attributes={{corvanaAction}} onPress={onPress} onAction={onAction} />);
  fireEvent.click(screen.getByTestId('cart'));
  expect(onAction).toHaveBeenCalledExactlyOnceWith(corvanaAction);
  expect(onPress).not.toHaveBeenCalled();
  rerender(<LayoutIcon clientId="cart" attributes={{corvanaAction}} onPress={onPress} />);
  fireEvent.click(screen.getByTestId('cart'));
  expect(onPress).toHaveBeenCalledOnce();
});
