import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {DataSourceInstance} from '#/corvana-core/types';
import {inTurns} from '#/platform/state/turns';
import {store} from '#/platform/storage';

type Collection = Record<string, unknown>;

/** Every call reads and writes the whole collection of a storage key, so they wait for one another. */
const inTurn = inTurns();

/** Badges show the number of saved items, whichever collection changed last. */
function publishCount(collection: Collection): void {
  appStorageApi().setState({saved_items_count: Object.keys(collection).length});
}

/** Keeps a collection of items on the device, such as the saved products. */
export class LocalStorage implements DataSourceInstance {
  readonly isAsync = true;

  constructor(private readonly config: {key: string}) {}

  saveItem({id, item}: {id: string; item: unknown}): Promise<Collection> {
    return this.change((collection) => ({...collection, [id]: item}));
  }

  removeItem({id}: {id: string}): Promise<Collection> {
    return this.change(({[id]: _, ...others}) => others);
  }

  allItems(): Promise<unknown[]> {
    return inTurn(async () => Object.values(await this.read()), this.config.key);
  }

  deleteAllItems(): Promise<void> {
    return inTurn(async () => {
      await store.delete(this.config.key);
      publishCount({});
    }, this.config.key);
  }

  private async read(): Promise<Collection> {
    return (await store.get<Collection>(this.config.key)) ?? {};
  }

  private change(edit: (collection: Collection) => Collection): Promise<Collection> {
    return inTurn(async () => {
      await store.save(this.config.key, edit(await this.read()));
      const collection = await this.read();
      publishCount(collection);
      return collection;
    }, this.config.key);
  }
}
