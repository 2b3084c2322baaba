/*
 * Runs the actions against platform doubles that all report to one spy, `asked`, with the kind of
 * request as the first argument. Messages to the shopper go through the `handleAction` double
 * instead. The tests share both spies, so their calls are cleared after each one.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import type {Action, ActionContext} from '#/corvana-core/types';
import {copyToClipboard, openOutside, shareItem} from './outside';

/**
 * Hoisted because Vitest moves the `vi.mock` calls below above the imports. It returns a promise,
 * since `openOutside` chains `catch` on the answer of `openUrl`.
 */
const asked = vi.hoisted(() => vi.fn(async (_what: string, ..._details: unknown[]): Promise<unknown> => true));
vi.mock('#/platform/links', () => ({openUrl: (url: string) => asked('open', url)}));
vi.mock('#/platform/share', () => ({shareText: (content: object) => asked('share', content)}));
vi.mock('#/platform/clipboard', () => ({copyText: (text: string) => asked('copy', text)}));
vi.mock('#/platform/overlays', () => ({showAlert: (title: string) => asked('alert', title)}));

const handleAction = vi.fn(async (_action?: Action | null): Promise<unknown> => undefined);
const context: ActionContext = {handleAction};
/**
 * Rejects only the next request, of whatever kind: after a refused share, the alert that tells of
 * it gets through.
 */
const refuse = () => asked.mockRejectedValueOnce(new Error('No'));

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  vi.clearAllMocks();
});

// Params hide the address beside them even when they are empty, so the third case asks for
// undefined and not for tel:3.
test.each([
  [{params: {value: 'tel:1', url: 'tel:2'}, url: 'tel:3'}, 'tel:1'],
  [{params: {url: 'tel:2'}, url: 'tel:3'}, 'tel:2'],
  [{params: {}, url: 'tel:3'}, undefined],
  [{url: 'tel:3'}, 'tel:3'],
])('%j opens %j', (action, address) => {
  openOutside(action, context);
  expect(asked).toHaveBeenCalledWith('open', address);
});

test('the shopper reads that nothing has opened an address', async () => {
  refuse();
  openOutside({url: 'fax:1'}, context);
  const params = {title: 'This link could not be opened'};
  // `openOutside` returns before the refusal is handled, so the message has to be waited for.
  await vi.waitFor(() => expect(handleAction.mock.calls).toEqual([[{action: 'SHOW_MESSAGE', params}]]));
});

test('a product is shared with its address, and a failure is told', async () => {
  const url = 'https://shop.example/products/ball';
  await shareItem({params: {message: 'Look', url}});
  expect(asked).toHaveBeenLastCalledWith('share', {message: `Look  ${url}`, url});
  refuse();
  await shareItem({params: {message: 'Look'}});
  expect(asked).toHaveBeenLastCalledWith('alert', 'No');
});

test.each([
  [{params: {text: 'PAWS10'}}, 'Copied to clipboard'],
  [{text: 'PAWS10', title: 'Use it in the cart'}, 'Use it in the cart'],
  [{params: {}}, undefined],
])('copying %j says %j', async (action, title) => {
  await copyToClipboard(action, context);
  // Without a text the action ends early: nothing is copied and nothing is said.
  expect(asked.mock.calls).toEqual(title ? [['copy', 'PAWS10']] : []);
  expect(handleAction.mock.calls).toEqual(title ? [[{action: 'SHOW_MESSAGE', params: {title}}]] : []);
});

test('a clipboard that refuses is no success', async () => {
  refuse();
  await copyToClipboard({text: 'PAWS10', title: 'Copied'}, context);
  expect(handleAction.mock.calls).toEqual([[{action: 'SHOW_MESSAGE', params: {title: 'Something went wrong'}}]]);
});
