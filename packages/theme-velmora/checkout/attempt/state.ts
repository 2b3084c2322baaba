/**
 * An attempt to order, or to find out what became of a payment. There is one at a time in the whole app. It belongs to no
 * page: it runs to its end wherever the shopper goes, and the checkout bar and the status screen only show it.
 */
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {createStore} from '#/platform/state';
import {pause} from '#/platform/time';

/** "celebrating" is a success whose title has come in. */
export type OrderStatus = 'hidden' | 'placing' | 'placing fast' | 'verifying' | 'success' | 'celebrating' | 'error' | 'mismatch';

export const useAttempt = createStore({isRunning: false, status: 'hidden' as OrderStatus});

export const showStatus = (status: OrderStatus): void => useAttempt.setState({status});

/** For presses that open a sheet or change the cart. Between "Place Order" and the payment they do nothing. */
export const unlessOrdering = (press: () => unknown) => () => {
  if (!useAttempt.getState().isRunning) void press();
};

/** For what changes the cart by itself: while an attempt runs, the gateway may be open for the cart as it was. */
export async function untilNoAttempt(): Promise<void> {
  while (useAttempt.getState().isRunning) {
    await new Promise<void>((resolve) => {
      const stop = useAttempt.subscribe(() => {
        stop();
        resolve();
      });
    });
  }
}

const OUTCOME_SHOWN = 3000;

export async function showOutcome(status: 'error' | 'mismatch'): Promise<void> {
  showStatus(status);
  await pause(OUTCOME_SHOWN);
}

export const goHome = (): Promise<unknown> => handleAction({action: 'GO_TO_HOME', params: {replacePage: true}});

/** Does nothing while another attempt runs. The flag is set before anything waits, so a second tap finds it. Never rejects. */
export async function runAlone(attempt: () => Promise<unknown>): Promise<void> {
  if (useAttempt.getState().isRunning) return;
  useAttempt.setState({isRunning: true});
  try {
    await attempt();
  } catch (error) {
    console.error('The checkout has failed:', error);
  } finally {
    useAttempt.setState({isRunning: false, status: 'hidden'});
  }
}
