/*
 * Draws the shop's records of one kind as an endless list. The attributes are turned into one
 * block, which is drawn again for each record with that record as its block data. The query hook
 * supplies the pages, and reaching the end of the list asks for the next. A spinner or an error
 * with a retry stands in until there is data.
 */
import {useKept} from '#/corvana-core/data-sources/kept';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {asList, finishedBlocks, templatesWith} from '#/corvana-core/templates/values';
import type {AnyRecord, Block, BlockViewProps} from '#/corvana-core/types';
import {Layout} from '#/corvana-screens/layout/layout';
import {RecyclingList} from '#/platform/lists';
import {Spinner, Text, View} from '#/platform/views';
import {loadNextPage, PageEnd} from '../product-lists/next-page';
import {useMetaObjectListQuery} from './hooks';

type Attributes = {
  type?: string;
  itemBlockName?: string;
  numColumns?: unknown;
  itemAttributes?: AnyRecord;
  itemInnerBlocks?: unknown;
  ___excludeParsing?: unknown;
};

/** What the page has kept from evaluation are templates for each entry; anything else has been evaluated already. */
function entryBlock(attributes: Attributes, numColumns: number): Block {
  const {itemBlockName = 'shopify/meta-object-item', itemAttributes = {}, itemInnerBlocks} = attributes;
  // A missing ___excludeParsing reads as an empty list, so both attributes then count as
  // evaluated.
  const isForEntries = (name: keyof Attributes) => asList(attributes.___excludeParsing).includes(name);
  const defaults = {gridViewListing: true, numColumns};
  // Templates kept for the entries are spread over the defaults, so a numColumns among them wins
  // over that of the list.
  return {
    name: itemBlockName,
    attributes: isForEntries('itemAttributes') ? {...defaults, ...itemAttributes} : templatesWith(defaults, itemAttributes),
    innerBlocks: isForEntries('itemInnerBlocks') ? asList<Block>(itemInnerBlocks) : finishedBlocks(itemInnerBlocks),
  };
}

/** The shop's records of one kind, page after page, each drawn by the block that the page names. */
export function MetaObjectList({attributes, BlockItemRender, BlocksView, onAction}: BlockViewProps<Attributes>) {
  const query = useMetaObjectListQuery({type: attributes.type});
  // Never less than one column: 0 or -2 becomes 1, and so does a value that gives no whole number.
  const numColumns = Math.max(1, wholeNumber(attributes.numColumns, 1));
  // entryBlock builds a new object at every render, hence useKept. It stays above the early
  // returns because React needs the same hooks in each render.
  const block = useKept(entryBlock(attributes, numColumns));
  if (query.isPending) return <Spinner size="small" color="#000" />;
  // The error takes the whole place only while nothing has been read. If a later page fails, the
  // records so far stay and the footer gets the query.
  if (query.isError && !query.data) {
    return <Layout error={query.error} onErrorRetry={() => query.refetch()} onAction={onAction} />;
  }
  return (
    <View style={{flex: 1}}>
      <RecyclingList
        data={query.items.list ?? []}
        numColumns={numColumns}
        keyExtractor={(_, index) => String(index)}
        renderItem={({item}) => <BlockItemRender block={block} blockData={item} onAction={onAction} BlocksView={BlocksView} />}
        ListFooterComponent={<PageEnd query={query} onAction={onAction} />}
        onEndReachedThreshold={4}
        onEndReached={() => loadNextPage(query)}
      />
    </View>
  );
}

/** Shows a page's author that the list names no block for its entries yet. */
export function MetaObjectItem() {
  return (
    <View>
      <Text>corvana/meta-object-item</Text>
    </View>
  );
}
