import {act, renderHook} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {useAnswer} from './use-answer';

/** A view that asks for the price of a pack, and somebody who answers when they like. */
function openCounter(pack: string | undefined) {
  const asked: {pack: string; say(price?: string): void; fail(error: Error): void}[] = [];
  const ask = (name: string) =>
    new Promise<string | undefined>((say, fail) => void asked.push({pack: name, say, fail} as (typeof asked)[number]));
  const {result, rerender, unmount} = renderHook(({pack}) => useAnswer(pack && {pack}, () => ask(pack!), 'No price:'), {
    initialProps: {pack},
  });
  return {
    asked,
    shown: () => result.current,
    want: (next: string | undefined) => rerender({pack: next}),
    answer: (place: number, price?: string) => act(async () => asked[place]!.say(price)),
    fail: (place: number, error: Error) => act(async () => asked[place]!.fail(error)),
    unmount,
  };
}

test('an answer that comes late replaces no newer one, and the last one is there until the next', async () => {
  const {asked, shown, want, answer} = openCounter('small');
  expect(shown()).toMatchObject({answer: undefined, isLoading: true});
  want('large');
  await answer(1, '₹900');
  await answer(0, '₹100');
  expect(shown()).toMatchObject({answer: '₹900', lastAnswer: '₹900', isLoading: false});

  want('large');
  expect(asked).toHaveLength(2);
  want('small');
  expect(shown()).toMatchObject({answer: undefined, lastAnswer: '₹900', isLoading: true});
  want(undefined);
  await answer(2, '₹100');
  expect(shown()).toMatchObject({answer: undefined, lastAnswer: '₹900', isLoading: false});
  expect(asked).toHaveLength(3);
});

test('a failure is logged and told, and leaves the last answer as an empty answer does', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const {shown, want, answer, fail, unmount} = openCounter('small');
  await answer(0, '₹100');
  const error = new Error('no network');
  want('large');
  await fail(1, error);
  const settled = {isLoading: false, isAwaited: false};
  expect(shown()).toEqual({answer: undefined, lastAnswer: '₹100', error, askAgain: expect.any(Function), ...settled});
  want('huge');
  await answer(2);
  expect(shown()).toEqual({answer: undefined, lastAnswer: '₹100', error: undefined, askAgain: undefined, ...settled});
  want('tiny');
  unmount();
  await fail(3, error);
  expect(log.mock.calls).toEqual(Array(2).fill(['No price:', error]));
});

test('only what has failed is asked again, each time that the page comes back to the front', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const {asked, shown, want, answer, fail} = openCounter('small');
  expect(shown().isAwaited).toBe(true);
  const comeBack = () => act(async () => void document.dispatchEvent(new Event('visibilitychange')));
  for (const place of [0, 1]) {
    await fail(place, new Error('no network'));
    await comeBack();
    expect(asked).toHaveLength(place + 2);
    expect(shown()).toMatchObject({isLoading: true, isAwaited: false});
  }
  await answer(2, '₹100');
  await comeBack();
  expect([asked.length, shown().answer]).toEqual([3, '₹100']);
  want('large');
  expect(shown().isAwaited).toBe(true);
});
