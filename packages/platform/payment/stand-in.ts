/** Plays the gateway's checkout over the local shop's gateway. `sheet.tsx` draws it. */
import {HttpError, request} from '#/platform/http';
import {createStore} from '#/platform/state';
import {CLOSED, type PaymentFailure, type PaymentOptions, type PaymentSuccess} from './types';

export type Outcome = 'pay' | 'pay-without-id' | 'fail' | 'close' | 'wrong-amount';

interface Opening {
  options: PaymentOptions;
  succeed(success: PaymentSuccess): void;
  fail(failure: PaymentFailure): void;
}

/** While the gateway has not answered a try, nobody knows whether it is paid. Closing the sheet then fails all the same. */
export const useStandIn = createStore({opening: undefined as Opening | undefined, isAsking: false, isUnsure: false});

let gatewayAddress = '';

export function setGatewayAddress(address: string): void {
  gatewayAddress = address;
}

export const forgetOpening = (): void => useStandIn.setState({opening: undefined, isAsking: false, isUnsure: false});

const addressOf = ({order_id = ''}: PaymentOptions) => `${gatewayAddress}/orders/${encodeURIComponent(order_id)}`;

const refusalIn = (error: unknown) =>
  error instanceof HttpError && error.status === 400 ? (error.data as PaymentFailure) : undefined;

export async function finish(outcome: Outcome): Promise<void> {
  const {opening, isAsking} = useStandIn.getState();
  if (!opening || isAsking) return;
  const {options, succeed, fail} = opening;
  if (outcome === 'close') return fail(CLOSED);
  useStandIn.setState({isAsking: true});
  try {
    const body = {outcome, method: options.prefill?.method};
    succeed((await request<PaymentSuccess>('POST', `${addressOf(options)}/pay`, {body})).data);
  } catch (error) {
    const refusal = refusalIn(error);
    if (refusal) fail(refusal);
    else if (useStandIn.getState().opening === opening) useStandIn.setState({isAsking: false, isUnsure: true});
  }
}

/** The local shop can be told beforehand how the next payment ends. */
async function lookUp(opening: Opening): Promise<void> {
  try {
    const {outcome} = (await request<{outcome?: Outcome}>('GET', addressOf(opening.options))).data;
    if (outcome && useStandIn.getState().opening === opening) await finish(outcome);
  } catch (error) {
    // Without an answer the sheet is still of use.
    const refusal = refusalIn(error);
    if (refusal) opening.fail(refusal);
  }
}

export function openStandIn(options: PaymentOptions): Promise<PaymentSuccess> {
  if (useStandIn.getState().opening) return Promise.reject(new Error('Another payment is open'));
  return new Promise((resolve, reject) => {
    const ending =
      <Answer>(answer: (value: Answer) => void) =>
      (value: Answer) => {
        if (useStandIn.getState().opening !== opening) return;
        forgetOpening();
        answer(value);
      };
    const opening: Opening = {options, succeed: ending(resolve), fail: ending(reject)};
    useStandIn.setState({opening});
    void lookUp(opening);
  });
}
