import {corvana} from '#/corvana-core/registry/corvana';
import type {BlockViewProps} from '#/corvana-core/types';
import {Text} from '#/platform/views';
import {ProductListItem} from '#/theme-velmora/tile/product-tile';
import {Page, product, registerViews} from './page';

const products = Array.from({length: 1000}, (_, number) => product(number));
class Shelf {
  readonly isAsync = false;
  products = () => products;
}
corvana.dataStore.registerDataSourceClass('BenchShelf', Shelf);
corvana.dataSourceConfig.registerDataSource('bench-shelf', {source: 'BenchShelf'});

const TextTile = ({attributes}: BlockViewProps<{text?: string; handle?: string}>) => (
  <Text testID={`tile-${attributes.handle}`} style={{width: '50%', height: 440}}>
    {attributes.text}
  </Text>
);
registerViews({'bench/product': ProductListItem, 'bench/text': TextTile});

const dataSource = {source: 'bench-shelf', repeatable: true, attributes: {methodName: 'products'}};
const listOf = (name: string) => {
  const attributes = {
    text: '{{blockItem.node.title}}',
    handle: '{{blockItem.node.handle}}',
    numColumns: 2,
    gridViewListing: true,
    hasPages: false,
    dataSource,
  };
  return <Page blocks={[{name, clientId: 'products', attributes}]} />;
};

/** The list of the tile that is drawn first. */
function scrolledView(): Element {
  let view = document.querySelector('[data-testid="tile-treats-0"]')!;
  while (view.scrollHeight <= view.clientHeight || view.clientHeight === 0) view = view.parentElement!;
  return view;
}

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** Whether there is a product at the lower edge of the screen, where a list that is too slow shows nothing yet. */
const isFilled = () =>
  [10, 40].some((above) => document.elementFromPoint(100, innerHeight - above)?.closest('[data-testid^="tile-"]'));

/** Screen by screen to the end, going on as soon as a screen is filled. */
export async function scrollToEnd(): Promise<void> {
  while (!isFilled()) await nextFrame();
  const view = scrolledView();
  while (!document.querySelector('[data-testid="tile-treats-999"]')) {
    view.scrollTop += innerHeight;
    do await nextFrame();
    while (!isFilled());
  }
}

export const measure = {
  name: 'scroll a list of 1,000 products',
  limit: 1.5,
  reference: () => listOf('bench/text'),
  ours: () => listOf('bench/product'),
};
