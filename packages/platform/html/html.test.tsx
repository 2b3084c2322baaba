import {render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {Html} from './index';

test('a text whose renderer cannot be fetched is shown plain, and the next text asks again', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.doMock('./renderer', () => Promise.reject(new Error('No network')));
  render(<Html html="<p>Cat &amp; <b>dog</b></p><p>food</p>" width={300} />);
  await screen.findByText('Cat & dog food');

  vi.doMock('./renderer', () => ({default: () => 'formatted'}));
  render(<Html html="<p>Treats</p>" width={300} />);
  await screen.findByText('formatted');
});

test('a text without tags and entities does without the renderer', () => {
  vi.doMock('./renderer', () => ({default: () => 'formatted'}));
  render(<Html html={'Add ₹102 more\n to get it free '} width={300} testID="plain" />);
  expect(screen.getByTestId('plain').textContent).toBe('Add ₹102 more to get it free');
});
