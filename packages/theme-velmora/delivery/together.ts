/** Each tile asks for its own product's delivery day. Those that ask in one instant share a request. */
import type {EddPromise} from './edd-promise';

interface Waiting {
  sku: string;
  resolve(promises: EddPromise[]): void;
  reject(error: unknown): void;
}

type AskAll = (skus: string[]) => Promise<EddPromise[]>;

const INSTANT = 20;
/** A longer list would outgrow an address. */
const MOST = 40;

const waiting = new Map<string, Waiting[]>();

async function settle(asked: Waiting[], askAll: AskAll): Promise<void> {
  const skus = [...new Set(asked.map(({sku}) => sku))];
  try {
    const promises = await askAll(skus);
    // Alone, a product need not be named in the answer.
    for (const {sku, resolve} of asked) resolve(skus.length === 1 ? promises : promises.filter(({skuId}) => skuId === sku));
  } catch (error) {
    for (const {reject} of asked) reject(error);
  }
}

/** `group` names what the askers have in common, such as pincode and quantity. */
export function askTogether(group: string, sku: string, askAll: AskAll): Promise<EddPromise[]> {
  return new Promise((resolve, reject) => {
    const others = waiting.get(group);
    if (others && others.length < MOST) return others.push({sku, resolve, reject});
    const asked = [{sku, resolve, reject}];
    waiting.set(group, asked);
    setTimeout(() => {
      if (waiting.get(group) === asked) waiting.delete(group);
      settle(asked, askAll);
    }, INSTANT);
  });
}
