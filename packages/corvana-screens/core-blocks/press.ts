import {analytics} from '#/corvana-core/analytics/analytics';
import {redactAction} from '#/corvana-core/analytics/redact-action';
import {CoreEvents, emitEvent} from '#/corvana-core/hooks/events';
import type {Action, AnyRecord, OnAction} from '#/corvana-core/types';
import {actionOnPressHelper} from '../actions/press';
import {recordOf, textOf} from './attributes';

/** What the editor tells about a block for the shop's reports. */
export interface BlockLabels {
  blockLabel?: string;
  resourceId?: string;
  resourceName?: string;
}

export interface PressableAttributes {
  corvanaAction?: Action;
  __corvana_analytics?: BlockLabels;
  /** The block that holds this one. */
  __corvana_analytics_parent_id?: string;
  __corvana_analytics_parent_name?: string;
}

interface Click {
  blockType: 'corvana_grid' | 'corvana_banner' | 'corvana_slider';
  blockId?: string;
  labels?: BlockLabels;
  /** Only what stands in the shop's media library has an id. */
  hasResource: boolean;
  address?: string;
  parentId?: string;
  parentName?: string;
}

export function reportBlockClick(click: Click, context: AnyRecord): void {
  const {blockType, blockId, labels, hasResource, address, parentId, parentName} = click;
  const parameters = {
    blockType,
    blockId,
    blockLabel: labels?.blockLabel,
    resourceId: hasResource ? labels?.resourceId : undefined,
    resourceUrl: address,
    resourceName: labels?.resourceName,
    parentId,
    parentName,
  };
  const given = Object.entries(parameters).filter(([, value]) => value !== undefined && value !== null);
  analytics.track('corvana_block_click', Object.fromEntries(given), context);
}

export function announceBannerClick(action: Action | undefined, more?: {item_id?: string}): void {
  emitEvent(CoreEvents.BANNER_CLICK, {action, bannerName: action?.title, ...more});
}

/** The press of a picture: tells which one it was and runs its action; without an action it is up to whoever draws it. */
export function picturePress<Press>({
  blockType,
  attributes,
  clientId,
  address,
  onAction,
  onPress,
}: {
  blockType: 'corvana_grid' | 'corvana_banner';
  attributes: PressableAttributes & {image?: unknown};
  clientId?: string;
  address?: string;
  onAction?: OnAction;
  onPress?: Press;
}) {
  const report = () => {
    const seen = redactAction(attributes);
    const {corvanaAction, __corvana_analytics: labels} = seen;
    const {__corvana_analytics_parent_id, __corvana_analytics_parent_name} = seen;
    if (blockType === 'corvana_banner') announceBannerClick(corvanaAction, {item_id: clientId});
    reportBlockClick(
      {
        blockType,
        blockId: clientId,
        labels,
        hasResource: Boolean(recordOf<{id?: unknown}>(attributes.image)?.id),
        address,
        parentId: __corvana_analytics_parent_id,
        parentName: __corvana_analytics_parent_name,
      },
      {
        blockAttributes: seen,
        blockClientId: clientId,
        blockAction: corvanaAction,
        __corvana_analytics_parent_id,
        __corvana_analytics_parent_name,
        resourceName: labels?.resourceName,
      },
    );
  };
  const reportAndAct: OnAction | undefined =
    onAction &&
    ((action) => {
      report();
      return onAction(action);
    });
  return actionOnPressHelper({attributes, onPress, onAction: reportAndAct});
}

/** How screen readers name a picture that can be pressed: as the editor does, or as the page that it opens is called. */
export function spokenName({__corvana_analytics: labels, corvanaAction}: PressableAttributes): string | undefined {
  return labels?.blockLabel || corvanaAction?.title || textOf(recordOf(corvanaAction?.params)?.title) || undefined;
}
