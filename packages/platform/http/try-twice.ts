import {pause} from '#/platform/time';

const BEFORE_SECOND_TRY = 500;

/** A connection that was lost is often back at once. For whatever may run twice without harm. */
export const tryTwice = <Answer>(ask: () => Promise<Answer>): Promise<Answer> =>
  ask().catch(async () => {
    await pause(BEFORE_SECOND_TRY);
    return ask();
  });
