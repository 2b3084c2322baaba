/** For what no method of the shop reads: the page brings a query of its own. Values reach it only as variables. */
import {useEffect} from 'react';
import {useDataSourceV2} from '#/corvana-core/data-sources/query';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {usePageMetaDataActions} from '#/corvana-core/state/page-state';
import {withLists} from '#/corvana-core/templates/values';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {List} from '#/platform/lists';
import {getPath} from '#/platform/values';
import {Spinner, View} from '#/platform/views';
import {createQueryStore, ShopifyQueryStateProvider} from './query-store';

type PageQuery = {query?: string; variables?: AnyRecord};

function usePageQuery({query, variables = {}}: PageQuery, path: string | undefined) {
  return useDataSourceV2<unknown>({
    dataSource: {
      source: 'shopify',
      methodName: 'gqlQuery',
      params: {query, variables: withLists(variables)},
      dataExtractor: (answer) => (path ? getPath(answer, path) : undefined),
    },
  });
}

/** Without block data of their own, templates would read the page's. */
const NOTHING_READ = {};

/** Draws its inner blocks with what the query has read. */
export function ShopifyGraphqlQuery(props: BlockViewProps<PageQuery & {rootPath?: string; numColumns?: unknown}>) {
  const {attributes, innerBlocks = [], BlockItemRender, BlocksView, onAction} = props;
  const [{isPending, isFetching}, {item}] = usePageQuery(attributes, attributes.rootPath);
  if (isPending || isFetching) return <Spinner />;
  const columns = Math.max(1, wholeNumber(attributes.numColumns, 1));
  return (
    <ShopifyQueryStateProvider createStore={createQueryStore({item})}>
      <List
        key={columns}
        data={innerBlocks}
        numColumns={columns}
        keyExtractor={(_, index) => String(index)}
        renderItem={({item: block}) => (
          <View style={{width: `${100 / columns}%`}}>
            <BlockItemRender block={block} blockData={item ?? NOTHING_READ} onAction={onAction} BlocksView={BlocksView} />
          </View>
        )}
      />
    </ShopifyQueryStateProvider>
  );
}

/** Leaves what the query has read in the page state, for any block of the page. */
export function ShopifyPageMetaGraphqlQuery({attributes}: BlockViewProps<PageQuery & {pageStateName: string}>) {
  const [{isLoading, isFetching, error}, {item: data}] = usePageQuery(attributes, 'data.data');
  const {setState} = usePageMetaDataActions(attributes.pageStateName);
  useEffect(() => {
    if (data) setState({data, isLoading, isFetching, error});
  }, [data, isLoading, isFetching, error, setState]);
  return null;
}
