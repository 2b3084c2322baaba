import type {ToolbarIconsEntry} from '../types';
import {createRegistry, REGISTRY_HOOKS} from './registry';

const registry = createRegistry<ToolbarIconsEntry>(REGISTRY_HOOKS.TOOLBAR_ICONS_CONFIG, 'pages');

export const toolBarIcons = {
  /** The page id "*" stands for every page without icons of its own. */
  registerToolBarIconForPage(pageId: string, entry: ToolbarIconsEntry, priority?: number): void {
    registry.add(pageId, entry, priority);
  },
  getToolbarIcons: registry.all,
};
