/*
 * Draws the same 200 rows in two ways, so that the cost of block definitions shows. One side puts
 * finished texts straight into the row view; the other sends definitions with templates through
 * BlocksView and the state providers. The row's type is registered while the module loads, before
 * either side can be drawn.
 */
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {AppStateProvider, createAppStateStore} from '#/corvana-core/state/app-state';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {Block, BlockViewProps} from '#/corvana-core/types';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {StyleSheet, Text, View} from '#/platform/views';

const styles = StyleSheet.create({
  row: {padding: 12, marginVertical: 4, borderRadius: 8, backgroundColor: '#ffffff'},
  title: {fontSize: 16, fontWeight: '600', color: '#222222'},
  note: {fontSize: 13, color: '#666666'},
});

interface RowProps {
  title?: string;
  note?: string;
}

const Row = ({title, note}: RowProps) => (
  <View style={styles.row}>
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.note}>{note}</Text>
  </View>
);

// Both sides end in this same Row, so a change to it weighs on them alike.
registerBlockTypes([{name: 'bench/row', View: ({attributes}: BlockViewProps<RowProps>) => <Row {...attributes} />}]);
syncBlockStore();

/** As pages are written: most texts stand there, some are read from the page's data or state. */
const blocks: Block[] = Array.from({length: 200}, (_, number) => ({
  name: 'bench/row',
  clientId: `row-${number}`,
  attributes: {
    title: number % 4 ? `Row ${number}` : `Row {{${number}}}`,
    note: number % 10 ? 'Free delivery from 499' : '{{pageState.note || "Free delivery from 499"}}',
    __corvanaStylesClassName: '',
    containerStyle: {marginTop: 8, marginBottom: 8},
    corvanaAction: {action: 'OPEN_COLLECTION', params: {collectionId: `gid://shop/Collection/${number}`}},
  },
}));
const page = {clientId: 'bench', attributes: {renderType: 'normal'}, blocks};

/**
 * The ratio of the least times decides: 30 ms against 20 ms is 1.5 and still holds.
 */
export const measure = {
  name: 'draw a page of 200 blocks from its definition',
  limit: 1.5,
  // These are the texts that the templates stand for: row 4 is written 'Row {{4}}' there and 'Row
  // 4' here.
  reference: () => (
    <View testID="bench" accessibilityLabel="bench">
      {blocks.map(({clientId}, number) => (
        <Row key={clientId} title={`Row ${number}`} note="Free delivery from 499" />
      ))}
    </View>
  ),
  // Each call creates new stores, so no round starts with the state of an earlier one.
  ours: () => (
    <AppStateProvider createStore={createAppStateStore()}>
      <PageStateProvider createStore={createPageStateStore({pageId: 'bench'})}>
        <BlocksView inAppPage={page} />
      </PageStateProvider>
    </AppStateProvider>
  ),
};
