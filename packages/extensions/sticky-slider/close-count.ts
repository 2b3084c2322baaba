/** How often the shopper has closed a slide of the present content, on all pages and in all runs. A failure counts as never. */
import {wholeNumber} from '#/corvana-core/settings/readings';
import {inTurns} from '#/platform/state/turns';
import {deviceStore} from '#/platform/storage';

const CONTENT = 'contentKey';
const COUNT = 'hiddenCount';

const inTurn = inTurns();
const storedCount = async () => wholeNumber(await deviceStore.get(COUNT), 0);

const orNever = (complaint: string) => (error: unknown) => {
  console.error(complaint, error);
  return 0;
};

/** The closes so far; new content begins at 0. */
export function checkContentAndUpdateCount(contentKey: string): Promise<number> {
  return inTurn(async () => {
    if ((await deviceStore.get(CONTENT)) === contentKey) return storedCount();
    await deviceStore.set(COUNT, '0');
    await deviceStore.set(CONTENT, contentKey);
    return 0;
  }).catch(orNever('Failed to manage the hidden count'));
}

/** The closes with this one. */
export function incrementHiddenCount(): Promise<number> {
  return inTurn(async () => {
    const count = (await storedCount()) + 1;
    await deviceStore.set(COUNT, String(count));
    return count;
  }).catch(orNever('Failed to increment the hidden count'));
}
