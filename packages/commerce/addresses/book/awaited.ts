/**
 * While addresses are read again nothing is ordered: the one that an order would go to can have been corrected or deleted on
 * another device.
 */
import {createStore} from '#/platform/state';
import {pause} from '#/platform/time';
import {READING_PATIENCE} from '../../checkout/cart-as-shown';

/** In which an answer changes what is on screen, and that may ask the next question. */
const aMoment = () => pause(100);

let awaited = 0;
const useReadings = createStore({awaited});
const tellViews = () => useReadings.setState({awaited});

/** Orders wait for this reading as long as for the cart's price. Then, or when it fails, the shop sells with what is known. */
export async function letOrdersWait(reading: Promise<unknown>): Promise<void> {
  awaited++;
  // A press in the moment of the return still counts. Its order waits by itself.
  setTimeout(tellViews);
  await Promise.race([reading.then(aMoment, aMoment), pause(READING_PATIENCE)]);
  awaited--;
  tellViews();
}

export const useAreAddressesAwaited = (): boolean => useReadings((readings) => readings.awaited > 0);

export async function untilAddressesRead(): Promise<void> {
  while (awaited > 0) await aMoment();
}
