/** For the tests: a view of the kit as a block of a real page, whose actions reach the local shop. */
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {act, cleanup, fireEvent, screen} from '@testing-library/react';
import type {ComponentType} from 'react';
import {registerCommerce} from '#/commerce/register';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import type {Action, AnyRecord, Block, BlockViewProps} from '#/corvana-core/types';
import {registerCoreBlocks} from '#/corvana-screens/core-blocks/register';
import {openShop, settle} from '#/corvana-screens/page/test-shop';
import {openKitShop} from './product-tiles/test-tiles';
import {registerKitBlocks} from './register';

export {heard} from '#/commerce/cart-changes/testing';
export {shownText} from './product-tiles/test-tiles';

export async function openKitPages() {
  registerCoreBlocks();
  registerCommerce();
  registerKitBlocks();
  return openKitShop();
}

export interface Placed {
  View: ComponentType<never>;
  /** Evaluated like those of any block. */
  attributes?: AnyRecord;
  /** What code that embeds the view would give. */
  props?: AnyRecord;
  innerBlocks?: Block[];
}

let pages = 0;
let shown: {placed: Placed[]; sent: Action[]; store?: ReturnType<typeof usePageStateApi>};

/** Draws the view whose place its id names, and writes down what that view sends. */
function Host(given: BlockViewProps) {
  const {placed, sent} = shown;
  const {View, props} = placed[Number(given.clientId?.replace('kit', ''))]!;
  const Shown = View as ComponentType<AnyRecord>;
  shown.store = usePageStateApi();
  const onAction = (action: Action) => {
    sent.push(action);
    return given.onAction(action);
  };
  return <Shown {...given} onAction={onAction} {...props} />;
}

export async function drawPage(...placed: Placed[]) {
  cleanup();
  const pageId = `kit-page-${++pages}`;
  shown = {placed, sent: []};
  const blocks = placed.map(({attributes = {}, innerBlocks}, place) => ({
    name: 'test/kit',
    clientId: `kit${place}`,
    attributes,
    innerBlocks,
  }));
  registerBlockTypes([{name: 'test/kit', View: Host}]);
  syncBlockStore();
  corvana.pages.registerPage(pageId, {title: ' ', blocks, attributes: {renderType: 'normal'}});
  await openShop({pageId});
  const store = shown.store!;
  return {
    sent: shown.sent,
    state: () => store.getState() as AnyRecord,
    set: (values: AnyRecord) => act(() => store.setState(values)),
  };
}

export const draw = (View: Placed['View'], attributes?: AnyRecord, props?: AnyRecord) => drawPage({View, attributes, props});

/** By its text, else by the name that screen readers give it. */
export async function tap(words: string): Promise<void> {
  fireEvent.click(screen.queryAllByText(words).at(-1) ?? screen.queryByLabelText(words) ?? (await screen.findByText(words)));
  await settle();
}

export const fill = (placeholder: string, value: string) =>
  fireEvent.change(screen.getByPlaceholderText(placeholder), {target: {value}});

export const lastOf = (sent: Action[], name: string) => sent.filter(({action, type}) => (action ?? type) === name).at(-1);
