// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {act, fireEvent, render, screen} from '@testing-library/react';
import {syncBlockStore} from '#/corvana-core/plugins/blocks';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {AnyRecord, Block, OnAction} from '#/corvana-core/types';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';

/** For the tests: a page with a state of its own, and a shopper who types. */

export const field = (name: string, attributes: AnyRecord = {}, clientId = String(attributes.name ?? name)): Block => ({
  name: name.includes('/') ? name : `corvana/${name}`,
  clientId,
  attributes,
});

export function drawForm(blocks: Block[], {onAction, state = {}}: {onAction?: OnAction; state?: AnyRecord} = {}) {
  syncBlockStore();
  const store = createPageStateStore({})();
  store.setState(state);
  render(
    <PageStateProvider createStore={() => store}>
      <BlocksView inAppPage={{blocks, attributes: {renderType: 'normal'}}} onAction={onAction} />
    </PageStateProvider>,
  );
  return {
    page: () => store.getState() as AnyRecord,
    form: () => store.getState()._formData as AnyRecord | undefined,
    set: (values: AnyRecord) => act(() => store.setState(values)),
  };
}

export const input = (testID: string) => screen.getByTestId<HTMLInputElement>(testID);

export const fill = (testID: string, value: string) => fireEvent.change(input(testID), {target: {value}});

/** Each key adds to what the field shows at that moment. */
export function typeKeys(testID: string, text: string): void {
  for (const key of text) fill(testID, input(testID).value + key);
}

export const tap = (view: string | RegExp | Element) =>
  act(async () => void fireEvent.click(view instanceof Element ? view : screen.getByText(view)));
