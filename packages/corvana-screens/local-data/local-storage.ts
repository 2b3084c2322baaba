import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {DataSourceInstance} from '#/corvana-core/types';
import {store} from '#/platform/storage';

type Collection = Record<string, unknown>;

/** The last call of each storage key. Every call reads and writes a whole collection, so they wait for one another. */
const turns = new Map<string, Promise<unknown>>();

function inTurn<Result>(key: string, call: () => Promise<Result>): Promise<Result> {
  const turn = (turns.get(key) ?? Promise.resolve()).then(call);
  turns.set(
    key,
    turn.catch(() => {}),
  );
  return turn;
}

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
    return inTurn(this.config.key, async () => Object.values(await this.read()));
  }

  deleteAllItems(): Promise<void> {
    return inTurn(this.config.key, async () => {
      await store.delete(this.config.key);
      publishCount({});
    });
  }

  private async read(): Promise<Collection> {
    return (await store.get<Collection>(this.config.key)) ?? {};
  }

  private change(edit: (collection: Collection) => Collection): Promise<Collection> {
    return inTurn(this.config.key, async () => {
      await store.save(this.config.key, edit(await this.read()));
      const collection = await this.read();
      publishCount(collection);
      return collection;
    });
  }
}
