/** For the tests: what an order's address is held against. */
import {onTestFinished} from 'vitest';
import type {Shop} from '#/../local-shop/shop';
import {findCart} from '#/../local-shop/storefront/carts';
import {getCart} from '#/commerce/cart/stored-cart';
import {useStandIn} from '#/platform/payment/stand-in';
import {isMapFlow} from '../../addresses/flow';
import {DELIVERY_ORDER, GATEWAY_ORDER, type network} from '../testing';

/** Each street tells which address it is, and how often that was corrected: "Home v2". */
export const placeIn = (text: string | null | undefined) => /[A-Z][a-z]+ v\d+/.exec(text ?? '')?.[0];
export const nameOf = (place: string | undefined) => place?.split(' ')[0];
const versionOf = (place: string | undefined) => Number(place?.split(' v')[1]);

const isSameOrCorrected = (place: string | undefined, before: string | undefined) =>
  nameOf(place) === nameOf(before) && versionOf(place) >= versionOf(before);

interface SentCart {
  shippingAddress?: {address1?: string};
}
const destinationOf = ({shippingAddress}: SentCart) => placeIn(shippingAddress?.address1);

export function openJudge(shop: Shop) {
  const story: string[] = [];
  const faults: string[] = [];
  const start = Date.now();
  /** The name of the address that the shopper has chosen last, unless it is gone. */
  let chosen: string | undefined;
  let atPress: {card?: string; chosen?: string} = {};
  /** Gateway order → where the backend sends what is paid with it. */
  const destinations = new Map<string | undefined, string | undefined>();
  const sent = new Set<string>();
  const ordered: (string | undefined)[] = [];

  const note = (text: string) => void story.push(`${((Date.now() - start) / 1000).toFixed(2)} s  ${text}`);
  const hold = (isRight: boolean, fault: string) => {
    if (isRight) return;
    note(`FAULT: ${fault}`);
    faults.push(fault);
  };
  const cartGoesTo = () => placeIn(findCart(shop.context(), getCart()?.id ?? '')?.address?.address1);

  /** In the form flow the store itself can be asked where the cart goes, also while it is being paid. */
  function lookAtCart() {
    if (!isMapFlow())
      hold(cartGoesTo() === ordered.at(-1), `ordered to ${ordered.at(-1)}, the store's cart goes to ${cartGoesTo()}`);
  }

  function judge(to: string | undefined) {
    note(`ordered to ${to}`);
    ordered.push(to);
    hold(isSameOrCorrected(to, atPress.card), `ordered to ${to}, the card said ${atPress.card}`);
    hold(!atPress.chosen || nameOf(to) === atPress.chosen, `ordered to ${to}, chosen was ${atPress.chosen}`);
    lookAtCart();
  }

  onTestFinished(
    useStandIn.subscribe(({opening}, {opening: before}) => {
      if (opening && opening !== before) judge(destinations.get(opening.options.order_id));
    }),
  );

  /** Looks at the requests that make an order. */
  const watch: (carry: typeof network.carry) => typeof network.carry = (carry) => (url, sendOn, options) => {
    const isOrder = (route: string) => url.endsWith(route.replace('POST ', ''));
    const body = String(options?.body);
    // A request that is lost is sent again, word for word.
    if (isOrder(DELIVERY_ORDER) && !sent.has(body)) judge(destinationOf(JSON.parse(body)));
    sent.add(body);
    if (!isOrder(GATEWAY_ORDER)) return carry(url, sendOn, options);
    const listened = async () => {
      const answer = await sendOn();
      const {response} = (await answer.clone().json()) as {response?: {id: string}};
      if (response) destinations.set(response.id, destinationOf(JSON.parse(JSON.parse(body).cart)));
      return answer;
    };
    return carry(url, listened, options);
  };

  return {
    story,
    faults,
    ordered,
    note,
    hold,
    watch,
    lookAtCart,
    chosen: () => chosen,
    choose(name: string | undefined) {
      chosen = name;
    },
    press(card: string | undefined) {
      atPress = {card, chosen};
      note(`presses "Place Order" under ${card}`);
    },
  };
}

export type Judge = ReturnType<typeof openJudge>;
