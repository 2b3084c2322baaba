/*
 * A form whose loader rejects must end up offering RETRY, which appears only after the first
 * render, hence the awaited findByText.
 */
import {render, screen} from '@testing-library/react';
import {test, vi} from 'vitest';
import type {BlockViewProps} from '#/corvana-core/types';
import {laterForm} from './later-form';

test('a form that cannot be fetched can be asked for again', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const Login = laterForm(() => Promise.reject(new Error('The script is gone')));
  render(<Login {...({} as BlockViewProps)} />);
  await screen.findByText('RETRY');
});
