/*
 * Asks the `nosto` source for its recommendations, turns the product ids of the first front page
 * entry into global ids and hands them to a row of tiles inside a card. With no ids, be it before
 * the answer or after an empty one, nothing is drawn, so no title stands over an empty row.
 */
import {ScrollerCard} from '#/commerce/product-lists/scrollers';
import {productGid} from '#/commerce/shop/ids';
import {runDataSource} from '#/corvana-core/data-sources/run';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {BlockViewProps} from '#/corvana-core/types';
import {TileRow} from '../tile-row';
import type {Recommendations} from './data-source';

const corvanaAction = {action: 'OPEN_INAPP_PAGE', pageId: 'productDetail', params: {pageData: '{{ blockItem }}'}};

async function recommendedIds(): Promise<string[]> {
  const [answer] = await runDataSource({dataSource: {source: 'nosto'}}, {methodName: 'getRecommenations'});
  // A missing session, page list or first entry gives an empty list and not an error.
  const products = (answer as Recommendations).session?.pages?.forFrontPage?.[0]?.primary ?? [];
  return products.map(({productId}) => productGid(productId));
}

/** What Nosto recommends for its front page, wherever the block stands. */
export function NostoProductRecommenation(props: BlockViewProps<{title?: string}>) {
  const {answer: ids = []} = useAnswer([], recommendedIds, 'Nosto gave no recommendations:');
  if (ids.length === 0) return null;
  return (
    <ScrollerCard of={props}>
      <TileRow of={props} ids={ids} attributes={{corvanaAction}} />
    </ScrollerCard>
  );
}
