/*
 * Turns the provider's facets into the app's filters. A flat list of alternating names and counts
 * becomes a LIST filter, an object with a numeric start, end and gap and an array of counts
 * becomes a RANGE filter, and a facet of neither form is dropped.
 */
import type {SearchProviderFilter} from '#/plugins/search-providers/shapes';
import type {UnbxdFacet} from './replies';

type Values = SearchProviderFilter['values'];

const pairsOf = (list: unknown[]) => list.flatMap((name, place) => (place % 2 === 0 ? [[name, list[place + 1]] as const] : []));

const namedValues = (list: unknown[]): Values =>
  pairsOf(list).flatMap(([name, count]) =>
    typeof name === 'string' && typeof count === 'number' ? [{id: name, label: name, count, type: 'text'}] : [],
  );

/**
 * Start 0, end 1200 and gap 500 give ceil(2.4) = 3 buckets, the last being 1000-1500, beyond the
 * end. A bucket that the counts do not mention stays in the list with 0.
 */
function buckets(start: number, end: number, gap: number, counts: unknown[]): Values {
  const countAt = new Map(pairsOf(counts).map(([from, count]) => [Number(from), Number(count)]));
  return Array.from({length: gap > 0 ? Math.ceil((end - start) / gap) : 0}, (_, place) => {
    const from = start + place * gap;
    const to = from + gap;
    return {id: `${from}-${to}`, label: `₹${from} - ₹${to}`, count: countAt.get(from) ?? 0, type: 'range', from, to};
  });
}

function filterOf({facetName: id, displayName: label = '', values}: UnbxdFacet): SearchProviderFilter[] {
  if (Array.isArray(values)) return [{id, label, type: 'LIST', values: namedValues(values)}];
  const {start, end, gap, counts} = values ?? {};
  const isRange = typeof start === 'number' && typeof end === 'number' && typeof gap === 'number' && Array.isArray(counts);
  return isRange ? [{id, label, type: 'RANGE', values: buckets(start, end, gap, counts)}] : [];
}

export const convertFilter = (facets?: UnbxdFacet[]): SearchProviderFilter[] => (facets ?? []).flatMap(filterOf);
