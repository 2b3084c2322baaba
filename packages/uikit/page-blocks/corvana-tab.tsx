/*
 * Builds one list of tabs from inner blocks and from plain data, and draws it as a bar with
 * swipeable pages. `tabsOf` decides which tabs there are and wraps data items as blocks, so both
 * kinds are drawn alike. `CorvanaTab` holds the chosen place, which the bar and the swiping both
 * set, and puts it back to the first tab when the list gets too short.
 */
import {memo, useMemo, useState} from 'react';
import {useUser} from '#/corvana-core/state/user';
import {asList, literalBlock} from '#/corvana-core/templates/values';
import type {Action, AppUser, Block, OnAction} from '#/corvana-core/types';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {InnerBlocks, listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {t} from '#/corvana-screens/texts/translations';
import {useWindowSize} from '#/platform/device';
import {TabView} from '#/platform/tab-view';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../corvana-ui/theme/tokens';
import {AppTouchable} from '../primitives/app-touchable';
import {CorvanaText} from '../primitives/corvana-text';
import {Glyph} from '../primitives/glyph';
import {useCvThemeState} from '../theme/theme-provider';

type Tab = {key: string; title: string; block: Block};
type DataItem = {title?: string; action?: Action};

interface Props {
  attributes: {tabBarPosition?: string; swipeEnabled?: unknown; dataAction?: Action};
  /** Each is a tab while its `__visibility`, a function of the user, says so. */
  innerBlocks?: Block[];
  /** Further tabs, each of which holds `dataAction` with its own params. */
  data?: DataItem[];
  onAction: OnAction;
}

export function tabsOf({attributes: {dataAction}, innerBlocks, data}: Omit<Props, 'onAction'>, user: AppUser | undefined): Tab[] {
  const inner = listedBlocks(innerBlocks).flatMap((block, place) => {
    const {__visibility: isShown, title} = block.attributes ?? {};
    // A block without a `__visibility` function is no tab. The key uses the place before hidden
    // blocks are left out: if the second of three is hidden, the keys are 0-tab and 2-tab, and
    // they stay so when it appears.
    return typeof isShown === 'function' && isShown(user) ? [{key: `${place}-tab`, title: t(textOf(title) ?? ''), block}] : [];
  });
  const given = asList<DataItem>(data).map(({title = '', action: own}, place) => {
    // The item's params win over those of `dataAction`: {id: 0, sort: 'new'} with {id: 5} gives
    // {id: 5, sort: 'new'}. The name of the item's own action is not used.
    const action = {...dataAction, params: {...dataAction?.params, ...own?.params}};
    // The action block sits one level down because a tab's page draws the inner blocks of its
    // block, not the block itself.
    const block = {name: 'corvana/tab-item', attributes: {}, innerBlocks: [literalBlock('corvana/actionBlock', {action})]};
    return {key: `${place}-data-tab`, title, block};
  });
  return [...inner, ...given];
}

/** Tabs that can be swiped, some of them only for those who are signed in. */
export function CorvanaTab(props: Props) {
  const {tabBarPosition, swipeEnabled = true} = props.attributes;
  const {user, isLoggedin} = useUser();
  const {width} = useWindowSize();
  const [index, setIndex] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the blocks come anew with each drawing of the page
  const tabs = useMemo(() => tabsOf(props, (isLoggedin && user) || undefined), [props.data, user, isLoggedin]);
  // With index 1 and one tab left, 1 >= 1 sets 0, and React draws again at once. The check for
  // index > 0 matters for an empty list, where setting 0 during each drawing would never end.
  if (index > 0 && index >= tabs.length) setIndex(0);
  if (index >= tabs.length) return null;
  return (
    <TabView
      {...{tabs, index, width}}
      onIndex={setIndex}
      swipe={Boolean(swipeEnabled)}
      bar={<Bar tabs={tabs} index={index} scrolls={tabBarPosition === 'top'} onIndex={setIndex} />}
      barBelow={tabBarPosition === 'bottom'}
      draw={(key) => <SecondRoute block={tabs.find((tab) => tab.key === key)?.block} onAction={props.onAction} />}
    />
  );
}

const FILLING = {renderType: 'normal', rootContainerStyle: {flex: 1}, contentContainerStyle: {flex: 1}};

/**
 * Swiping changes the index but not the blocks, so `memo` spares the pages a new drawing as long
 * as `onAction` stays the same.
 */
const SecondRoute = memo(function SecondRoute({block, onAction}: {block?: Block; onAction: OnAction}) {
  return <InnerBlocks blocks={block?.innerBlocks} attributes={FILLING} onAction={onAction} />;
});

/**
 * `scrolls` is true for the position 'top' alone; otherwise the buttons share the width evenly.
 */
function Bar({tabs, index, scrolls, onIndex}: {tabs: Tab[]; index: number; scrolls: boolean; onIndex(index: number): void}) {
  const fontFamily = useCvThemeState().font.family.bold;
  const buttons = tabs.map(({key, title, block}, place) => {
    const status = place === index ? 'dark' : 'grey';
    return (
      <AppTouchable
        key={key}
        accessibilityRole="tab"
        aria-selected={place === index}
        onPress={() => onIndex(place)}
        style={[styles.tab, !scrolls && styles.even]}
      >
        <Glyph name={textOf(block.attributes?.icon)} size={22} status={status} />
        <CorvanaText category="highlighter2" status={status} numberOfLines={2} style={{fontFamily, textAlign: 'center'}}>
          {title.toUpperCase()}
        </CorvanaText>
      </AppTouchable>
    );
  });
  return (
    <View accessibilityRole="tablist" style={styles.bar}>
      {scrolls ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false}>
          {buttons}
        </ScrollView>
      ) : (
        buttons
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', backgroundColor: color.white},
  tab: {minHeight: 48, gap: 2, padding: spacing.small, alignItems: 'center', justifyContent: 'center'},
  even: {flex: 1},
});
