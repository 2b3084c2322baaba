import {analytics} from '#/corvana-core/analytics/analytics';
import {emitEvent} from '#/corvana-core/hooks/events';
import {asList} from '#/corvana-core/templates/values';
import type {Action, AnyRecord} from '#/corvana-core/types';
import {withParams} from '#/corvana-screens/actions/press';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';

export interface DrawerMenuNode {
  title?: string;
  /** The address of a picture. */
  icon?: string;
  /** "title" heads a section, and opens nothing. */
  type?: string;
  nodes?: DrawerMenuNode[];
  /** Named by its `type`. */
  action?: Action & {type?: string};
  badge?: boolean;
  badgeText?: string;
  badgeColor?: string;
  badgeTextColor?: string;
  fontColor?: string;
  dotIndicator?: boolean;
  dotIndicatorColor?: string;
  dotSize?: number;
}

/** A menu comes as a list, or as a record of `blocks` whose first may hold the list in its `data`. */
export function topLevelOf<Node = DrawerMenuNode>(items: unknown): Node[] {
  const blocks = recordOf(items)?.blocks;
  if (!blocks) return asList(items);
  return asList(asList<AnyRecord | undefined>(blocks)[0]?.data ?? blocks);
}

export function reportCategoryClick({action, nodes, title}: DrawerMenuNode): void {
  if (action?.type !== 'OPEN_COLLECTION' || nodes) return;
  const payload = {title, action: action.type};
  emitEvent('drawerCategoryClick', payload);
  analytics.track('drawerCategoryClick', payload);
}

/** What a leaf runs. The page that it opens takes the leaf's title, unless the action names title and label itself. */
export function leafAction({action, title}: DrawerMenuNode): Action | undefined {
  if (!action) return undefined;
  const params: AnyRecord = recordOf(action.params) ?? {};
  if (action.type === 'OPEN_IN_APP_PAGE' && params.id === 'home') return {action: 'OPEN_HOME', params: {replacePage: true}};
  const names = params.title && params.label ? {} : {title, label: title};
  return withParams({...action, params}, names);
}
