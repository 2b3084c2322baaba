/** Sibling products, such as the flavours of one food. Choosing one puts it on the page in place of the opened product. */
import {useEffect, useMemo, useRef, useState} from 'react';
import {askShop} from '#/commerce/data-source/ask';
import {useProducts} from '#/commerce/product-lists/use-products';
import type {Edges, ProductNode} from '#/commerce/types';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import {useRenewal} from '#/platform/query/use-renewal';
import {customMetafield} from '../../analytics/product-categories';
import {textsIn} from '../json-lists';
import {type ProductRecord, productIdOf, usePdpState} from '../page-state';

export interface MultiVariantOption {
  /** 0 is the product that the page was opened for. */
  id: number;
  /** Empty until it has been read. */
  productId: string;
  value: string;
  imageUrl: string;
}

const optionOf = (product: ProductNode | undefined, id: number): MultiVariantOption => ({
  id,
  productId: product?.id ?? '',
  value: (product?.variant_name as {value?: string} | null | undefined)?.value ?? '',
  imageUrl: product?.images?.edges[0]?.node.url ?? '',
});

/**
 * The opened product and its siblings, each of which has its place before it has been read. They stay as first found: each
 * sibling names the family in another order.
 */
function useMembers(opened: ProductNode | undefined): (ProductNode | undefined)[] | undefined {
  const family = usePdpState('metafields')?.variant_family;
  const ids = useMemo(() => textsIn(family), [family]);
  const [members, setMembers] = useState<ProductNode[]>();
  const {productList, isLoading} = useProducts({query: members || ids.length === 0 ? {} : {productIds: ids}});
  if (!members && opened && productList?.length) setMembers([opened, ...productList.map(({node}) => node)]);
  async function renew(): Promise<void> {
    const wanted = {ids: members?.slice(1).map(({id}) => id), showHiddenProducts: true};
    const answer = await askShop<{products?: Edges<ProductNode>}>('products', wanted);
    const now = new Map(answer?.products?.edges.map(({node}) => [node.id, node]));
    setMembers((all) => all?.map((member) => now.get(member.id) ?? member));
  }
  useRenewal(members && renew);
  return members ?? (isLoading ? [opened, ...ids.map(() => undefined)] : undefined);
}

/** While there is a sibling, the page shows it; afterwards the opened product again, as it was last read. */
function useInPlaceOfOpened(sibling: ProductNode | undefined): void {
  const page = usePageStateApi();
  const opened = useRef<ProductRecord>(undefined);
  useEffect(() => {
    const {setPageState, blockData} = page.getState();
    if (!sibling) {
      if (opened.current) setPageState({blockData: opened.current});
      opened.current = undefined;
      return;
    }
    const show = (record: unknown) => setPageState({blockData: {...(record as ProductRecord), product: sibling, node: sibling}});
    opened.current ??= blockData as ProductRecord;
    show(blockData);
    // Before anything is drawn: blocks that saw the opened product for a moment would drop the chosen size.
    return page.subscribe(({blockData: record}) => {
      if (productIdOf(record as ProductRecord) !== productIdOf(opened.current) || sibling.id === productIdOf(opened.current))
        return;
      opened.current = record as ProductRecord;
      show(record);
    });
  }, [sibling, page]);
}

export function useFamily(record: ProductRecord | undefined) {
  const members = useMembers(record?.node);
  const [chosen, choose] = useState(0);
  const sibling = chosen > 0 ? members?.[chosen] : undefined;
  useInPlaceOfOpened(sibling);
  const options = useMemo(() => members?.map(optionOf) ?? [], [members]);
  const type = customMetafield(record?.node, 'category') || customMetafield(sibling, 'category');
  return {options, type, value: options[chosen]?.value ?? '', choose};
}
