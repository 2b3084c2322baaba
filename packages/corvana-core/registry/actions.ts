import {generateActionFunctions} from '../remote-code/functions';
import type {ActionHandler} from '../types';
import {createRegistry, REGISTRY_HOOKS} from './registry';

const registry = createRegistry<ActionHandler>(REGISTRY_HOOKS.ACTION, 'actions');

export const actions = {
  registerAction(name: string, handler: ActionHandler): void {
    registry.add(name, handler);
  },
  registerActions(table: Record<string, ActionHandler>): void {
    registry.addTable(table);
  },
  /** Actions whose code came with the remote configuration; one that does not compile is left out. */
  registerServerActions(sources: Record<string, {code: string}>): void {
    for (const [name, handler] of Object.entries(generateActionFunctions(sources))) registry.add(name, handler);
  },
  getAllActions: registry.all,
};
