/*
 * Draws an optional heading, a row of tabs that scrolls sideways and, below it, the inner blocks
 * of the chosen tab. The choice is held as a position in the list of tabs, and both the look of
 * the tabs and the content follow from it. A press reports the choice as a promotion and then
 * moves that position. The colours come from the section's attributes, while label and pictures
 * come from the tab's own.
 */
import {useMemo, useState} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {addressOf, textOf} from '#/corvana-screens/core-blocks/attributes';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {usePictureRatio} from '#/corvana-screens/core-blocks/picture-shape';
import {NestedPage} from '#/corvana-ui/atoms/nested-page';
import {Image} from '#/platform/images';
import {ScrollView, StyleSheet, Touchable, View} from '#/platform/views';
import {ThemeText} from '../../design/theme-text';
import {color, spacing} from '../../design/tokens';
import {type Promoted, trackPromotionChoice} from '../promotion';

interface Attributes {
  label?: string;
  active_backgroundColor?: string;
  inactive_backgroundColor?: string;
  inactive_borderColor?: string;
  active_fontColor?: string;
  inactive_fontColor?: string;
}

type TabAttributes = Promoted & {label?: string; active_image_url?: unknown; inactive_image_url?: unknown};

/** Tabs within a page, with the chosen one's blocks below them. */
export function PickUp({attributes, innerBlocks, onAction}: BlockViewProps<Attributes>) {
  const {label, active_backgroundColor: backgroundColor} = attributes;
  const [chosen, choose] = useState(0);
  const tabs = listedBlocks(innerBlocks);
  // Without tabs there is nothing at this position, so undefined goes on to listedBlocks and the
  // content area gets no style.
  const content = tabs[chosen]?.innerBlocks;
  // The copies are new objects, so they are kept until the content or the colour changes. The
  // section's active colour is written last and so replaces a block's own backgroundColor, which
  // lets the content match its tab.
  const blocks = useMemo(
    () => listedBlocks(content).map((block) => ({...block, attributes: {...block.attributes, backgroundColor}})),
    [content, backgroundColor],
  );
  return (
    <View>
      {label ? (
        <ThemeText accessibilityRole="header" size="lg" fontFamily="medium" color={color.black} style={styles.label}>
          {label}
        </ThemeText>
      ) : null}
      <ScrollView
        horizontal
        accessibilityRole="tablist"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.row}
      >
        {tabs.map(({clientId, attributes: tab = {}}, place) => (
          <Tab
            key={clientId ?? place}
            tab={tab}
            look={attributes}
            isChosen={place === chosen}
            onPress={() => {
              // The tab is only reported here and not handed to onAction, so choosing it leaves
              // the shopper on the page.
              trackPromotionChoice(tab, 'blockLabel');
              choose(place);
            }}
          />
        ))}
      </ScrollView>
      <View key={chosen} style={blocks.length > 0 && [styles.content, {backgroundColor}]}>
        <NestedPage blocks={blocks} onAction={onAction} />
      </View>
    </View>
  );
}

function Tab({tab, look, isChosen, onPress}: {tab: TabAttributes; look: Attributes; isChosen: boolean; onPress(): void}) {
  const picture = tab.active_image_url ? addressOf(isChosen ? tab.active_image_url : tab.inactive_image_url) : undefined;
  // The active picture gives the ratio in both states, so a tab keeps its size when it is chosen.
  // While no ratio is known, 3 makes the picture 120 wide and 40 high.
  const aspectRatio = usePictureRatio([], addressOf(tab.active_image_url)) ?? 3;
  // An empty string counts as no colour here, which ?? would let through.
  const backgroundColor = (isChosen ? look.active_backgroundColor : look.inactive_backgroundColor) || color.white;
  // The chosen tab's border takes the colour of its background and so cannot be told from it.
  const borderColor = isChosen ? backgroundColor : look.inactive_borderColor || color.white;
  return (
    <Touchable
      accessibilityRole="tab"
      accessibilityLabel={textOf(tab.label)}
      aria-selected={isChosen}
      activeOpacity={0.8}
      onPress={onPress}
      style={[styles.tab, !isChosen && styles.raised, {backgroundColor, borderColor}]}
    >
      {tab.active_image_url ? (
        <Image source={picture ?? ''} fit="contain" style={{width: 120, aspectRatio}} />
      ) : (
        <ThemeText
          fontFamily="bold"
          color={(isChosen ? look.active_fontColor : look.inactive_fontColor) || color.black}
          style={styles.name}
        >
          {textOf(tab.label)}
        </ThemeText>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  label: {paddingHorizontal: spacing.base, paddingBottom: spacing.small},
  row: {gap: spacing.small, paddingHorizontal: spacing.base, paddingTop: 2},
  tab: {justifyContent: 'center', overflow: 'hidden', borderWidth: 1, borderTopLeftRadius: 12, borderTopRightRadius: 12},
  raised: {boxShadow: '0 1px 2px rgba(0, 0, 0, 0.08)'},
  name: {paddingHorizontal: spacing.lg, paddingVertical: 10},
  content: {paddingTop: spacing.base},
});
