import {render, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {Html} from './index';

test('a text stands there plain at once, for as long as its renderer cannot be fetched', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.doMock('./renderer', () => Promise.reject(new Error('No network')));
  render(<Html html="<p>Cat &amp; <b>dog</b></p><p>food</p>" width={300} />);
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
