/**
 * What can be done for the first page while the splash stands: the modules run that it will be drawn with, and its first blocks
 * ask for what they will show. Nothing of it is mounted. A page that does not find its answers asks for them itself.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {pageOnDevice} from '#/corvana-core/pages/lookup';
import {templateStoreApi} from '#/corvana-core/pages/stored-pages';
import {blockStore} from '#/corvana-core/plugins/blocks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {prepareTemplates} from '#/corvana-core/templates/parse';
import type {Block, InAppPageDefinition} from '#/corvana-core/types';
import {whenIdle} from '#/platform/app/after-interactions';
import type {Remove} from '#/platform/types';
import {BlocksList} from '../blocks/blocks-list';
import {SingleBlock} from '../blocks/single-block';
import {TabScreen} from '../navigation/bottom-tabs';
import {DrawerNav} from '../navigation/drawer';
import {MainStackScreen} from '../navigation/main-stack';
import {isOnboardingDue} from '../navigation/onboarding';
import {Page} from '../page/page';
import {pageIdHelper} from '../page/page-id';

/** Around the blocks of any page, and the reader of templates. A module runs when its name is read. */
const frame = [
  () => MainStackScreen,
  () => DrawerNav,
  () => TabScreen,
  () => Page,
  () => BlocksList,
  () => SingleBlock,
  () => prepareTemplates({first: '{{ 1 }}'}),
];

/** As many as a list draws before it is scrolled. The others would ask for what nobody may come to see. */
const FIRST_BLOCKS = 10;

/** Milliseconds. The splash may move. */
const LONGEST_STEP = 5;

function firstPageId(): string {
  const state = appStorageApi().getState();
  if (isOnboardingDue(state)) return 'Onboarding';
  const hasTabs = state.settings?.home_nav_type === 'tab';
  const tabs = hasTabs ? pageOnDevice(applyFilters('home-tab-page-id', 'tabHome'))?.blocks?.[0]?.innerBlocks : undefined;
  const home = tabs?.filter((tab) => tab?.attributes?.isHomePage).at(-1) ?? tabs?.[0];
  return (home?.attributes?.pageId as string | undefined) ?? pageIdHelper({});
}

export function prepareFirstPage(): Remove {
  let tasks: (() => unknown)[] = [];
  let stop: Remove | undefined;
  let isOver = false;

  function work(): void {
    for (const end = Date.now() + LONGEST_STEP; tasks.length && Date.now() < end; ) attempt(tasks.shift()!);
    stop = tasks.length ? whenIdle(work) : undefined;
  }
  async function attempt(task: () => unknown): Promise<void> {
    try {
      await task();
    } catch (error) {
      console.warn('The first page could not be prepared in all its parts', error);
    }
  }
  function add(more: typeof tasks): void {
    if (isOver) return;
    tasks.push(...more);
    stop ??= whenIdle(work);
  }

  const preparationOf = (block: Block, isFirst: boolean) => async () => {
    const {attributes = {}} = block;
    const type = Object.hasOwn(blockStore, block.name) ? blockStore[block.name] : undefined;
    if (!type?.View) return;
    const {steps} = prepareTemplates(attributes);
    add((block.innerBlocks ?? []).filter(Boolean).map((inner) => preparationOf(inner, false)));
    // What templates make of a block, and whether it is shown, is known only on its page.
    if (!isFirst || steps.length || '__display' in attributes) return;
    await type.askAhead?.(block);
    const pageId = await type.pageInside?.(block);
    if (pageId) preparePage(pageId);
  };
  const prepared = new Set<InAppPageDefinition>();
  function preparePage(pageId: string): void {
    const page = pageOnDevice(pageId);
    if (!page?.blocks || prepared.has(page)) return;
    prepared.add(page);
    add(page.blocks.filter(Boolean).map((block, place) => preparationOf(block, place < FIRST_BLOCKS)));
  }

  const begin = () => preparePage(firstPageId());
  begin();
  add(frame);
  // The pages of the last start serve until the shop has sent its new ones; a first start has none before.
  const unsubscribe = templateStoreApi().subscribe(begin);
  return () => {
    isOver = true;
    tasks = [];
    stop?.();
    unsubscribe();
  };
}
