import type {BlockAttributes, Dependencies, InAppPageDefinition} from '#/corvana-core/types';
import {isPlainData} from './working-copy';

/** Looks at each word once: attributes can hold whole pictures as text. */
const MEMBER_PATH = /(?:\b\w+)?\.[\w.[\]]+/g;
const remembered = new WeakMap<object, Dependencies>();

function collect(value: unknown, found: Dependencies): void {
  if (typeof value === 'string') {
    for (const path of value.match(MEMBER_PATH) ?? []) {
      const [store, member] = path.split('.');
      if ((store !== 'pageState' && store !== 'appStorageState') || !member) continue;
      found[store] ??= [];
      if (!found[store].includes(member)) found[store].push(member);
    }
  } else if (isPlainData(value)) {
    for (const member of Object.values(value)) collect(member, found);
  }
}

/** The state members that a block's templates read. Attributes are searched once, when their block is first drawn. */
export function getDependenciesForBlock(attributes?: BlockAttributes | null): Dependencies {
  if (!attributes) return {};
  const known = remembered.get(attributes);
  if (known) return known;
  const found: Dependencies = {};
  collect(attributes, found);
  remembered.set(attributes, found);
  return found;
}

export function generateDependencies(page: InAppPageDefinition): InAppPageDefinition {
  for (const block of page.blocks ?? []) {
    if (block.attributes) block.dependencies = getDependenciesForBlock(block.attributes);
  }
  return page;
}
