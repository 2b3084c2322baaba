/** The plugins that act on the app as a whole. */
import {expect, test, vi} from 'vitest';
import {emitEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {reusableBlockStoreApi} from '#/corvana-core/pages/stored-pages';
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import {connectFirebase} from '#/platform/firebase';
import {deviceStore} from '#/platform/storage';
import {pause} from '#/platform/time';
import {shouldForceUpdate} from './app-force-update/plugin';
import {injectBlocksAtIndex} from './corvana-inject-blocks/plugin';
import {askForReview} from './in-app-review/plugin';
import {blocksWithIds, edited, idsOf, startPlugins} from './testing';

/**
 * Mock factories are lifted above the imports, so the object they return has to be hoisted too;
 * both modules share it.
 */
const phone = vi.hoisted(() => ({
  requestPermissions: vi.fn(async () => ({})),
  canReview: vi.fn(async () => true),
  requestReview: vi.fn(async () => true),
}));
vi.mock('#/platform/permissions', () => phone);
vi.mock('#/platform/store-review', () => phone);
for (const method of ['error', 'log'] as const) vi.spyOn(console, method).mockImplementation(() => {});

// Whatever key is asked for, the remote text is home-cats.
connectFirebase({remoteValues: {text: () => 'home-cats'}});
const injection = {pageId: 'home', reusable_block_id: 'note', enable: true};
// The plugins start once for the whole file, so the tests below share their hooks and what they
// store.
await startPlugins({
  'app-permissions': {},
  'firebase-remote-config': {},
  'in-app-review': {ask_for_review: '1', trigger_when: 'ordered', max_try: '2'},
  'corvana-functions': {
    corvana_functions: ['return input + "a"', 'throw new Error()', 'return input + "b"'].map((code) => ({
      type: 'validate-checkout',
      code,
    })),
  },
  'corvana-inject-blocks': {
    enable_inject: true,
    block_list: [
      {...injection, block_position: '1'},
      {...injection, where_to_place_block: 'sticky_footer'},
      {...injection, where_to_place_block: 'sticky_header', enable: false},
      {...injection, where_to_place_block: 'sticky_header', reusable_block_id: 'unknown'},
    ],
  },
});

// Only the boolean true switches the check on, an empty minimum asks for nothing, and the iOS row
// is false because the settings hold no iOS switch.
test.each<[string, unknown, unknown, boolean]>([
  ['android', true, '3400', true],
  ['android', true, '3318', false],
  ['android', 'true', '3400', false],
  ['android', true, '', false],
  ['ios', true, '3400', false],
])(
  'build 3318 on %s, where Android has the switch %j and the minimum %j, is too old: %s',
  (platform, isOn, minimum, isTooOld) => {
    const serverConfig = {force_update_android: isOn, android_minimum_app_version_required: minimum};
    expect(shouldForceUpdate({serverConfig, platform, current_version_code: '3318'})).toBe(isTooOld);
  },
);

test('what a page needs is asked for in one request, each kind once', () => {
  emitEvent('ensure-permissions', [], {});
  emitEvent(
    'ensure-permissions',
    ['speechRecognition', 'camera', 'camera', 'contacts'].map((value) => ({value})),
    {},
  );
  // The single call shows that the empty list asked for nothing. The order is that of the plugin's
  // own table, not of the page; the second camera and the unknown contacts fall away.
  expect(phone.requestPermissions.mock.calls).toEqual([[['camera', 'speech']]]);
});

test('a remote value chooses the home page', () => {
  expect(applyFilters('home-page-id', 'home')).toBe('home-cats');
});

test('a review is asked for as often as the shop allows, where the phone offers one', async () => {
  await askForReview(undefined);
  // The next check finds no review on offer; even so the requests come to two, as max_try allows.
  phone.canReview.mockResolvedValueOnce(false);
  for (const _ of [1, 2, 3, 4]) emitEvent('ordered');
  // The events are not awaited, so their handlers get time to store the count.
  await pause(50);
  expect([phone.requestReview.mock.calls.length, await deviceStore.get('corvana_reviews_try')]).toEqual([2, '2']);
});

test('configured functions run in their order, past one that fails', async () => {
  // The empty text becomes a, the second function throws and leaves it so, and the third makes it
  // ab.
  expect(await corvanaFunctions.runCorvanaFunction('validate-checkout', '')).toBe('ab');
});

test('reusable blocks are put into their page once, as copies', () => {
  const blocks = blocksWithIds('note');
  reusableBlockStoreApi().getState().addReusableBlock('note', {blocks});
  const page = edited('home', {blocks: blocksWithIds('a', 'b')});
  // Position 1 puts the note between a and b. The header stays undefined: one of its entries is
  // disabled and the other names a block that was never added.
  expect([idsOf(page), idsOf(page.stickyFooter), page.stickyHeader]).toEqual([['a', 'note', 'b'], ['note'], undefined]);
  expect(page.blocks?.[1]).not.toBe(blocks[0]);
  expect(edited('cart', {})).toEqual({});
});

// An index past the end appends, -1 counts back from the end, and text that is no number means the
// start. The injected a is dropped, since the page already has that id.
test.each([
  ['7', 'abx'],
  [-1, 'axb'],
  ['top', 'xab'],
])('blocks put in at %j give %s', (index, order) => {
  const blocks = injectBlocksAtIndex({currentBlocks: blocksWithIds('a', 'b'), index, blocks: blocksWithIds('x', 'a')});
  expect(idsOf({blocks})?.join('')).toBe(order);
});
