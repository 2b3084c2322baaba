/*
 * Puts the tab bar together: the inner blocks become tabs, `usePetChoice` says which is current,
 * and the row, the page below it and the question are drawn from that one answer. Taps in the row
 * go to `select`, those in the question to `answer`, and closing it to `decline`. While a switch
 * is under way a spinner takes the place of the page.
 */
import {memo, useMemo} from 'react';
import {literalBlock} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {InnerBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {color} from '../../design/tokens';
import {PetPicker} from './pet-picker';
import {TabRow} from './tab-row';
import {currentColors, type TabBarAttributes, tabsOf} from './tabs';
import {usePetChoice} from './use-pet-choice';
import {useScreenViews} from './use-screen-views';

/** A tab for each kind of pet. The row stays where it is while the tab's page scrolls below it. */
export function TabBlock({attributes, innerBlocks, onAction, currentAction}: BlockViewProps<TabBarAttributes>) {
  // The memo is needed for more than speed: `usePetChoice` reads the device again whenever this
  // array changes, so a new one on every render would repeat that read each time.
  const tabs = useMemo(() => tabsOf(innerBlocks), [innerBlocks]);
  const {current, keptTitle, isLoading, isAsking, select, answer, decline} = usePetChoice(tabs);
  useScreenViews(current?.title, keptTitle);
  // Stays below the hooks, which must run in the same order even when a page has no tabs.
  if (tabs.length === 0) return null;
  return (
    <View style={styles.block}>
      <TabRow tabs={tabs} current={current} attributes={attributes} isLoading={isLoading} onSelect={select} />
      {isLoading ? (
        <View style={styles.waiting}>
          <Spinner size="large" color={currentColors(attributes)[0]} />
        </View>
      ) : current?.pageId ? (
        <TabContent
          key={current.pageId}
          pageId={current.pageId}
          onAction={onAction}
          currentAction={current.actionParams ?? currentAction}
        />
      ) : null}
      <PetPicker visible={isAsking} tabs={tabs} current={current} attributes={attributes} onChoose={answer} onClose={decline} />
    </View>
  );
}

const IN_A_LIST = {ignoreScrollView: true, showsVerticalScrollIndicator: false};

type ContentProps = {pageId: string} & Pick<BlockViewProps, 'onAction' | 'currentAction'>;

/**
 * `memo` spares the page a redraw when only the question or the kept title changes, as long as the
 * caller passes the same `onAction` and action.
 */
const TabContent = memo(function TabContent({pageId, ...props}: ContentProps) {
  const blocks = useMemo(
    () => [literalBlock('corvana/in-app-page', {pageId}, {clientId: 'product-list', isValid: true, innerBlocks: []})],
    [pageId],
  );
  return <InnerBlocks blocks={blocks} attributes={IN_A_LIST} {...props} />;
});

const styles = StyleSheet.create({
  block: {flexGrow: 1, flexShrink: 1, backgroundColor: color.white},
  waiting: {height: 300, justifyContent: 'center'},
});
