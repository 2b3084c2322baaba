import type {Action} from '#/corvana-core/types';
import {type DrawerMenuNode, leafAction} from '#/corvana-ui/menu/menu-nodes';

export interface DrawerMenuItem extends DrawerMenuNode {
  /** Counts in the top level of the collapsible menu only. */
  hideFor?: 'guest' | 'user';
}

/** The menu's editor names pages by an older action, which would open the home page whatever the id. */
export function entryAction(entry: DrawerMenuItem): Action | undefined {
  const action = leafAction(entry);
  if (action?.type !== 'OPEN_IN_APP_PAGE') return action;
  return {action: 'OPEN_INAPP_PAGE', pageId: action.params?.id as string | undefined, params: action.params};
}

export const isHeading = ({type}: DrawerMenuItem) => type === 'title';

export const titleFace = (entry: DrawerMenuItem) =>
  isHeading(entry) ? ({size: 'md', fontFamily: 'regular'} as const) : ({size: 'base', fontFamily: 'medium'} as const);
