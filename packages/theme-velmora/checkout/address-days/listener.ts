/** For the tests: tells the judge of the requests that order something or save an address. */
import {onTestFinished} from 'vitest';
import {useStandIn} from '#/platform/payment/stand-in';
import {DELIVERY_ORDER, GATEWAY_ORDER, type network} from '../testing';
import type {Judge} from './judge';
import {type Place, placeIn} from './places';

/** In the form flow, and on the map. */
const SAVES = ['POST /svc/backend/customer/add-address', 'POST /svc/backend/customer/address'];

const destinationOf = ({shippingAddress}: {shippingAddress?: {address1?: string}}) => placeIn(shippingAddress?.address1);

export function listen(judge: Judge, carry: typeof network.carry): typeof network.carry {
  const heard = new Set<string>();
  /** Gateway order → where the backend sends what is paid with it. */
  const destinations = new Map<string | undefined, Place>();
  onTestFinished(
    useStandIn.subscribe(({opening}, {opening: before}) => {
      if (opening && opening !== before) judge.order(destinations.get(opening.options.order_id));
    }),
  );

  return async (url, sendOn, options) => {
    const isTo = (route: string) => url.endsWith(route.replace('POST ', ''));
    const body = String(options?.body);
    // A request that is lost is sent again, word for word.
    if (isTo(DELIVERY_ORDER) && !heard.has(body)) judge.order(destinationOf(JSON.parse(body)));
    heard.add(body);

    async function sendOnAndListen() {
      const answer = await sendOn();
      if (!isTo(GATEWAY_ORDER)) return answer;
      const {response} = (await answer.clone().json()) as {response?: {id: string}};
      destinations.set(response?.id, destinationOf(JSON.parse(JSON.parse(body).cart)));
      return answer;
    }

    const [, operation = ''] = /(?:mutation|query) (\w+)/.exec(body) ?? url.split('/svc/backend');
    const note = (end: string) => /address/i.test(operation) && judge.note(`  ${operation} ${end}`);
    note(placeIn(body) ?? '');
    const answer = await carry(url, sendOnAndListen, options).catch((error) => {
      note('is lost');
      throw error;
    });
    note('is answered');
    const isCorrection = operation === 'customerAddressUpdate' || options?.method === 'PUT';
    if (answer.ok && (isCorrection || SAVES.some(isTo))) judge.endSave(placeIn(body));
    return answer;
  };
}
