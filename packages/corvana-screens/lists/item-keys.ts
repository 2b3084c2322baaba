/** Products come wrapped in a node, other items as they are. */
function itemId(item: unknown): unknown {
  const {node, id} = (item ?? {}) as {node?: {id?: unknown} | null; id?: unknown};
  return node?.id ?? id;
}

/** A key for each item. One that a data source gives twice must not get the same key: lists would lose or repeat tiles. */
export function itemKeys(items: readonly unknown[], clientId = ''): string[] {
  const taken = new Set<string>();
  return items.map((item, position) => {
    const id = itemId(item);
    const byPosition = `${clientId}-${position}`;
    const key = id === undefined || id === null || taken.has(String(id)) ? byPosition : String(id);
    taken.add(key);
    return key;
  });
}

export const areInPlace = (known: readonly unknown[], items: readonly unknown[]): boolean =>
  known.every((item, place) => itemId(item) === itemId(items[place]));

/** A shop whose order changes meanwhile can give a product again on the next page. */
export function withoutKnown(known: readonly unknown[], items: readonly unknown[]): unknown[] {
  const ids = new Set(known.map(itemId));
  return items.filter((item) => {
    const id = itemId(item);
    if (id === undefined || id === null) return true;
    const isNew = !ids.has(id);
    ids.add(id);
    return isNew;
  });
}
