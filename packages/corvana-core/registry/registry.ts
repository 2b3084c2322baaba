import {addFilter, applyFilters} from '../hooks/hooks';

/** The filters that the registries stand on; the spellings are fixed, since plugins add to them by name. */
export const REGISTRY_HOOKS = {
  ACTION: 'corvana-actions',
  DATA_SOURCE: 'corvana-data-sources',
  DATA_SOURCE_CONFIG: 'corvana-data-sources-config',
  DATA_SOURCE_CLASSES: 'corvana-data-source-classes',
  BLOCKS: 'corvana-blocks',
  TRANSFORMS: 'corvana-tranforms',
  RESPONSE_TRANSFORMS: 'response-tranform',
  TOOLBAR_ICONS_CONFIG: 'tool-bar-icons-config',
} as const;

type Table<Entry> = Record<string, Entry>;

/**
 * A registry keeps nothing itself: it is a filter over a table, and each registration writes its entries into the table
 * that the ones before it have filled. So the last writer of a name wins, and a lookup knows every registration made so
 * far. A package that must not displace others adds a callback of its own that puts its table under the incoming one.
 */
export function createRegistry<Entry>(hook: string, namespace: string) {
  return {
    add(name: string, entry: Entry, priority?: number): void {
      addFilter(
        hook,
        namespace,
        (table: Table<Entry>) => {
          table[name] = entry;
          return table;
        },
        priority,
      );
    },
    addTable(entries: Table<Entry>, priority?: number): void {
      addFilter(hook, namespace, (table: Table<Entry>) => ({...table, ...entries}), priority);
    },
    all(): Table<Entry> {
      return applyFilters<Table<Entry>>(hook, {});
    },
  };
}
