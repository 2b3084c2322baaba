/*
 * Checks which address a named picture is drawn from, which names have a picture and when a press
 * runs the second action. `configure` puts the shop's pictures into the plugin store, the mocked
 * prefetchImage decides which of them can be reached, and addressOf reads the result from the
 * drawn page.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {CorvanaRemoteImage, CorvanaRemoteTouchableImage, hasImage} from './remote-image';

const reachable = 'https://cdn.example/logo.png';

// jsdom loads no pictures.
vi.mock('#/platform/images', async (original) => ({
  ...(await original<object>()),
  // vi.mock is hoisted above the constant `reachable`, which may therefore be read only when the
  // function is called, not while the mock is built.
  prefetchImage: async (url: string) => url === reachable,
}));

function configure(...images: {key: string; media?: {url?: string}}[]) {
  appPluginStoreApi().setPlugins({'corvana-files': {id: 'corvana-files', settings: {images}}});
}

// Without arguments the list is empty, so pictures of one test do not reach the next.
beforeEach(() => configure());

async function addressOf(name: string) {
  const {container} = render(<CorvanaRemoteImage name={name} resizeMode="contain" />);
  // Lets the pending prefetch answer and its result be drawn before the address is read.
  await act(async () => {});
  return [...container.querySelectorAll('img')].at(-1)?.getAttribute('src');
}

test('the shop replaces built-in pictures by its own, unless these cannot be reached', async () => {
  const builtIn = await addressOf('LOGIN_LOGO');
  expect(builtIn).toBeTruthy();
  configure({key: 'LOGIN_LOGO', media: {url: 'https://gone.example/logo.png'}});
  expect(await addressOf('LOGIN_LOGO')).toBe(builtIn);
  // The reachable address must win over the unreachable one before it and the entry without media
  // after it.
  configure(
    {key: 'LOGIN_LOGO', media: {url: 'https://old.example/logo.png'}},
    {key: 'LOGIN_LOGO', media: {url: reachable}},
    {key: 'LOGIN_LOGO'},
  );
  expect(await addressOf('LOGIN_LOGO')).toBe(reachable);
});

test('names that have a picture', () => {
  configure({key: 'APP_TITLE_IMAGE_DARK', media: {url: reachable}}, {key: 'APP_TITLE_IMAGE_LIGHT'});
  expect(['APP_TITLE_IMAGE', 'APP_TITLE_IMAGE_DARK'].every(hasImage)).toBe(true);
  // The first name has an entry but no address; 'constructor' is found on any plain object unless
  // only its own keys count.
  expect(['APP_TITLE_IMAGE_LIGHT', 'constructor'].some(hasImage)).toBe(false);
});

test('every third press of a picture runs its other action', () => {
  const onAction = vi.fn();
  render(
    <CorvanaRemoteTouchableImage
      onAction={onAction}
      attributes={{
        name: 'LOGIN_LOGO',
        corvanaAction: {action: 'usual'},
        conditionalClick: true,
        conditionalClickCount: 3,
        conditionalClickAction: {action: 'other'},
      }}
    />,
  );
  // The fourth press shows that the count begins anew after the third.
  for (let press = 1; press <= 4; press++) fireEvent.click(screen.getByRole('button'));
  expect(onAction.mock.calls.map(([{action}]) => action)).toEqual(['usual', 'usual', 'other', 'usual']);
});
