import {act, render, screen} from '@testing-library/react';
import {createRef} from 'react';
import {expect, test, vi} from 'vitest';
import {Text} from '../views';
import {Carousel, type CarouselHandle} from '.';
// Loaded here, so that no test waits for it.
import './pages.later';

test('a page that is asked for before the pages can move is shown, and they go on from there', async () => {
  const handle = createRef<CarouselHandle>();
  const onIndex = vi.fn();
  const draw = (name: string) => <Text>{name}</Text>;
  render(
    <Carousel items={['food', 'toys', 'beds']} draw={draw} pageWidth={390} height={200} handle={handle} onIndex={onIndex} />,
  );
  act(() => handle.current!.scrollTo(2));
  act(() => handle.current!.scrollTo(7));
  screen.getByText('beds');
  expect(screen.queryByText('toys')).toBeNull();
  expect(onIndex.mock.calls).toEqual([[2]]);

  await screen.findByText('toys');
  expect(handle.current!.index()).toBe(2);
  const isInReach = (name: string) => !screen.getByText(name).closest('[inert], [aria-hidden="true"]');
  expect(['beds', 'toys'].map(isInReach)).toEqual([true, false]);
});

test('what the pages show stays at rest while only their surroundings change', async () => {
  const items = ['food', 'toys'];
  const draw = vi.fn((name: string) => <Text>{name}</Text>);
  const carousel = (testID: string) => <Carousel items={items} draw={draw} pageWidth={390} height={200} testID={testID} />;
  const {rerender} = render(carousel('one'));
  await screen.findByText('toys');
  draw.mockClear();
  rerender(carousel('other'));
  screen.getByTestId('other');
  expect(draw).not.toHaveBeenCalled();
});
