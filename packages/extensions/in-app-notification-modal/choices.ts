/** What the shopper has answered to a campaign, as the device remembers it. */
import {wholeNumber} from '#/corvana-core/settings/readings';
import {deviceStore} from '#/platform/storage';

const REMIND_LATER = 'remindLater';

export function choicesFor(contentKey: string | undefined) {
  const campaign = contentKey || 'theKey';
  const closed = `modalClosed${campaign}`;
  const skipped = `reloads${campaign}`;
  const answer = `userAction${campaign}`;
  return {
    /** Counts a visit of the home page, and tells whether the pop-up shows at this one. */
    async isDueAtVisit(visitsToSkip: number): Promise<boolean> {
      if (await deviceStore.get(closed)) return false;
      const count = wholeNumber(await deviceStore.get(skipped), 0);
      if ((await deviceStore.get(answer)) === REMIND_LATER && count < visitsToSkip) {
        await deviceStore.set(skipped, String(count + 1));
        return false;
      }
      await deviceStore.set(skipped, '0');
      await deviceStore.remove(answer);
      return true;
    },
    async closeForGood(): Promise<void> {
      await deviceStore.set(closed, 'true');
      await deviceStore.remove(answer);
    },
    remindLater: () => deviceStore.set(answer, REMIND_LATER),
    accept: () => deviceStore.remove(answer),
  };
}
