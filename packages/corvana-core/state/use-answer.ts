import {useEffect, useState} from 'react';
import {replaceEqualDeep} from '#/platform/query';
import {useRenewal} from '#/platform/query/use-renewal';
import {useRetries} from '#/platform/query/use-retries';
import {useKept} from '../data-sources/kept';

interface Settled<Answer> {
  question: unknown;
  attempt: number;
  answer?: Answer;
  lastAnswer?: Answer;
  error?: unknown;
}

/**
 * Asks once for each question, which is compared by value, and not at all while there is none. Only what is said to the
 * newest one counts. What has failed is asked again as `useRetries` says.
 *
 * `answer` belongs to the present question: nothing while it is awaited. `lastAnswer` is for views that go on showing what
 * they had until there is something new: a failure, or an answer without content, changes nothing in it. `error` stays until
 * a later question has been answered. `isAwaited` lasts until the present question has been answered or has failed for the first
 * time: what holds the room of an answer follows it. `askAgain` is there when the present question has failed, for views that let
 * the shopper try again at once. It goes with such a press, as does `error`, and `isLoading` is true again. Attempts that are made
 * by themselves change nothing: the button would come and go.
 *
 * With `renews` the answer is asked for again as `useRenewal` says, for what changes overnight.
 */
export function useAnswer<Answer>(
  asked: unknown,
  ask: () => Promise<Answer | undefined>,
  failure = 'A question of a view has failed:',
  {renews = false} = {},
): {answer?: Answer; lastAnswer?: Answer; error?: unknown; isLoading: boolean; isAwaited: boolean; askAgain?(): void} {
  const question = useKept(asked);
  const [settled, settle] = useState<Settled<Answer>>();
  const [attempt, watch, retry] = useRetries();

  // biome-ignore lint/correctness/useExhaustiveDependencies: the question says when to ask
  useEffect(() => {
    if (!question) return;
    let isNewest = true;
    watch(ask()).then(
      (answer) => isNewest && settle((before) => ({question, attempt, answer, lastAnswer: answer ?? before?.lastAnswer})),
      (error) => {
        console.error(failure, error);
        if (isNewest) settle((before) => ({question, attempt, error, lastAnswer: before?.lastAnswer}));
      },
    );
    return () => {
      isNewest = false;
    };
  }, [question, attempt]);

  const hasSettled = settled !== undefined && settled.question === question;
  const isAnswered = hasSettled && settled.attempt === attempt;
  async function renew(): Promise<void> {
    const now = await ask();
    if (now === undefined) return;
    settle((before) => {
      if (!before || before.question !== question) return before;
      const answer: Answer = replaceEqualDeep(before.answer, now);
      return {...before, answer, lastAnswer: answer};
    });
  }
  useRenewal(renews && isAnswered ? renew : undefined);
  const hasFailed = hasSettled && settled.error !== undefined;
  const wish = () => {
    settle((before) => before && {...before, error: undefined});
    retry();
  };
  return {
    answer: isAnswered ? settled.answer : undefined,
    lastAnswer: settled?.lastAnswer,
    error: settled?.error,
    isLoading: Boolean(question) && !isAnswered && !hasFailed,
    isAwaited: Boolean(question) && !hasSettled,
    askAgain: hasFailed ? wish : undefined,
  };
}
