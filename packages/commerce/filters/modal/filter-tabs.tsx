/*
 * Lays out the filters in two columns: a scrolling list of tabs, and beside it the values of the
 * chosen filter. The choice is kept as an id and looked up in the current list at each render, so
 * a press changes the id and both columns follow. Filters of type HIDDEN get no tab but are
 * mounted among the tabs, which lets them make their selection while the modal's content is
 * mounted. What the shopper has ticked is not held here: the filter store supplies the callbacks
 * for the pane and the counts on the tabs.
 */
import {useState} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {ScrollView, View} from '#/platform/views';
import type {ProductFilter} from '../../types';
import type {ShopStyles} from '../shop-styles';
import {useFilterOptions, useSelectedFiltersCount} from '../store';
import {HiddenComponent, type WidgetProps, widgets} from './widgets';

/**
 * A wanted label that is null or matches nothing falls through to the first filter with a tab, and
 * where all are HIDDEN to the first of those. An empty list gives undefined.
 */
function firstShown(filters: ProductFilter[], wanted: string | null | undefined) {
  return filters.find(({label}) => label === wanted) ?? filters.find(({type}) => type !== 'HIDDEN') ?? filters[0];
}

/**
 * The number counts from 0 among filters of the same type: in LIST, PRICE_RANGE, LIST the third
 * becomes filter-item-list-1. The search is by identity, so a copy of the filter would give -1.
 */
function tabId(filters: ProductFilter[], filter: ProductFilter): string {
  return `filter-item-${filter.type.toLowerCase()}-${filters.filter(({type}) => type === filter.type).indexOf(filter)}`;
}

interface TabsProps {
  filters: ProductFilter[];
  initialTabName?: string | null;
  shop: ShopStyles;
}

/** A tab for each filter, and beside them the values of the chosen one. */
export function FilterTabs({filters, initialTabName, shop}: TabsProps) {
  const {styles} = useStyles(sheet);
  const {selectFilter, removeFilter, priceRange} = useFilterOptions();
  // Worked out at mount only, so a later initialTabName does not move the shopper. An id, unlike
  // the filter object, still matches when the list arrives anew.
  const [shownId, setShownId] = useState(() => firstShown(filters, initialTabName)?.id);
  // Undefined when the chosen id has left the list: no tab is marked then and the pane is empty
  // until a press.
  const shown = filters.find(({id}) => id === shownId);
  const common = {selectFilter, removeFilter, priceRange, extensionStyles: shop};
  return (
    <View style={[styles.body, shop.filterModalListContainer]}>
      <View accessibilityRole="tablist" style={[styles.tabs, shop.filterModalListSideContainer]}>
        <ScrollView contentContainerStyle={shop.filterModalListSideContentContainer}>
          {filters.map((filter) =>
            filter.type === 'HIDDEN' ? (
              <HiddenComponent key={filter.id} {...common} item={filter} filterKey={filter.id} />
            ) : (
              <FilterItem
                key={filter.id}
                filter={filter}
                testId={tabId(filters, filter)}
                isShown={filter === shown}
                onPress={() => setShownId(filter.id)}
                shop={shop}
              />
            ),
          )}
        </ScrollView>
      </View>
      <View style={[styles.pane, shop.filterModalListMainContentContainer]}>
        {shown ? <Pane key={shown.id} {...common} item={shown} filterKey={shown.id} /> : null}
      </View>
    </View>
  );
}

/**
 * A type without an entry in the table shows nothing. FilterTabs keys the pane by filter id, so
 * changing tabs mounts a new one and no widget state passes between filters.
 */
function Pane(props: WidgetProps) {
  // Plugins get a copy, so an entry they set does not alter the shared table. Kept in state, the
  // component types stay the same between renders; a changed type would make React remount the
  // widget.
  const [table] = useState(() => applyFilters('shopify-filter-components', {...widgets}));
  const Widget = table[props.item.type];
  return Widget ? <Widget {...props} /> : null;
}

interface TabProps {
  filter: ProductFilter;
  testId: string;
  isShown: boolean;
  onPress(): void;
  shop: ShopStyles;
}

function FilterItem({filter, testId, isShown, onPress, shop}: TabProps) {
  const {styles, theme} = useStyles(sheet);
  // Hooks cannot be called inside the map over the filters, so a tab is a component of its own
  // that reads its own count. A count of 0 is not drawn.
  const count = useSelectedFiltersCount(filter.id);
  return (
    <AppTouchable
      testID={testId}
      accessibilityRole="tab"
      aria-selected={isShown}
      onPress={onPress}
      style={[
        styles.tab,
        shop.filterModalListSideTabContainer,
        isShown && [styles.shown, shop.filterModalListSideActiveTabContainer],
      ]}
    >
      <ThemeText
        fontFamily={isShown ? 'bold' : 'regular'}
        color={theme.colors.text}
        style={[styles.name, filter.upper_case && styles.capitals, filter.empty && styles.faded, shop.filterModalListSideTabText]}
      >
        {filter.label}
      </ThemeText>
      {count ? (
        <ThemeText fontFamily="bold" size="sm" color={theme.colors.text} style={shop.filterModalListSideTabCountText}>
          {String(count)}
        </ThemeText>
      ) : null}
    </AppTouchable>
  );
}

const sheet = createStyleSheet(({colors}) => ({
  body: {flex: 1, flexDirection: 'row'},
  tabs: {width: '36%', backgroundColor: colors.lightBackground},
  pane: {flex: 1},
  tab: {flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 52, paddingStart: 12, paddingEnd: 4, paddingVertical: 8},
  shown: {backgroundColor: colors.background},
  name: {flex: 1},
  capitals: {textTransform: 'uppercase'},
  faded: {opacity: 0.4},
}));
