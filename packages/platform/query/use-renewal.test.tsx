/*
 * Checks `useRenewal` on a fake clock, in a stack of pages and in a single hook. `ask` notes what
 * is read and fails as often as `failures` says, and a `visibilitychange` event stands for the
 * shopper's return. `askedAfter` lets one thing happen and gives what was read within three
 * seconds of it.
 */
import {act, render, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {createStackNavigator, NavigationContainer, navigationRef, push, useRoute} from '../navigation';
import {useRenewal} from './use-renewal';

const Stack = createStackNavigator();
let asked: string[] = [];
let failures = 0;

/**
 * With `failures` at 2 the first two readings fail and the third succeeds. The count then falls
 * below zero, which no longer fails anything.
 */
async function ask(what: string) {
  asked.push(what);
  if (failures-- > 0) throw new Error('No network');
}

function Page() {
  const {title} = useRoute()!.params as {title: string};
  useRenewal(() => ask(title));
  return null;
}

const minutes = (count: number) => act(() => vi.advanceTimersByTimeAsync(60_000 * count));
const comeBack = () => void document.dispatchEvent(new Event('visibilitychange'));
async function askedAfter(happens: () => void) {
  asked = [];
  act(happens);
  // 0.05 minutes are 3 seconds, less than the 8 seconds after which `useRetries` first tries again
  // by itself.
  await minutes(0.05);
  return asked;
}

beforeEach(() => {
  vi.useFakeTimers();
  // `useRenewal` warns of each reading that fails, and the second test makes two fail on purpose.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  failures = 0;
});
afterEach(() => void vi.useRealTimers());

test('what a page shows is read again when the shopper comes back to it after half an hour, on pages below only then', async () => {
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Product" component={Page} initialParams={{title: 'home'}} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await minutes(20);
  expect(await askedAfter(comeBack)).toEqual([]);
  await askedAfter(() => push('Product', {title: 'ball'}));
  // By now "home" was read over 35 minutes ago, but it is covered; "ball" in front is only 15
  // minutes old. So neither is read.
  await minutes(15);
  expect(await askedAfter(comeBack)).toEqual([]);
  await minutes(600);
  expect(await askedAfter(comeBack)).toEqual(['ball']);
  expect(await askedAfter(comeBack)).toEqual([]);
  expect(await askedAfter(() => navigationRef.goBack())).toEqual(['home']);
  expect(await askedAfter(comeBack)).toEqual([]);
});

test('a phone that has no network yet when it is woken reads a moment later, and a short way out meanwhile asks for nothing', async () => {
  renderHook(() => useRenewal(() => ask('list')));
  await minutes(600);
  failures = 2;
  expect(await askedAfter(comeBack)).toEqual(['list']);
  expect(await askedAfter(comeBack)).toEqual(['list']);
  // Two failures in a row make the pause 8 * 2 = 16 seconds. The third reading falls within this
  // minute and succeeds, which ends the retries.
  await minutes(1);
  expect(asked).toEqual(['list', 'list']);
  await minutes(20);
  expect(await askedAfter(comeBack)).toEqual([]);
});
