import {useMemo} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {AnyRecord, Block, BlockViewProps} from '#/corvana-core/types';
import {RowCover} from '#/platform/overlays/cover';
import {replaceEqualDeep} from '#/platform/query';
import {View} from '#/platform/views';
import {getCart} from '../cart/stored-cart';
import type {ShopifyCartLine} from '../types';
import {useEndOfCart, useNewerCart} from './newer-cart';
import {useCart} from './use-cart';

/** One record for all rows: they are drawn again only when their line has changed. */
const row: Block = {name: 'shopify/cart-line-item', attributes: {__experimentalDisableListItemParser: true}};

/**
 * The page reads the cart by itself, and shows the stored one after each change. Lines that are equal in both are the
 * same records here, so that the first change draws only its own line.
 */
function withStoredLines(lines: ShopifyCartLine[]): ShopifyCartLine[] {
  const stored = new Map(getCart()?.lines?.nodes.map((line) => [line.id, line]));
  return lines.map((line) => replaceEqualDeep(stored.get(line.id), line));
}

/** The lines of the page's cart, one block each, which plugins and themes can replace. */
export function ShopifyCartLineItems({attributes, BlockItem, BlocksView, onAction}: BlockViewProps<AnyRecord>) {
  attributes.specialPrice = applyFilters('product-list-special-price', false);
  useNewerCart();
  useEndOfCart();
  const {lines} = useCart();
  const shown = useMemo(() => lines && withStoredLines(lines), [lines]);
  return shown ? (
    <View>
      {shown.map((line, index) => (
        <View key={line.id}>
          <BlockItem
            clientId={`cart-line-items-item-${index}`}
            block={row}
            blocksViewItemIndex={index}
            BlocksView={BlocksView}
            blockData={line}
            onAction={onAction}
          />
          <RowCover place={index} />
        </View>
      ))}
    </View>
  ) : null;
}
