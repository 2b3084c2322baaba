import {inTurns} from '#/platform/state/turns';

/** A phone shows one question at a time; a request that comes meanwhile would be left without an answer. */
export const afterOpenQuestions = inTurns();
