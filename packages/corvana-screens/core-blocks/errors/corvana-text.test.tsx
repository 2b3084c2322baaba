/*
 * Checks what a text shows and in which colour, and how its pictures are sized when it is drawn
 * with markup. The plain cases can be read right after rendering, while the markup case has to
 * wait.
 */
import {render, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {CorvanaText, type CorvanaTextProps} from './corvana-text';

const markup = '<b>Good</b> dog';
const picture = '<p>Look<img src="https://shop.example/a.png" width="730" height="200"></p>';

test.each<[string, CorvanaTextProps, string]>([
  ['without its markup', {}, 'Good dog'],
  ['as it is written', {striptags: false}, markup],
  ['not at all', {hideText: true}, ''],
])('shows a text %s', (_, props, shown) => {
  const {container} = render(<CorvanaText {...props}>{markup}</CorvanaText>);
  expect(container.textContent).toBe(shown);
});

// A colour given directly beats the status. "constructor" is found on every plain object through
// its prototype, so this case holds the lookup to the palette's own keys.
test.each<[string, CorvanaTextProps, string]>([
  ['its own', {fontColor: 'rgb(1, 2, 3)', status: 'danger'}, 'rgb(1, 2, 3)'],
  ['that of its status', {status: 'danger'}, 'rgb(255, 53, 36)'],
  ['dark for a status that is not there', {status: 'constructor'}, 'rgb(27, 27, 27)'],
])('takes a colour: %s', (_, props, color) => {
  render(<CorvanaText {...props}>{markup}</CorvanaText>);
  expect(getComputedStyle(screen.getByText('Good dog')).color).toBe(color);
});

// The library that draws markup is loaded first, which takes a busy machine a while.
test('wide pictures shrink to the window in proportion', async () => {
  render(<CorvanaText html>{picture}</CorvanaText>);
  const frame = () => document.querySelector('img')?.parentElement as HTMLElement;
  // The picture is halved, 730 by 200 to 365 by 100. The wait ends before the test's own limit of
  // 25 seconds, so a failure reports the sizes found.
  await waitFor(() => expect([frame().style.width, frame().style.height]).toEqual(['365px', '100px']), {timeout: 20_000});
}, 25_000);
