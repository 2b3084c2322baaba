import {addFilter, applyFilters} from '../hooks/hooks';
import type {CustomPageEntry, InAppPageDefinition} from '../types';
import {createRegistry} from './registry';

const registry = createRegistry<InAppPageDefinition>('corvana-app-pages', 'pages');

export const pages = {
  registerPage(id: string, page: InAppPageDefinition, priority?: number): void {
    registry.add(id, page, priority);
  },
  registerPages(table: Record<string, InAppPageDefinition>): void {
    registry.addTable(table);
  },
  getAllPages: registry.all,
};

type PagesByType = Record<string, Record<string, unknown>>;
const CUSTOM_PAGES = 'corvana-custom-app-pages';

function addCustomPages(entries: CustomPageEntry[], priority?: number) {
  addFilter(
    CUSTOM_PAGES,
    'pages',
    (table: PagesByType) => {
      for (const {type, name, page} of entries) {
        table[type] ||= {};
        table[type][name] = page;
      }
      return table;
    },
    priority,
  );
}

function getPages(type: string): Record<string, unknown> {
  return applyFilters<PagesByType>(CUSTOM_PAGES, {})[type] ?? {};
}

/** Pages that are no block trees, such as those of the swipe navigator, by type and name. */
export const customPages = {
  registerPage(entry: CustomPageEntry, priority = 10): void {
    addCustomPages([entry], priority);
  },
  registerPages(entries: CustomPageEntry[]): void {
    addCustomPages(entries);
  },
  getPages,
  getPage(type: string, name: string): unknown {
    return getPages(type)[name];
  },
};
