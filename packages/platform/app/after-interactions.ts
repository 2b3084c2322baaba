import {Platform} from 'react-native';
import type {Remove} from '../types';

/** A hidden browser tab draws no frames, but its tasks still have to end. */
const LONGEST_WAIT = 250;

let queue = new Set<() => void>();

function runAll(): void {
  const tasks = queue;
  queue = new Set();
  for (const task of tasks) {
    try {
      task();
    } catch (error) {
      console.error('A task after the interaction failed', error);
    }
  }
}

/** Runs what need not hold up the answer to a tap: after the next frame, in order. */
export function afterInteractions(task: () => void): Remove {
  const entry = () => task();
  if (queue.size === 0) {
    const tasks = queue;
    const run = () => {
      if (queue === tasks) runAll();
    };
    requestAnimationFrame(() => setTimeout(run, 0));
    setTimeout(run, LONGEST_WAIT);
  }
  queue.add(entry);
  const tasks = queue;
  return () => tasks.delete(entry);
}

/** A page that never comes to rest does not hold a task up for longer. */
const LONGEST_WAIT_FOR_REST = 500;

/** Runs what can wait for everything else that the screen has to do. Phones and some browsers do not tell in time. */
export function whenIdle(task: () => void): Remove {
  if (Platform.OS !== 'web' || typeof requestIdleCallback === 'undefined') return afterInteractions(task);
  const request = requestIdleCallback(task, {timeout: LONGEST_WAIT_FOR_REST});
  return () => cancelIdleCallback(request);
}
