import {expect, test, vi} from 'vitest';
import {addFilter, applyFilters} from '../hooks/hooks';
import {corvana, REGISTRY_HOOKS} from './corvana';

test('the last action registered under a name wins, also over built-in ones; a table put underneath does not', () => {
  const [builtIn, underneath, first, second] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()];
  addFilter(REGISTRY_HOOKS.ACTION, 'local-config', (table) => ({SHARE: underneath, OPEN: underneath, ...table}));
  corvana.actions.registerAction('OPEN', first);
  corvana.actions.registerActions({OPEN: second});
  const table = applyFilters(REGISTRY_HOOKS.ACTION, {SHARE: builtIn, OPEN: builtIn});
  expect(table).toEqual({SHARE: builtIn, OPEN: second});
});

test('a higher priority wins whatever the order of registration', () => {
  corvana.pages.registerPage('p', {title: 'kept'}, 999);
  corvana.pages.registerPages({p: {title: 'later'}, q: {title: 'q'}});
  expect(corvana.inAppPages.getAllPages()).toEqual({p: {title: 'kept'}, q: {title: 'q'}});

  corvana.toolBarIcons.registerToolBarIconForPage('*', {icons: [{name: 'a/kept'}]}, 20);
  corvana.toolBarIcons.registerToolBarIconForPage('*', {icons: []});
  expect(corvana.toolBarIcons.getToolbarIcons()['*']?.icons).toHaveLength(1);
});

test('custom pages are kept by type and name', () => {
  corvana.customPages.registerPages([{type: 'swipe', name: 'a', page: 1}]);
  corvana.customPages.registerPage({type: 'swipe', name: 'b', page: 2});
  expect(corvana.customPages.getPages('swipe')).toEqual({a: 1, b: 2});
  expect(corvana.customPages.getPages('nobody')).toEqual({});
  expect(corvana.customPages.getPage('swipe', 'c')).toBeUndefined();
});

test('server actions run as code; one that does not compile leaves the others', async () => {
  corvana.actions.registerServerActions({
    BROKEN: {code: 'return ((;'},
    EMPTY: {} as never,
    GREET: {code: 'return await deps.greet(action.name);'},
  });
  const actions = corvana.actions.getAllActions();
  expect([actions.BROKEN, actions.EMPTY]).toEqual([undefined, undefined]);
  await expect(actions.GREET?.({name: 'Asha'}, {greet: async (name: string) => `Hi ${name}`} as never)).resolves.toBe('Hi Asha');
});

test('code without imports finds the object as a global', () => {
  expect((globalThis as {___corvana?: unknown}).___corvana).toBe(corvana);
});
