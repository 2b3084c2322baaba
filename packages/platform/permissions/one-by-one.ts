let last: Promise<unknown> = Promise.resolve();

/** A phone shows one question at a time; a request that comes meanwhile would be left without an answer. */
export function afterOpenQuestions<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const answer = last.then(ask);
  last = answer.catch(() => {});
  return answer;
}
