import {pick, type Random} from '#/commerce/cart/random-changes/random';
import {pause} from '#/platform/time';
import type {network} from '../testing';

/** What can become of a request. */
const troubles: Record<string, (sendOn: () => Promise<Response>, random: Random, body: string) => Promise<Response>> = {
  silence: () => new Promise(() => {}),
  'no network': () => Promise.reject(new TypeError('offline')),
  'no lists': (sendOn, _, body) =>
    body.includes('query customerAddresses') ? Promise.reject(new TypeError('offline')) : sendOn(),
  async slowness(sendOn, random) {
    await pause(random(7000));
    const answer = await sendOn();
    await pause(random(7000));
    return answer;
  },
  async hiccups(sendOn, random) {
    const hiccup = () => pause(random(4) === 0 ? random(15_000) : 0);
    await hiccup();
    const answer = await sendOn();
    await hiccup();
    return answer;
  },
  async losses(sendOn, random) {
    const fate = random(5);
    const answer = fate === 0 ? undefined : await sendOn();
    if (!answer || fate === 1) throw new TypeError('lost');
    return answer;
  },
};

/** For the tests: the line between the shopper and the shop. It is good until it is spoilt, for a while. */
export function openLine(random: Random, onlyTrouble?: string) {
  const names = Object.keys(troubles).filter((name) => !onlyTrouble || name === onlyTrouble);
  if (names.length === 0) throw new Error(`The line knows no trouble "${onlyTrouble}"`);
  let trouble = names[0]!;
  let goodFrom = 0;
  const carry: typeof network.carry = async (url, sendOn, options) => {
    // The gateway's page has a network of its own.
    if (url.includes('/svc/gateway')) return sendOn();
    if (Date.now() < goodFrom) return troubles[trouble]!(sendOn, random, String(options?.body));
    await pause(random(400));
    return sendOn();
  };
  return {
    carry,
    spoil(): string {
      trouble = pick(random, names);
      const seconds = pick(random, onlyTrouble ? [10, 30, 60] : [1, 4, 10, 30]);
      goodFrom = Date.now() + 1000 * seconds;
      return `${seconds} s of ${trouble}`;
    },
    mend() {
      goodFrom = 0;
    },
  };
}

export type Line = ReturnType<typeof openLine>;
