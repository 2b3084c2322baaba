/*
 * Keeps two tables of page definitions, one of templates and one of reusable blocks, each in a
 * store of its own with a loading flag. Components read them through the two hooks, other code
 * through the functions that hand out the store. The actions name their store inside arrow
 * functions, which is why they can be part of the state with which that same store is created.
 */
import type {InAppPageDefinition} from '#/corvana-core/types';
import {createStore, type Store} from '#/platform/state';
import {isRecord} from '#/platform/values/is-record';

/**
 * Definitions by page id.
 */
type Pages = Record<string, InAppPageDefinition>;

interface TemplatePages {
  templatePages: Pages;
  /**
   * Starts as true. `setTemplatePages` leaves it alone, so whoever fills the table has to lower it
   * separately.
   */
  initialLoading: boolean;
  /** Changes a copy of the record in place. */
  setState(change: (state: TemplatePages) => void): void;
  setTemplatePages(pages: Pages): void;
}

interface ReusableBlocks {
  reusableBlocks: Pages;
  initialLoading: boolean;
  /** Changes a copy of the record in place. */
  setState(change: (state: ReusableBlocks) => void): void;
  setReusableBlocks(pages: Pages): void;
  addReusableBlock(id: string, page: InAppPageDefinition): void;
  /** Leaves a page that is there already. */
  addDefaultReusableBlock(id: string, page: InAppPageDefinition): void;
}

/** Pages laid out in the dashboard. Those of the last run serve until the new ones have arrived. */
const templatePages: Store<TemplatePages> = createStore<TemplatePages>(
  {
    templatePages: {},
    initialLoading: true,
    setState: (change) => templatePages.edit(change),
    // Puts a whole new table in place: a page that is missing from `pages` is gone afterwards.
    setTemplatePages: (pages) => templatePages.setState({templatePages: pages}),
  },
  {key: 'template-pages', keep: ['templatePages', 'initialLoading'], shapes: {templatePages: isRecord}},
);

const reusableBlocks: Store<ReusableBlocks> = createStore<ReusableBlocks>(
  {
    reusableBlocks: {},
    initialLoading: true,
    setState: (change) => reusableBlocks.edit(change),
    setReusableBlocks: (pages) => reusableBlocks.setState({reusableBlocks: pages}),
    // The new page is spread last and replaces one of the same id. Starting from the state handed
    // in keeps what an addition just before has brought.
    addReusableBlock: (id, page) => reusableBlocks.setState((state) => ({reusableBlocks: {...state.reusableBlocks, [id]: page}})),
    // Here the present table is spread last: with `{x: old}` in the store, adding a default for
    // `x` still gives `{x: old}`.
    addDefaultReusableBlock: (id, page) =>
      reusableBlocks.setState((state) => ({reusableBlocks: {[id]: page, ...state.reusableBlocks}})),
  },
  {key: 'reusableBlocks', keep: ['reusableBlocks', 'initialLoading'], shapes: {reusableBlocks: isRecord}},
);

export const templateStoreApi = (): Store<TemplatePages> => templatePages;
export const reusableBlockStoreApi = (): Store<ReusableBlocks> => reusableBlocks;

/**
 * A hook, so it may be called only while a component or another hook runs; other code takes
 * `templateStoreApi`.
 */
export function useTemplateStore<Selected>(select: (state: TemplatePages) => Selected): Selected {
  return templatePages(select);
}

export function useReusableBlocks<Selected>(select: (state: ReusableBlocks) => Selected): Selected {
  return reusableBlocks(select);
}
