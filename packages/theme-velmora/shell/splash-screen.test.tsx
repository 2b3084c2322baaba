/*
 * Checks that the splash shows a video before a picture, and neither when the settings name none.
 */
import {render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {setSettings} from '../settings/settings';
import {SplashScreen} from './splash-screen';

// Replaces the player with a plain element that keeps the test id by which the query finds it.
vi.mock('#/platform/video', () => ({Video: ({testID}: {testID: string}) => <div data-testid={testID} />}));

test.each([
  [{showSplashScreen: '1', splash_url: 'a.mp4', splash_url_image: 'a.png'}, ['splash-video']],
  [{showSplashScreen: 1, splash_url: '', splash_url_image: 'a.png'}, ['splash-picture']],
  [{showSplashScreen: '1'}, []],
])('%j shows %j', (settings, shown) => {
  setSettings(settings);
  render(<SplashScreen />);
  expect(screen.queryAllByTestId(/^splash-/).map(({dataset}) => dataset.testid)).toEqual(shown);
});
