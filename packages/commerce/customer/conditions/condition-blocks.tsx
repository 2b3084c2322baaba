/*
 * Shows or hides blocks of a page by who the shopper is. `useCondition` gathers sign-in, tags,
 * metafields and colour scheme from their hooks and lets `conditionHolds` decide, so a change in
 * one of them decides anew on the open page. An item that passes renders its inner blocks through
 * `ConditionBlock`; one that fails renders nothing.
 */
import {useMemo} from 'react';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {useColorScheme} from '#/platform/device';
import {useCurrentUser} from '../use-current-user';
import {type ConditionAttributes, conditionHolds} from './rules';

export function useCondition({attributes}: {attributes: ConditionAttributes}) {
  const {isLoggedin} = useUser();
  // `metafields` may be a record or an array, and `Object.values` reads both. `compare` and
  // `value` stay behind, since they matter to the rule and not to the request.
  const wanted = Object.values(attributes.metafields ?? {}).map(({namespace, key}) => ({namespace, key}));
  const {tags, metafields} = useCurrentUser({metafields: wanted});
  const followsDevice = usePluginStore(({plugins}) => Boolean(plugins['app-branding']?.settings?.isSystemThemeSwitchEnabled));
  const scheme = useColorScheme();
  // Without the branding switch the scheme stays undefined, so neither `dark_mode` nor
  // `light_mode` holds, whatever the device shows.
  const shopper = {isLoggedin, tags, metafields, colorScheme: followsDevice ? scheme : undefined};
  return {isBlockVisible: conditionHolds(attributes, shopper), condition_type: attributes.condition_type};
}

/** Holds the items; each of them decides for itself. */
export function ConditionBlock({innerBlocks, BlocksView, onAction}: BlockViewProps<unknown>) {
  // Keeps the same page object between renders until the inner blocks change.
  const page = useMemo(() => ({blocks: innerBlocks, attributes: {renderType: 'normal'}}), [innerBlocks]);
  return BlocksView ? <BlocksView inAppPage={page} onAction={onAction} /> : null;
}

export function ConditionBlockItem(props: BlockViewProps<ConditionAttributes>) {
  return useCondition(props).isBlockVisible ? <ConditionBlock {...props} /> : null;
}
