/** SDKs that the first screen does without. What their ports are told before they are there waits, in order. */
import {pause} from '#/platform/time/timers';

type Copy = <Value>(value: Value) => Value;

interface Told {
  tell(): void;
  answer: Promise<unknown>;
  /** Nobody needs its answer. */
  isReport: boolean;
}

let awaited: {connect(): void; copy: Copy} | undefined;
let waiting: Told[] = [];

/** Milliseconds. */
const LONGEST_ANSWER = 1000;

/** For the live build, before the app boots. `copy` keeps records as they are now: whoever made them may go on using them. */
export function expectLateSdks(connect: () => void, copy: Copy): void {
  awaited = {connect, copy};
}

export const areSdksAwaited = (): boolean => awaited !== undefined;

export function connectLateSdks(): void {
  const late = awaited;
  awaited = undefined;
  late?.connect();
  const reports = waiting.filter(({isReport}) => isReport);
  const questions = waiting.filter(({isReport}) => !isReport);
  waiting = [];
  for (const {tell} of questions) tell();
  // One SDK's answer may tell another one whose reports these are. Without a timer: a phone stops those of an app that is left.
  const answered = Promise.allSettled(questions.map(({answer}) => answer));
  Promise.race([answered, pause(LONGEST_ANSWER)]).then(() => {
    for (const {tell} of reports) tell();
  });
}

export function tellLater(args: unknown[], isReport: boolean, tell: (args: unknown[]) => unknown): Promise<unknown> {
  const kept = awaited ? awaited.copy(args) : args;
  let tellNow = () => {};
  const answer = new Promise((resolve) => {
    tellNow = () => resolve(tell(kept));
  });
  waiting.push({tell: tellNow, answer, isReport});
  return answer;
}
