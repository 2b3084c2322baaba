/** SDKs that the first screen does without. What their ports are told before they are there waits, in order. */
import {pause} from '#/platform/time/pause';

type Copy = <Value>(value: Value) => Value;

interface Told {
  /** Port and method. */
  call: string;
  tell(): void;
  answer: Promise<unknown>;
  /** Nobody needs its answer. */
  isReport: boolean;
}

let awaited: {connect(): void} | undefined;
let waiting: Told[] = [];
let copyOf: Copy = (value) => value;

/** Milliseconds. */
const LONGEST_ANSWER = 1000;

/** For the live build, before the app boots. `copy` keeps records as they are now: whoever made them may go on using them. */
export function expectLateSdks(connect: () => void, copy: Copy): void {
  awaited = {connect};
  copyOf = copy;
}

export const areSdksAwaited = (): boolean => awaited !== undefined;

/** Also behind an earlier call of its kind: else the customer before would be named after the present one. */
export const mustWait = (call: string): boolean => areSdksAwaited() || waiting.some((told) => told.call === call);

export function connectLateSdks(): void {
  if (!awaited) return;
  const {connect} = awaited;
  awaited = undefined;
  connect();
  const questions = waiting.filter(({isReport}) => !isReport);
  waiting = waiting.filter(({isReport}) => isReport);
  for (const {tell} of questions) tell();
  // One SDK's answer may tell another one whose reports these are. Without a timer: a phone stops those of an app that is left.
  const answered = Promise.allSettled(questions.map(({answer}) => answer));
  Promise.race([answered, pause(LONGEST_ANSWER)]).then(() => {
    const reports = waiting;
    waiting = [];
    for (const {tell} of reports) tell();
  });
}

export function tellLater(
  call: string,
  args: unknown[],
  isReport: boolean,
  tell: (args: unknown[]) => unknown,
): Promise<unknown> {
  const kept = copyOf(args);
  let tellNow = () => {};
  const answer = new Promise((resolve) => {
    tellNow = () => resolve(tell(kept));
  });
  waiting.push({call, tell: tellNow, answer, isReport});
  return answer;
}
