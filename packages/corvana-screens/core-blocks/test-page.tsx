// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {render, screen} from '@testing-library/react';
import {onEvent} from '#/corvana-core/hooks/events';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {Action, AnyRecord, Block, InAppPageDefinition} from '#/corvana-core/types';
import {QueryClientProvider, queryClient} from '#/platform/query';
import {Text} from '#/platform/views';
import {AnimatedValueProvider, BlocksView} from '../blocks/blocks-view';
import {registerCoreBlocks} from './register';

/** For the tests: a page of core blocks, and what its presses run and report. */

registerCoreBlocks();
registerBlockTypes([{name: 'test/text', View: ({attributes}) => <Text>{String(attributes.text)}</Text>}]);
syncBlockStore();

export const block = (name: string, attributes: AnyRecord = {}, innerBlocks?: Block[]): Block => ({
  name: name.includes('/') ? name : `corvana/${name}`,
  clientId: name,
  attributes,
  innerBlocks,
});

export const text = (shown: string) => block('test/text', {text: shown});

/** Everything that presses did, in order: the banner event, the report and the action. */
export const happened: [what: string, record: unknown, context?: unknown][] = [];
onEvent('bannerClick', (record) => happened.push(['banner', record]));
onEvent('analytics-event-v2', (name, parameters, context) => happened.push([name, parameters, context]));

const onAction = async (action?: Action | null) => {
  happened.push(['action', action]);
};

export function blocksIn(blocks: Block[], {blockData, ...page}: InAppPageDefinition & {blockData?: unknown} = {}) {
  return (
    <QueryClientProvider client={queryClient}>
      <AnimatedValueProvider>
        <PageStateProvider createStore={createPageStateStore({})}>
          <BlocksView inAppPage={{...page, blocks}} onAction={onAction} customBlockData={blockData} />
        </PageStateProvider>
      </AnimatedValueProvider>
    </QueryClientProvider>
  );
}

export function drawPage(...page: Parameters<typeof blocksIn>) {
  happened.length = 0;
  return render(blocksIn(...page));
}

/** Width and height of the view with this mark, or of the first view inside of it. */
export function sizeOf(testID: string, {inside = false} = {}) {
  const view = screen.getByTestId(testID);
  const {width, height} = getComputedStyle(inside ? (view.firstElementChild as Element) : view);
  return [Number.parseFloat(width), Number.parseFloat(height)];
}
