import {render, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {Html} from './index';

test('the plain text leaves the room that its paragraphs and lists will need, but where the page wants none', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.doMock('./renderer', () => Promise.reject(new Error('No network')));
  const html = 'Food<p>Dry</p> <ul><li>Chicken</li><li>Lamb</li></ul>';
  render(<Html html={html} width={300} baseStyle={{fontSize: 12}} tagStyles={{p: {margin: 0}}} />);
  const roomOf = (text: string) => getComputedStyle(screen.getByText(text)).marginTop;
  expect(['Food', 'Dry', 'Chicken Lamb'].map(roomOf)).toEqual(['0px', '0px', '12px']);
});

test.each([
  ['<!-- <p>Was ₹999</p> --><p>Now ₹799</p><script>write("<p>Ad</p>")</script>', 'Now ₹799'],
  ['<ul>\n  <li>Chicken\n    meal</li>\n  <li>Lamb</li>\n</ul>\n', 'Chicken meal\nLamb'],
  ['<div>\n<div>Dry</div>\n</div><h2>Wet</h2>\n', 'Dry\nWet'],
])('the plain text of %j holds only what will be seen, in as many lines', (html, shown) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.doMock('./renderer', () => Promise.reject(new Error('No network')));
  const {container} = render(<Html html={html} width={300} />);
  expect(container.textContent).toBe(shown);
});

test('a text stands there plain at once, for as long as its renderer cannot be fetched', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.doMock('./renderer', () => Promise.reject(new Error('No network')));
  render(<Html html="<p>Cat &amp; <b>dog</b><br>food</p>" width={300} />);
  screen.getByText('Cat & dog food');
  await waitFor(() => expect(warn).toHaveBeenCalled());
  screen.getByText('Cat & dog food');

  vi.doMock('./renderer', () => ({default: () => 'formatted'}));
  const {container} = render(<Html html="<p>Treats</p>" width={300} />);
  await waitFor(() => expect(container.textContent).toBe('formatted'));
});

test('a text without tags and entities does without the renderer', () => {
  vi.doMock('./renderer', () => ({default: () => 'formatted'}));
  render(<Html html={'Add ₹102 more\n to get it free '} width={300} testID="plain" />);
  expect(screen.getByTestId('plain').textContent).toBe('Add ₹102 more to get it free');
});
