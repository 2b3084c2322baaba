import {getDependenciesForBlock} from '#/corvana-core/pages/dependencies';
import {type PreparedTemplates, prepareTemplates} from '#/corvana-core/templates/parse';
import type {AnyRecord, BlockAttributes, Dependencies} from '#/corvana-core/types';
import {type HelperState, statesBehind} from './helper-state';

/**
 * What is known of a block's attributes before any data: most are finished values, and few blocks follow any state. It is
 * worked out once for each record, so that drawing a block evaluates its templates and nothing else.
 */
export interface AttributePlan {
  templates: PreparedTemplates;
  dependencies: Dependencies;
  readsPageData: boolean;
  readsItem: boolean;
  helperStates: HelperState[];
}

function makePlan(attributes: BlockAttributes, isLiteral: boolean): AttributePlan {
  // What the view gets in these members is no part of the definition, and a product's own texts are no templates.
  const {blockItem, __corvanaCustomStyles, ...own} = attributes;
  const templates: PreparedTemplates = isLiteral ? {finished: own, steps: []} : prepareTemplates(own);
  const texts = templates.steps.flatMap((step) => step.texts);
  return {
    templates,
    dependencies: texts.length ? getDependenciesForBlock({texts}) : {},
    readsPageData: texts.some((text) => text.includes('blockData')),
    readsItem: texts.some((text) => text.includes('blockItem')),
    helperStates: statesBehind(texts),
  };
}

interface Remembered {
  names: string[];
  values: unknown[];
  isLiteral: boolean;
  plan: AttributePlan;
}
const remembered = new WeakMap<object, Remembered>();

/** Plugins change attributes through a filter, in place or in a copy. */
function isUnchanged(attributes: AnyRecord, {names, values}: Remembered): boolean {
  let place = 0;
  for (const name in attributes) {
    if (name !== names[place] || attributes[name] !== values[place]) return false;
    place++;
  }
  return place === names.length;
}

/** The plan for what `attributes`, written in the definition as `own`, have become. */
export function planOf(attributes: BlockAttributes, own: BlockAttributes): AttributePlan {
  const isLiteral = own.__experimentalDisableListItemParser === true;
  const known = remembered.get(own);
  if (known && known.isLiteral === isLiteral && isUnchanged(attributes, known)) return known.plan;
  const plan = makePlan(attributes, isLiteral);
  remembered.set(own, {names: Object.keys(attributes), values: Object.values(attributes), isLiteral, plan});
  return plan;
}
