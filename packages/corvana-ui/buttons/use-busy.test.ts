/*
 * Calls the hook's `run` several times before React can draw again and checks how each promise
 * settles.
 */
import {act, renderHook} from '@testing-library/react';
import {expect, test} from 'vitest';
import {useBusy} from './use-busy';

test('of two presses within one frame the second is dropped; work that has failed leaves the button free', async () => {
  const {result} = renderHook(useBusy);
  const press = (...works: (() => Promise<string>)[]) =>
    act(() => Promise.allSettled(works.map((work) => result.current[1](work))));
  const save = async () => 'saved';
  const fail = () => Promise.reject('lost');
  expect(await press(save, save)).toMatchObject([{value: 'saved'}, {value: undefined}]);
  // The rejection frees the hook a microtask later, so the second call still finds it busy and is
  // dropped.
  expect(await press(fail, save)).toMatchObject([{reason: 'lost'}, {value: undefined}]);
  expect(await press(save)).toMatchObject([{value: 'saved'}]);
  expect(result.current[0]).toBe(false);
});
