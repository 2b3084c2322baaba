/*
 * Draws a scrolling strip of tabs and, under it, the blocks of the active one. The tabs come from
 * one of two sources: the entries of customData, for which the same inner blocks are drawn with
 * another entry as their data, or else the inner blocks themselves, each bringing its own
 * children. The index in state links strip and content: a press on a tab sets it, and the content
 * view takes it as its key, so a change of tab mounts the content afresh.
 */
import {useState} from 'react';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {addressOf, numberOf, recordOf, textOf} from '#/corvana-screens/core-blocks/attributes';
import {SvgUrl} from '#/platform/icons';
import {getPath} from '#/platform/values';
import {ScrollView, StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {AppImage} from '../atoms/app-image';
import {AppTouchable} from '../atoms/app-touchable';
import {NestedPage} from '../atoms/nested-page';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';

/**
 * Each name becomes an attribute with `Style` added, so `activeTab` is read as `activeTabStyle`.
 */
type BoxStyle =
  | 'blockContainer'
  | 'tabContainer'
  | 'dataContainer'
  | 'activeTab'
  | 'defaultTab'
  | 'itemSeparator'
  | 'titleIcon'
  | 'titleIconActive';

interface Attributes extends Partial<Record<`${BoxStyle}Style`, ViewStyle>> {
  gap?: number | string;
  title?: string;
  hideTitle?: boolean;
  /** One tab for each entry, which all the inner blocks then draw. Without it each inner block is a tab. */
  customData?: unknown;
  /** Where in an entry its tab's title is. */
  customDataTabTitle?: string;
  titleIconSize?: number | string;
  blockTitleTextStyle?: TextStyle;
  activeTabTextStyle?: TextStyle;
  defaultTabTextStyle?: TextStyle;
}

/** A strip of tabs over the blocks of the chosen one. */
export function BasicTabs({attributes, innerBlocks = [], onAction}: BlockViewProps<Attributes>) {
  const {ink} = useSurface();
  // The content checks this index against the number of items before it draws: with index 2 and
  // two items, 2 < 2 fails and the content view stays empty.
  const [active, setActive] = useState(0);
  const entries = asList(attributes.customData);
  // An empty list counts as no data, so the inner blocks become the tabs.
  const isOverData = entries.length > 0;
  const items: unknown[] = isOverData ? entries : innerBlocks;
  // A block keeps its title among its attributes, an entry wherever the page says. If no text is
  // found there, the tab is named by its place counted from one, so the third is "Tab 3".
  const titlePath = isOverData ? (attributes.customDataTabTitle ?? '') : 'attributes.title';
  return (
    <View style={attributes.blockContainerStyle}>
      {attributes.title && !attributes.hideTitle ? (
        <ThemeText size="md" fontFamily="medium" color={ink()} style={[styles.title, attributes.blockTitleTextStyle]}>
          {attributes.title}
        </ThemeText>
      ) : null}
      <ScrollView
        horizontal
        accessibilityRole="tablist"
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={[styles.tabs, attributes.tabContainerStyle]}
      >
        {items.map((item, index) => (
          <View key={index} style={styles.place}>
            {index > 0 ? <View style={[{width: numberOf(attributes.gap) ?? 6}, attributes.itemSeparatorStyle]} /> : null}
            <Tab
              title={textOf(getPath(item, titlePath)) ?? `Tab ${index + 1}`}
              own={recordOf(recordOf(item)?.attributes)}
              attributes={attributes}
              isActive={index === active}
              onPress={() => setActive(index)}
            />
          </View>
        ))}
      </ScrollView>
      <View key={active} style={attributes.dataContainerStyle}>
        {active < items.length ? (
          <NestedPage
            blocks={isOverData ? innerBlocks : innerBlocks[active]?.innerBlocks}
            blockData={entries[active]}
            onAction={onAction}
          />
        ) : null}
      </View>
    </View>
  );
}

/**
 * Draws one tab. Only the two icons come from the item's own attributes; sizes and styles come
 * from the block's, so they are the same for the whole strip.
 */
function Tab({
  title,
  own,
  attributes,
  isActive,
  onPress,
}: {
  title: string;
  own?: AnyRecord;
  attributes: Attributes;
  isActive: boolean;
  onPress(): void;
}) {
  const {ink, shade} = useSurface();
  // `||` also turns a size of 0 into 16, whereas the gap between tabs uses `??` and keeps a 0.
  const side = numberOf(attributes.titleIconSize) || 16;
  // The test finds ".svg" anywhere in the address and in either case, so "logo.SVG?v=2" goes to
  // SvgUrl and "logo.png" to AppImage. Without an address nothing is drawn, not even the styled
  // frame.
  const icon = (url: string | undefined) =>
    url ? (
      <View style={isActive ? attributes.titleIconActiveStyle : attributes.titleIconStyle}>
        {/\.svg/i.test(url) ? (
          <SvgUrl url={url} width={side} height={side} />
        ) : (
          <AppImage uri={url} resizeMode="contain" style={{width: side, height: side}} />
        )}
      </View>
    ) : null;
  return (
    <AppTouchable
      accessibilityRole="tab"
      aria-selected={isActive}
      onPress={onPress}
      style={[
        styles.tab,
        isActive ? [{backgroundColor: shade('#F5F5F5')}, attributes.activeTabStyle] : attributes.defaultTabStyle,
      ]}
    >
      {icon(addressOf(own?.leftIcon))}
      <ThemeText size="md" color={ink()} style={isActive ? attributes.activeTabTextStyle : attributes.defaultTabTextStyle}>
        {title}
      </ThemeText>
      {icon(addressOf(own?.rightIcon))}
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  title: {padding: 12},
  strip: {flexGrow: 0, marginBottom: 12},
  tabs: {flexGrow: 1, justifyContent: 'center', paddingHorizontal: 12},
  place: {flexDirection: 'row'},
  tab: {flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 22, paddingVertical: 10},
});
