/** A vendor's sheet stands above the app, which goes on below it. This keeps each from what the other does not bear. */
import {pause} from '#/platform/time';
import type {SheetSdk} from './types';

/** Milliseconds that a slow phone needs to draw the checkout. Until then the page below takes presses. */
const COMING = 2000;

/**
 * Told to forget what it has loaded, an iPhone's SDK also cuts the open page off, and nobody would hear of its order. Asked to
 * load a checkout ahead, it loads the open one anew, in the middle of a payment.
 */
export function aboveApp(sdk: SheetSdk): {methods: SheetSdk; end(): void} {
  let isOpen = false;
  let owed: (() => void)[] = [];
  const atEnd = (ask: () => void) => void owed.push(ask);

  function end(): void {
    isOpen = false;
    const due = owed;
    owed = [];
    for (const ask of due) ask();
  }

  return {
    end,
    methods: {
      async present(url) {
        // The system can have closed the last one without a word.
        end();
        isOpen = true;
        sdk.present(url);
        await pause(COMING);
      },
      preload: (url) => (isOpen ? undefined : sdk.preload(url)),
      invalidate: () => (isOpen ? atEnd(sdk.invalidate) : sdk.invalidate()),
      configure: (colours) => (isOpen ? atEnd(() => sdk.configure(colours)) : sdk.configure(colours)),
    },
  };
}
