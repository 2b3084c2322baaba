/*
 * Keeps lists of product ids in one record on the device and turns a list into products by asking
 * the store. Each access to the record goes through the same turns, so a change can read, edit and
 * write back undisturbed. Since ids alone are saved, all else about a product comes from the
 * store's answer.
 */
import type {StorefrontResponse} from '#/commerce/types';
import {runDataSource} from '#/corvana-core/data-sources/run';
import type {DataSourceInstance} from '#/corvana-core/types';
import {inTurns} from '#/platform/state/turns';
import {store} from '#/platform/storage';

/** List → its product ids, in the order in which they were saved. */
export type WishlistPluginRecord = Record<string, {products: string[]} | undefined>;

/** "wishlist-v2" is the catalogue's wishlist, whose record has another shape. */
const DEVICE_KEY = 'wishlist-plugin-v2';

/**
 * Made once for the module, because instances of the class share one device record. With turns of
 * their own, two saves could read the same old record, and the later write would drop the other's
 * id.
 */
const inTurn = inTurns();
const read = async () => (await store.get<WishlistPluginRecord>(DEVICE_KEY)) ?? {};

async function write(record: WishlistPluginRecord): Promise<WishlistPluginRecord> {
  await store.save(DEVICE_KEY, record);
  return record;
}

function logged(error: unknown): undefined {
  console.error('wishlist something went wrong', error);
}

export class WishlistLocalStorage implements DataSourceInstance {
  readonly isAsync = true;

  getAllItemsIds(): Promise<WishlistPluginRecord> {
    return inTurn(read);
  }

  saveItem({id, key = 'default'}: {id: string; key?: string}): Promise<WishlistPluginRecord | undefined> {
    return inTurn(async () => {
      const record = await read();
      // An id saved again keeps its place: a, b plus a stays a, b, while a, b plus c becomes a, b,
      // c.
      const products = record[key]?.products ?? [];
      return write({...record, [key]: {products: products.includes(id) ? products : [...products, id]}});
    }).catch(logged);
  }

  removeItem({id, key = 'default'}: {id: string; key?: string}): Promise<WishlistPluginRecord> {
    return inTurn(async () => {
      const record = await read();
      const products = record[key]?.products;
      // A missing or empty list is answered as it stands, without a write.
      return products?.length ? write({...record, [key]: {products: products.filter((saved) => saved !== id)}}) : record;
    });
  }

  removeAllItems(): Promise<true | undefined> {
    // Clears the lists of all keys, not just the default one.
    return inTurn(() => write({})).then(() => true as const, logged);
  }

  /** Nothing for an empty list. A failure is thrown, or the page would say that nothing is saved. */
  async getAllProducts({key = 'default'}: {key?: string} = {}): Promise<StorefrontResponse | undefined> {
    // The turn ends with this read, so a slow store holds up no save.
    const ids = (await this.getAllItemsIds())[key]?.products?.filter(Boolean);
    if (!ids?.length) return undefined;
    const [, raw] = await runDataSource({dataSource: {source: 'shopify'}}, {methodName: 'products', params: {ids}});
    const answer = raw as StorefrontResponse | undefined;
    if (answer?.status === 200 && answer.data?.data) return answer;
    throw new Error(`The store answered ${answer?.status} without products`);
  }
}
