import {render, screen} from '@testing-library/react';
import {test, vi} from 'vitest';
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
