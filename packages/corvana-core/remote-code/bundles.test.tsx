import {fireEvent, render, screen, waitFor} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {addFilter} from '../hooks/hooks';
import {adoptBuildConfig} from '../settings/build-config';
import {dynamicRequire, loadBundle, registerLaterModule, registerModule, resetCodeCache} from './bundles';
import {RemoteComponent} from './remote-component';

/** Trusted hosts answer over a secure connection only, so the network itself is played here. */
const network = vi.fn();
function serve(code: string, {status = 200, url}: {status?: number; url?: string} = {}) {
  network.mockImplementation(async (address: string) =>
    Object.defineProperty(new Response(code, {status}), 'url', {value: url ?? address}),
  );
}

beforeEach(() => {
  adoptBuildConfig({projectApiBaseUrl: 'https://{projectId}.shop.example', project_id: '1001'});
  vi.stubGlobal('fetch', network);
  for (const method of ['log', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  resetCodeCache();
  network.mockReset();
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

const url = 'https://1001.shop.example/bundle.js';

test('a bundle is fetched and run once, and may require what is in the module table', async () => {
  registerModule('paws', () => ({count: 4}));
  serve('exports.paws = require("paws").count; exports.other = require("fs");');
  const first = await loadBundle({url});
  expect(first).toEqual({paws: 4, other: undefined});
  expect(await loadBundle({url})).toBe(first);
  expect(network).toHaveBeenCalledTimes(1);
  expect(dynamicRequire('toString')).toBeUndefined();
});

test('a bundle waits for a module that comes later, if it names it', async () => {
  const fetchModule = vi
    .fn()
    .mockRejectedValueOnce(new Error('No network'))
    .mockResolvedValue({default: {count: 1}});
  registerLaterModule('tail', fetchModule);
  serve('exports.ran = true');
  expect(await loadBundle({url, bundleId: 'other'})).toEqual({ran: true});
  serve('exports.tails = require("tail")?.count;');
  expect(await loadBundle({url})).toBeUndefined();
  expect(await loadBundle({url})).toEqual({tails: 1});
});

test.each(['http://1001.shop.example/b.js', 'https://evil.example/b.js', 'https://1001.shop.example@evil.example/b.js', 'b.js'])(
  '%s is not trusted',
  async (address) => {
    serve('exports.ran = true');
    expect(await loadBundle({url: address})).toBeUndefined();
    expect(network).not.toHaveBeenCalled();
  },
);

test.each([
  ['an error page', {status: 500}],
  ['a redirect to another host', {url: 'https://evil.example/b.js'}],
])('%s is neither run nor kept', async (_, answer) => {
  serve('exports.ran = "wrong"', answer);
  expect(await loadBundle({url})).toBeUndefined();
  serve('exports.ran = "right"');
  expect(await loadBundle({url})).toEqual({ran: 'right'});
});

test('a bundle that fails runs again the next time, without being fetched', async () => {
  const attempt = vi.fn().mockImplementationOnce(() => {
    throw new Error('not yet');
  });
  registerModule('attempt', () => attempt());
  serve('require("attempt"); exports.done = true;');
  expect(await loadBundle({url})).toBeUndefined();
  expect(await loadBundle({url})).toEqual({done: true});
  expect(network).toHaveBeenCalledTimes(1);
});

test('a remote component that fails leaves a gap, and developers can reload it', async () => {
  addFilter('is_developer_mode_active', 'test', () => true);
  serve('exports.Card = () => { throw new Error("no"); };');
  render(<RemoteComponent url={url} componentName="Card" props={{name: 'Brisko'}} />);
  await waitFor(() => expect(console.error).toHaveBeenCalledWith('A remote component failed', expect.any(Error)));
  serve('exports.Card = ({name}) => "Hello " + name;');
  fireEvent.click(screen.getByText('Reload'));
  expect(await screen.findByText('Hello Brisko')).toBeTruthy();
});
