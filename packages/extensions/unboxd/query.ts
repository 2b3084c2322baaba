/** Filters and orders in Unbxd's query language. Every function answers finished, encoded parameters. */
import {isOwnOrder, type Sort} from '#/plugins/search-providers/choices';
import type {SearchProviderFilterParam} from '#/plugins/search-providers/shapes';

/** Handles come from links: no sign in one may end the quotes. */
export const quoted = (text: string) => `%22${encodeURIComponent(String(text).replace(/[\\"]/g, '\\$&'))}%22`;

export const sortParameters = ([sort]: Sort[] = []): string[] =>
  !sort || isOwnOrder(sort) ? [] : [`sort=${encodeURIComponent(`${sort.field} ${sort.order}`)}`];

const bound = (amount: number | undefined) => Number(amount) || '*';

function condition(name: string, chosen: SearchProviderFilterParam['values'][number]): string {
  const wanted = 'value' in chosen ? quoted(chosen.value) : encodeURIComponent(`[${bound(chosen.from)} TO ${bound(chosen.to)}]`);
  return `${encodeURIComponent(name)}:${wanted}`;
}

/** From `multiselectFrom` filters on, Unbxd is told once more that a facet keeps its other values. */
export function filterParameters(filters: SearchProviderFilterParam[], multiselectFrom: number): string[] {
  const parameters = filters
    .filter(({values}) => values.length > 0)
    .map(({name, values}) => `filter=${values.map((chosen) => condition(name, chosen)).join('%20OR%20')}`);
  return parameters.length >= multiselectFrom ? [...parameters, 'facet.multiselect=true'] : parameters;
}
