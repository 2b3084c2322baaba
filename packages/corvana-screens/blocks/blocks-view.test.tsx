import {render, screen} from '@testing-library/react';
import {beforeAll, test} from 'vitest';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {BlockViewProps, InAppPageDefinition} from '#/corvana-core/types';
import {Text} from '#/platform/views';
import {AnimatedValueProvider, BlocksView} from './blocks-view';

const TextBlock = ({attributes}: BlockViewProps<{text?: string}>) => <Text>{attributes.text}</Text>;

beforeAll(() => {
  registerBlockTypes([{name: 'test/text', View: TextBlock}]);
  syncBlockStore();
});

const draw = (inAppPage: InAppPageDefinition) =>
  render(
    <AnimatedValueProvider>
      <PageStateProvider createStore={createPageStateStore({})}>
        <BlocksView inAppPage={inAppPage} />
      </PageStateProvider>
    </AnimatedValueProvider>,
  );

test('draws', () => {
  const blocks = ['a', 'b', 'c'].map((text) => ({name: 'test/text', attributes: {text}}));
  draw({blocks});
  screen.getByText('a');
  screen.getByText('c');
});
