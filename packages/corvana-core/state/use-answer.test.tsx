/*
 * Checks when a view's question is sent, which answer it shows and when a failed question is sent
 * again. Most tests work through a counter that keeps each request open until the test answers or
 * fails it by its place in the list, so answers can arrive in any order. The tests of the pauses
 * use fake timers and count the requests; the last one drives the retry hook directly from an
 * effect.
 */
import {act, renderHook} from '@testing-library/react';
import {useEffect} from 'react';
import {afterEach, expect, test, vi} from 'vitest';
import {HttpError} from '#/platform/http';
import {useRetries} from '#/platform/query/use-retries';
import {useAnswer} from './use-answer';

afterEach(() => void vi.useRealTimers());

/** A view that asks for the price of a pack, and somebody who answers when they like. */
function openCounter(pack: string | undefined) {
  const asked: {pack: string; say(price?: string): void; fail(error: Error): void}[] = [];
  const ask = (name: string) =>
    new Promise<string | undefined>((say, fail) => void asked.push({pack: name, say, fail} as (typeof asked)[number]));
  // Each render passes a new object, so only a comparison by value can tell that the question is
  // the same. Without a pack there is no question.
  const {result, rerender, unmount} = renderHook(({pack}) => useAnswer(pack && {pack}, () => ask(pack!), 'No price:'), {
    initialProps: {pack},
  });
  return {
    asked,
    shown: () => result.current,
    want: (next: string | undefined) => rerender({pack: next}),
    // The asynchronous `act` lets the promise's handlers and the render that follows finish before
    // the test goes on.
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
  // Place 0 is the question about the small pack, which the large one has replaced, so its answer
  // is dropped.
  await answer(0, '₹100');
  expect(shown()).toMatchObject({answer: '₹900', lastAnswer: '₹900', isLoading: false});

  want('large');
  expect(asked).toHaveLength(2);
  want('small');
  expect(shown()).toMatchObject({answer: undefined, lastAnswer: '₹900', isLoading: true});
  // The third request is still open, yet nothing counts as loading once there is no question.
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
  // An answer without content still settles the question: it clears the error and `askAgain`,
  // while `lastAnswer` keeps ₹100.
  await answer(2);
  expect(shown()).toEqual({answer: undefined, lastAnswer: '₹100', error: undefined, askAgain: undefined, ...settled});
  want('tiny');
  unmount();
  await fail(3, error);
  // One entry is for "large", the other for "tiny", which failed after the view was gone:
  // unmounting stops the change of state but not the log.
  expect(log.mock.calls).toEqual(Array(2).fill(['No price:', error]));
});

test('only what has failed is asked again, each time that the page comes back to the front, and shows it only after a press', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const {asked, shown, want, answer, fail} = openCounter('small');
  expect(shown().isAwaited).toBe(true);
  const comeBack = () => act(async () => void document.dispatchEvent(new Event('visibilitychange')));
  for (const place of [0, 1]) {
    await fail(place, new Error('no network'));
    await comeBack();
    // One request at the start and one for each return: two after place 0, three after place 1.
    expect(asked).toHaveLength(place + 2);
    expect(shown()).toMatchObject({isLoading: false, isAwaited: false, askAgain: expect.any(Function)});
    act(() => shown().askAgain!());
    expect(shown()).toMatchObject({isLoading: true, isAwaited: false, askAgain: undefined});
    // The return has already sent an attempt, so the press only shows the loading and sends
    // nothing more.
    expect(asked).toHaveLength(place + 2);
  }
  await answer(2, '₹100');
  await comeBack();
  expect([asked.length, shown().answer]).toEqual([3, '₹100']);
  want('large');
  expect(shown().isAwaited).toBe(true);
});

const gap = new HttpError('GET shop.example/price: no answer');
const seconds = (count: number) => act(() => vi.advanceTimersByTimeAsync(1000 * count));

test('while the page is in front, a question is asked again after 8, 16 and 32 s, and then no more until an answer has come', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.useFakeTimers();
  const {asked, want, answer, fail, unmount} = openCounter('small');
  // Fails the newest request, then looks on both sides of the pause: for 8, nothing new after 7 s
  // and one more request after 8 s.
  const failEach = async (pauses: number[]) => {
    for (const pause of pauses) {
      const count = asked.length;
      await fail(count - 1, gap);
      await seconds(pause - 1);
      expect(asked).toHaveLength(count);
      await seconds(1);
      expect(asked).toHaveLength(count + 1);
    }
  };
  await failEach([8, 16, 32]);
  // The fourth failure in a row finds the three pauses used up.
  await fail(3, gap);
  await seconds(1000);
  expect(asked).toHaveLength(4);

  want('large');
  // A new question begins again at 8 s: place 4 fails and place 5 follows.
  await failEach([8]);
  // What is on its way is not asked for again.
  await seconds(1000);
  await answer(5, '₹900');
  await seconds(1000);
  expect(asked).toHaveLength(6);

  want('huge');
  await failEach([8]);
  await fail(7, gap);
  // A pause of 16 s is running here, and it must end with the view.
  unmount();
  await seconds(1000);
  expect(asked).toHaveLength(8);
});

test.each([
  [404, 1],
  [400, 1],
  [408, 2],
  [429, 2],
  [503, 2],
])('after the status %i a question is asked %i times within 10 s', async (status, times) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.useFakeTimers();
  const {asked, fail} = openCounter('small');
  await fail(0, new HttpError('GET shop.example/price', status));
  // Long enough for the first pause of 8 s. The repeated request stays open, so the count stops at
  // 2.
  await seconds(10);
  expect(asked).toHaveLength(times);
});

test('nothing is asked again by itself while the app lies in the background', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.useFakeTimers();
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  const {asked, fail} = openCounter('small');
  await fail(0, gap);
  await seconds(1000);
  expect(asked).toHaveLength(1);
  visibility.mockRestore();
  // No event announces the return to the front; the passing time alone brings the request.
  await seconds(8);
  expect(asked).toHaveLength(2);
});

test('an effect that asks by itself is told to ask again at the same times, and each question starts anew', async () => {
  vi.useFakeTimers();
  const asked: {cart: string; retries: number}[] = [];
  const {rerender} = renderHook(
    ({cart}) => {
      const [retries, watch] = useRetries();
      useEffect(() => {
        asked.push({cart, retries});
        // `watch` hands the failure back to its caller, so it has to be caught here too.
        watch(cart === 'paid' ? Promise.resolve() : Promise.reject(gap)).catch(() => {});
      }, [cart, retries, watch]);
    },
    {initialProps: {cart: 'small'}},
  );
  for (const pause of [8, 16, 32, 1000]) await seconds(pause);
  expect(asked).toHaveLength(4);
  rerender({cart: 'large'});
  // The step of 0 s lets the rejection arrive before the 8 s are counted.
  for (const pause of [0, 8]) await seconds(pause);
  expect(asked.map(({cart}) => cart)).toEqual(['small', 'small', 'small', 'small', 'large', 'large']);
  rerender({cart: 'paid'});
  for (const pause of [0, 1000]) await seconds(pause);
  expect(asked).toHaveLength(7);
});
