/**
 * Slips in a page's definition that the shopper sees only as a gap. Whoever lays out pages hears of each once; the live build
 * takes `faults.live.ts` in the place of this file.
 */
const told = new Set<string>();

function tell(pageId: string | undefined, fault: string): void {
  const text = `Fault on the page "${pageId}": ${fault}`;
  if (told.has(text)) return;
  told.add(text);
  console.warn(text);
}

export const tellUnknownBlock = (pageId: string | undefined, name: string): void =>
  tell(pageId, `no package has a block "${name}".`);

/**
 * A first name that no template can see is misspelt. Members may be absent because their data has not come, and only blocks
 * with an item of their own see an action.
 */
export function tellUnknownName(pageId: string | undefined, owner: string, template: string, error: unknown): void {
  const {message} = error as Error;
  if (/^\S+ is not defined$/.test(message) && !message.startsWith('currentAction '))
    tell(pageId, `${message}, for "${owner}" in ${template}`);
}
