/*
 * Checks the order in which `inTurns` runs tasks, what a failure does to the line, and that keys
 * neither block each other nor stay in memory. Tasks from `notedTasks` end only on command, so a
 * test can look at the line while one is still running.
 */
import {setFlagsFromString} from 'node:v8';
import {runInNewContext} from 'node:vm';
import {expect, test} from 'vitest';
import {pause} from '#/platform/time';
import {inTurns} from './turns';

/** Tasks that note when they begin, and end when they are told to. */
function notedTasks() {
  const begun: string[] = [];
  const ends: Record<string, () => void> = {};
  const task = (name: string) => () => {
    begun.push(name);
    return new Promise<string>((resolve) => {
      ends[name] = () => resolve(name);
    });
  };
  return {begun, ends, task};
}

const settled = () => pause(0);

test('a task begins when the one before has ended, never within the call', async () => {
  const inTurn = inTurns();
  const {begun, ends, task} = notedTasks();
  const first = inTurn(task('first'));
  const second = inTurn(task('second'));
  // Even the first task of an empty line has not begun when the call returns.
  expect(begun).toEqual([]);
  await settled();
  expect(begun).toEqual(['first']);
  ends.first!();
  expect(await first).toBe('first');
  await settled();
  expect(begun).toEqual(['first', 'second']);
  ends.second!();
  expect(await second).toBe('second');
});

test.each([
  ['rejects', () => Promise.reject(new Error('full'))],
  [
    'throws',
    () => {
      throw new Error('full');
    },
  ],
])('a task that %s tells its caller alone, and the next one runs', async (_, fail) => {
  const inTurn = inTurns();
  const failing = inTurn(fail);
  const next = inTurn(async () => 'kept');
  await expect(failing).rejects.toThrow('full');
  expect(await next).toBe('kept');
});

test('tasks wait only for those of their own key', async () => {
  const inTurn = inTurns();
  const {begun, ends, task} = notedTasks();
  inTurn(task('cat'), 'cats');
  inTurn(task('dog'), 'dogs');
  // Waits for 'cat', its own key, and not for 'dog', although that was asked for in between.
  inTurn(task('other cat'), 'cats');
  await settled();
  expect(begun).toEqual(['cat', 'dog']);
  ends.cat!();
  await settled();
  expect(begun).toEqual(['cat', 'dog', 'other cat']);
});

test('a key is forgotten with the end of its last task', async () => {
  setFlagsFromString('--expose_gc');
  // The flag affects contexts made after it is set, so `gc` is fetched from a new one.
  const collectGarbage = runInNewContext('gc') as () => void;
  const inTurn = inTurns();
  // A function of its own, so that no variable of the test holds the key.
  const withNewKey = () => {
    const key = {};
    inTurn(async () => {}, key);
    // Ends the line with a failure, which must clear the key too; the `catch` keeps the rejection
    // from going unhandled.
    inTurn(() => Promise.reject(new Error('full')), key).catch(() => {});
    return new WeakRef(key);
  };
  const key = withNewKey();
  await settled();
  collectGarbage();
  expect(key.deref()).toBeUndefined();
});
