/** What was searched for on this device, newest first. */
import {useEffect, useState} from 'react';
import {onEvent} from '#/corvana-core/hooks/events';
import {inTurns} from '#/platform/state/turns';
import {deviceStore} from '#/platform/storage';

const KEY = 'search.history';
const MOST = 10;

/** Each change reads the list and writes it back, so they take turns: two at once would lose one. */
const inTurn = inTurns();

const attempt = <Result>(failure: string, step: () => Promise<Result>): Promise<Result | undefined> =>
  inTurn(step).catch((error) => void console.error(failure, error));

const stored = async (): Promise<unknown> => JSON.parse((await deviceStore.get(KEY)) || '[]');

async function storedList(): Promise<string[]> {
  const value = await stored();
  return Array.isArray(value) ? value : [];
}

/** A repeat moves to the front in the spelling that it was first stored in. */
function withSearch(searches: string[], query: string): string[] {
  const place = searches.findIndex((search) => search.toLowerCase() === query.toLowerCase());
  if (place < 0) return [query, ...searches].slice(0, MOST);
  return [searches[place]!, ...searches.filter((_, other) => other !== place)];
}

export async function recordSearch(query: unknown): Promise<void> {
  if (typeof query !== 'string') return;
  await attempt('A search could not be kept:', async () => {
    const searches = await stored();
    if (Array.isArray(searches)) await deviceStore.set(KEY, JSON.stringify(withSearch(searches, query)));
  });
}

export async function getAllSearchQuery(): Promise<string[]> {
  return (await attempt('The recent searches could not be read:', storedList)) ?? [];
}

/** Answers whether they are gone. */
export async function clearAllSearchQueries(): Promise<boolean> {
  return Boolean(await attempt('The recent searches could not be cleared:', () => deviceStore.remove(KEY).then(() => true)));
}

/** Answers whether it is gone. */
export async function removeSearchQuery(text: string): Promise<boolean> {
  const isGone = await attempt('A recent search could not be removed:', async () => {
    await deviceStore.set(KEY, JSON.stringify((await storedList()).filter((search) => search !== text)));
    return true;
  });
  return Boolean(isGone);
}

let isRecording = false;

/** From now until the app ends, however often it is called. */
export function recordSearches(): void {
  if (!isRecording) onEvent('product.search', recordSearch);
  isRecording = true;
}

export function useRecentSearch() {
  const [queries, setQueries] = useState<string[]>([]);
  useEffect(() => {
    recordSearches();
    getAllSearchQuery().then((searches) => searches.length && setQueries(searches));
  }, []);
  return {
    queries,
    getQueries: getAllSearchQuery,
    async clearQueries() {
      if (await clearAllSearchQueries()) setQueries([]);
    },
    async removeQuery(text: string) {
      if (await removeSearchQuery(text)) setQueries((searches) => searches.filter((search) => search !== text));
    },
  };
}
