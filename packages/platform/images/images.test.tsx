import {fireEvent, render} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {Image} from './index';

test('a picture that failed leaves nothing behind that would keep its page in memory', () => {
  const [added, removed] = [vi.spyOn(window, 'addEventListener'), vi.spyOn(window, 'removeEventListener')];
  const listeners = ({mock}: typeof added | typeof removed) =>
    mock.calls.filter(([name]) => name === 'online').map(([, run]) => run);
  const {container, unmount} = render(<Image source="https://shop.example/missing.png" />);
  fireEvent.error(container.querySelector('img')!);
  expect(listeners(added)).not.toEqual([]);
  unmount();
  expect(listeners(removed)).toEqual(listeners(added));
});
