import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {StorefrontResponse} from '../types';

/** What a package answers in place of the store, such as a search service; nothing when none does. */
export async function replacementFor(filter: string, ...details: unknown[]): Promise<StorefrontResponse | undefined> {
  const answer: unknown = await applyFilters<unknown>(filter, undefined, ...details);
  const isAnswer = typeof answer === 'object' && answer !== null && Object.keys(answer).length > 0;
  return isAnswer ? (answer as StorefrontResponse) : undefined;
}
