/*
 * Follows the carousel from the still page it first draws to the moving pages that replace it,
 * then through handle, keyboard, autoplay and drag. The carousel tests first wait for a page that
 * the still view leaves out, which shows that the moving pages are in place. They run on real
 * timers, so their pauses are measured against the autoplay times. The dots are tested by
 * themselves.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {createRef} from 'react';
import {expect, test, vi} from 'vitest';
import {pause} from '../time';
import {Text, Touchable} from '../views';
import {Carousel, type CarouselHandle} from '.';
// Loaded here, so that no test waits for it.
import './pages.later';
import {Dots} from './dots';

test('a page that is asked for before the pages can move is shown, and they go on from there', async () => {
  const handle = createRef<CarouselHandle>();
  const onIndex = vi.fn();
  const draw = (name: string) => <Text>{name}</Text>;
  render(
    <Carousel items={['food', 'toys', 'beds']} draw={draw} pageWidth={390} height={200} handle={handle} onIndex={onIndex} />,
  );
  // The still page answers this itself: it makes page 2 its first and reports it. Index 7 is not
  // among the three items, so the next call changes and reports nothing.
  act(() => handle.current!.scrollTo(2));
  act(() => handle.current!.scrollTo(7));
  screen.getByText('beds');
  expect(screen.queryByText('toys')).toBeNull();
  expect(onIndex.mock.calls).toEqual([[2]]);

  await screen.findByText('toys');
  // The wanted page is kept above both views, so it outlasts the change from one to the other.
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
  // Forgets the draws of the still page and of the first moving ones; from here on any call is a
  // needless one. Items and draw function stay the same objects, only the test ID differs.
  draw.mockClear();
  rerender(carousel('other'));
  screen.getByTestId('other');
  expect(draw).not.toHaveBeenCalled();
});

test('the page that the Tab key visits comes to the front and stays; the others come again when it has left', async () => {
  const onIndex = vi.fn();
  render(
    <Carousel
      items={['food', 'toys', 'beds']}
      draw={(name) => <Touchable testID={name} />}
      pageWidth={390}
      slideWidth={300}
      height={200}
      loop
      autoplayMs={700}
      onIndex={onIndex}
    />,
  );
  const beds = await screen.findByTestId('beds');
  // Calling focus() sends no key, so the Tab press that would precede it is sent by hand.
  fireEvent.keyDown(document.body, {key: 'Tab'});
  act(() => beds.focus());
  await waitFor(() => expect(onIndex).toHaveBeenLastCalledWith(2));
  onIndex.mockClear();
  // Long enough for two turns at 700 ms each, so a carousel that had not stopped would have
  // reported another page.
  await act(() => pause(2000));
  expect([document.activeElement, onIndex.mock.calls]).toEqual([beds, []]);
  act(() => beds.blur());
  // With the focus gone the turns resume, and in a loop page 0 follows page 2.
  await waitFor(() => expect(onIndex).toHaveBeenLastCalledWith(0));
});

test('a page that the Tab key visits just as it leaves comes back with the focus', async () => {
  const draw = (name: string) => <Touchable testID={name} />;
  render(<Carousel items={['food', 'toys']} draw={draw} pageWidth={390} height={200} autoplayMs={300} />);
  await screen.findByTestId('toys');
  const [food, page] = [screen.getByTestId('food'), screen.getByTestId('__CAROUSEL_ITEM_0__')];
  // A minus sign in the transform means that the page has begun to slide out to the left. The
  // short interval catches it while it is still moving.
  await waitFor(() => expect(page.style.transform).toContain('-'), {interval: 5});
  fireEvent.keyDown(document.body, {key: 'Tab'});
  act(() => food.focus());
  await waitFor(() => expect(page.getAttribute('aria-hidden')).toBe('true'), {interval: 5});
  // Hidden from screen readers for the moment, but not inert: an inert page would lose the focus
  // that is to bring it back.
  expect(food.closest('[inert]')).toBeNull();
  await waitFor(() => expect(page.getAttribute('aria-hidden')).toBeNull());
});

// A quarter of the 390 wide slide is 97.5. A drag of 90 stays below it and falls back to page 0;
// one of 160 passes it, is given a speed of -390 in place of none, and goes on to page 1.
test.each([
  ['back below a quarter of the width', -90, 0],
  ['on past it', -160, 1],
])('a drag whose moves come too seldom to have a speed goes %s', async (_, distance, page) => {
  // The test window has neither sizes nor pointers that a view could hold on to.
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 390, 200));
  Object.assign(HTMLElement.prototype, {hasPointerCapture: () => true, setPointerCapture() {}, releasePointerCapture() {}});
  const handle = createRef<CarouselHandle>();
  render(<Carousel items={['food', 'toys']} draw={(name) => <Text>{name}</Text>} pageWidth={390} height={200} handle={handle} />);
  const from = await screen.findByText('toys');
  const at = async (type: string, clientX: number) => {
    const event = new MouseEvent(type, {bubbles: true, clientX, clientY: 9, buttons: 1});
    act(() => void from.dispatchEvent(Object.assign(event, {pointerId: 1, pointerType: 'touch'})));
    await act(() => pause(60));
  };
  await at('pointerdown', 300);
  for (const part of [0.2, 0.6, 1]) await at('pointermove', 300 + distance * part);
  await at('pointerup', 300 + distance);
  await waitFor(() => expect(handle.current!.index()).toBe(page));
  // Looks once more after the movement has had time to end, since a page could be reached and then
  // slide back.
  await act(() => pause(600));
  expect(handle.current!.index()).toBe(page);
});

// At most 20 dots are drawn, and the first stands for the page ten before the shown one, held
// between 0 and count - 20. For page 25 of 40 that is 15, so its dot is in place 10; for page 39
// it would be 29, is held at 20, and the dot is in place 19.
test.each([
  [3, 2, 3, 2],
  [40, 0, 20, 0],
  [40, 25, 20, 10],
  [40, 39, 20, 19],
])('of %i pages, page %i has its dot among %i, in place %i', (count, shown, dots, place) => {
  // A width that no other dot has, by which the active one is found.
  const {container} = render(<Dots look={{active: {width: 99}}} count={count} shown={shown} />);
  const widths = [...container.firstElementChild!.children].map((dot) => (dot as HTMLElement).style.width);
  expect([widths.length, widths.indexOf('99px')]).toEqual([dots, place]);
});
