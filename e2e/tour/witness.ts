/** Names of pages and blocks: those that the app knows, and those that it has drawn. */
export interface Seen {
  pages: string[];
  blocks: string[];
  drawnPages: string[];
  drawnBlocks: string[];
  /** Every block name in the definitions of the drawn pages. */
  namedBlocks: string[];
}

interface Registry {
  addFilter<Value>(hook: string, owner: string, change: (value: Value, more: {pageId: string}) => Value, priority: number): void;
  pages: {getAllPages(): object};
}

/**
 * Watches the app through its registry, from the moment at which that exists; `globalThis.velmoraSeen()` tells. The browser
 * gets this function as text, so it can use nothing around it.
 */
export function witness(): void {
  const [blocks, drawnPages, drawnBlocks, namedBlocks] = [
    new Set<string>(),
    new Set<string>(),
    new Set<string>(),
    new Set<string>(),
  ];
  let registry: Registry | undefined;

  function noteNames(value: unknown) {
    if (!value || typeof value !== 'object') return;
    const {name, attributes, innerBlocks} = value as Record<string, unknown>;
    if (typeof name === 'string' && name.includes('/') && (attributes || innerBlocks)) namedBlocks.add(name);
    for (const [key, inner] of Object.entries(value)) if (key !== 'attributes') noteNames(inner);
  }

  function watch(given: Registry) {
    registry = given;
    // The splash would stay for two seconds at each stop.
    given.addFilter('corvana-splash-screen-timeout', 'tour', () => 0, 1000);
    given.addFilter<Record<string, {View: unknown}>>(
      'corvana-blocks',
      'tour',
      (table) => {
        for (const [name, entry] of Object.entries(table)) {
          blocks.add(name);
          // A view is read when its block is drawn.
          table[name] = {
            get View() {
              drawnBlocks.add(name);
              return entry.View;
            },
          };
        }
        return table;
      },
      1000,
    );
    given.addFilter<unknown>(
      'inapp-page-data-response',
      'tour',
      (page, {pageId}) => {
        drawnPages.add(pageId);
        Promise.resolve(page).then(noteNames, () => {});
        return page;
      },
      1000,
    );
  }

  Object.defineProperty(globalThis, '___corvana', {configurable: true, get: () => registry, set: watch});
  Object.assign(globalThis, {
    velmoraSeen: (): Seen => ({
      pages: Object.keys(registry?.pages.getAllPages() ?? {}),
      blocks: [...blocks],
      drawnPages: [...drawnPages],
      drawnBlocks: [...drawnBlocks],
      namedBlocks: [...namedBlocks],
    }),
  });
}
