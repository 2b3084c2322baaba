import {useEffect, useState} from 'react';

/** Asks once, when the view first shows. Nothing until the answer is there, and nothing for good after a failure. */
export function useFirstAnswer<Answer>(ask: () => Promise<Answer>, failure: string): Answer | undefined {
  const [answer, setAnswer] = useState<Answer>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: what a page was opened with does not change
  useEffect(() => {
    ask().then(setAnswer, (error) => console.error(failure, error));
  }, []);
  return answer;
}
