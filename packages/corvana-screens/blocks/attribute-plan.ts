import {getDependenciesForBlock} from '#/corvana-core/pages/dependencies';
import {isPlainData} from '#/corvana-core/pages/working-copy';
import {parse} from '#/corvana-core/templates/parse';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord, BlockAttributes, Dependencies} from '#/corvana-core/types';
import {hasMarks} from '#/platform/script';

/**
 * What is known of a block's attributes before any data: most are finished values, and few blocks follow any state. It is
 * worked out once for each record, so that drawing a block evaluates its templates and nothing else.
 */
export interface AttributePlan {
  /** The evaluated members that are the same for all data. */
  finished: AnyRecord;
  /** The members that hold templates. */
  templates?: AnyRecord;
  dependencies: Dependencies;
  readsPageData: boolean;
  readsItem: boolean;
}

/** Attributes come as JSON; only a record that holds itself is deeper. */
const MAX_DEPTH = 100;

function collectTemplates(value: unknown, found: string[], depth = 0): string[] {
  if (typeof value === 'string') {
    if (hasMarks(value)) found.push(value);
  } else if (depth < MAX_DEPTH && isPlainData(value)) {
    for (const member of Object.values(value)) collectTemplates(member, found, depth + 1);
  }
  return found;
}

/** What the view gets in these members is no part of the definition, and a product's own texts are no templates. */
const isResult = (name: string) => name === 'blockItem' || name === '__corvanaCustomStyles';

function makePlan(attributes: BlockAttributes, isLiteral: boolean): AttributePlan {
  const excluded = asList(attributes.___excludeParsing);
  const finished: AnyRecord = {};
  const templates: AnyRecord = {};
  const texts: string[] = [];
  for (const [name, value] of Object.entries(attributes)) {
    if (isResult(name)) continue;
    if (isLiteral || excluded.includes(name)) finished[name] = value;
    else {
      const found = collectTemplates(value, []);
      texts.push(...found);
      if (found.length) templates[name] = value;
      else finished[name] = typeof value === 'object' ? parse({template: {value}}).value : value;
    }
  }
  return {
    finished,
    templates: texts.length ? templates : undefined,
    dependencies: texts.length ? getDependenciesForBlock(templates) : {},
    readsPageData: texts.some((text) => text.includes('blockData')),
    readsItem: texts.some((text) => text.includes('blockItem')),
  };
}

interface Remembered {
  members: AnyRecord;
  isLiteral: boolean;
  plan: AttributePlan;
}
const remembered = new WeakMap<object, Remembered>();

/** Plugins change attributes through a filter, in place or in a copy. */
function hasMembers(attributes: AnyRecord, members: AnyRecord): boolean {
  let count = 0;
  for (const name in attributes) {
    if (attributes[name] !== members[name]) return false;
    count++;
  }
  for (const _ in members) count--;
  return count === 0;
}

/** The plan for what `attributes`, written in the definition as `own`, have become. */
export function planOf(attributes: BlockAttributes, own: BlockAttributes): AttributePlan {
  const isLiteral = own.__experimentalDisableListItemParser === true;
  const known = remembered.get(own);
  if (known && known.isLiteral === isLiteral && hasMembers(attributes, known.members)) return known.plan;
  const plan = makePlan(attributes, isLiteral);
  remembered.set(own, {members: {...attributes}, isLiteral, plan});
  return plan;
}
