/*
 * Builds the `metafield` and `metafields` resolvers that products, variants, collections and
 * orders spread into their answers. One lookup serves both, and the value and the parent record
 * stay functions until they are asked for.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {valueAt} from '../catalogue/draft';
import type {Metafield} from '../types';
import {globalId, numberFromName} from './ids';
import type {Answer, StorefrontRequest} from './schema';
import {dateTime} from './values';

type Asked = {namespace?: string | null; key: string};

/** The two fields by which every record of the store shows its metafields. */
export function metafieldFields(owner: {metafields: Metafield[]; id: string; since: Date; answer: () => unknown}) {
  const metafield = ({namespace, key}: Asked) => {
    const found = owner.metafields.find((candidate) => candidate.key === key && candidate.namespace === namespace);
    if (!found) return null;
    // The id comes from owner, namespace and key, so it is the same each time without being
    // stored.
    return {
      id: globalId('Metafield', numberFromName(`${owner.id} ${namespace} ${key}`)),
      namespace,
      key,
      value: (_: unknown, {origin}: StorefrontRequest) => valueAt(found, origin),
      type: found.type ?? 'single_line_text_field',
      createdAt: dateTime(owner.since),
      updatedAt: dateTime(owner.since),
      parentResource: owner.answer,
    } satisfies Answer<Storefront.Metafield>;
  };
  // Gives one entry for each identifier, in the order asked, with null where nothing is found.
  return {metafield, metafields: ({identifiers}: {identifiers: Asked[]}) => identifiers.map(metafield)};
}
