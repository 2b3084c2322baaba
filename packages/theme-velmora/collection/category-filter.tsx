/*
 * Draws a row of chips that switch the product list next to it to another collection. The chips
 * come from useCategoryChips, while the chosen one is held by the parent and comes back as
 * selectedItem. A choice goes through select, which tells the parent, the store for analytics and
 * the page state. A tap goes through press, which adds what only a shopper's own choice should do:
 * scrolling, dropping filters and order, and tracking.
 */
import {useRef} from 'react';
import {useProductFilterActions} from '#/commerce/filters/quick-filters';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import type {Action} from '#/corvana-core/types';
import {Image} from '#/platform/images';
import {List} from '#/platform/lists';
import {getPath} from '#/platform/values';
import {Gradient, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {trackBoth} from '../analytics/track';
import {TargetView} from '../design/campaign-target';
import {face} from '../design/face';
import {color, spacing} from '../design/tokens';
import {type CategoryFilterEntry, noteShownCollection, useCategoryChips} from './use-category-chips';

interface CategoryFilterProps {
  title: string;
  currentAction?: Action;
  /** Null where the chips have come and none is chosen. */
  selectedItem?: CategoryFilterEntry | null;
  /**
   * Null means that the chips are there but the list is to stay on the page's own collection.
   */
  handleSelect(entry: CategoryFilterEntry | null, index: number): void;
}

/**
 * The width and gap are used both by the styles and by placeOf, and have to agree for
 * scrollToIndex to land on the right chip.
 */
const CHIP_WIDTH = 72;
const GAP = 2;

/**
 * Lets the list find a chip it has not measured yet. Each takes 72 + 2 = 74, so the chip at index
 * 3 is placed at 222.
 */
const placeOf = (_: unknown, index: number) => ({index, length: CHIP_WIDTH + GAP, offset: index * (CHIP_WIDTH + GAP)});

/** Placed alone as a block it has no list to switch, and draws nothing. */
export function CategoryFilter({handleSelect, title = '', ...props}: Partial<CategoryFilterProps>) {
  return handleSelect ? <ChipRow {...props} title={title} handleSelect={handleSelect} /> : null;
}

function ChipRow({title, currentAction, selectedItem, handleSelect}: CategoryFilterProps) {
  const row = useRef<List<CategoryFilterEntry>>(null);
  const page = usePageStateApi();
  const {clearAllFilters} = useProductFilterActions();
  // Decides whether the title is sent as a search keyword or turned into a collection name.
  const isSearch = Boolean(getPath(currentAction, 'params.pageData.search'));
  // Under chips that come late the list stays as it is: the shopper may be far down in it.
  const chips = useCategoryChips(title, isSearch, (first, isLate) => (isLate ? handleSelect(null, 0) : select(first, 0)));

  // Also runs for the first chip when the chips come in time, so it must stay free of tracking and
  // of clearing filters.
  function select(entry: CategoryFilterEntry, index: number) {
    handleSelect(entry, index);
    noteShownCollection(entry.fetchedCollectionName);
    // Leaves the shown collection's handle in the page state, where other blocks of the page can
    // read it.
    page.getState().setPageStateVar('currentCollection', {collectionHandle: entry.fetchedCollectionName});
  }

  // The new collection is chosen before the old filters and order are dropped, all in the same
  // press.
  function press(entry: CategoryFilterEntry, index: number) {
    select(entry, index);
    // Scrolls to the chip before the tapped one, so that the shopper sees there is something to
    // the left. Index 3 scrolls to 2, and index 0 stays at 0.
    row.current?.scrollToIndex({index: Math.max(0, index - 1), animated: true});
    clearAllFilters();
    page.getState().setPageStateVar('sort', null);
    trackBoth('applied_category_filter', {
      category_filter_name: entry.filterName,
      category_filter_position: index,
      category_filter_redirect: entry.fetchedCollectionName,
      tag_name: entry.tag,
    });
  }

  // Covers the time before the answer, a failed request and an empty answer alike: the row takes
  // no room.
  if (chips.length === 0) return null;
  return (
    <TargetView page="collection" label="category-filter-container" accessibilityRole="tablist" style={styles.row}>
      <List
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        data={chips}
        extraData={selectedItem}
        getItemLayout={placeOf}
        keyExtractor={(entry) => entry.fetchedCollectionName}
        contentContainerStyle={styles.chips}
        renderItem={({item, index}) => (
          <Chip entry={item} isSelected={item.filterName === selectedItem?.filterName} onPress={() => press(item, index)} />
        )}
      />
    </TargetView>
  );
}

/**
 * Shows one entry as a tab. The selected state is told to screen readers by aria-selected, and to
 * the eye by the ring, the bolder label and the bar.
 */
function Chip({entry, isSelected, onPress}: {entry: CategoryFilterEntry; isSelected: boolean; onPress(): void}) {
  return (
    <Touchable accessibilityRole="tab" aria-selected={isSelected} activeOpacity={0.7} onPress={onPress} style={styles.chip}>
      <View style={[styles.circle, isSelected && styles.ring]}>
        {entry.filterImage ? <Image source={entry.filterImage} fit="contain" style={styles.picture} /> : null}
      </View>
      <Text numberOfLines={3} style={[styles.label, isSelected && styles.selectedLabel]}>
        {entry.filterName}
      </Text>
      {entry.tag === '' ? null : (
        <Gradient colors={['#FFE98A', '#FEC934']} from={[0, 0]} to={[1, 0]} style={styles.ribbon}>
          <Text style={styles.ribbonText}>Bestseller</Text>
        </Gradient>
      )}
      {isSelected ? <View style={styles.bar} /> : null}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {borderBottomWidth: 1, borderColor: color.grey1, backgroundColor: color.white},
  chips: {paddingHorizontal: spacing.small},
  chip: {
    flexGrow: 1,
    width: CHIP_WIDTH,
    marginEnd: GAP,
    alignItems: 'center',
    gap: spacing.nano,
    paddingTop: 10,
    paddingBottom: 8,
  },
  circle: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 32,
    borderWidth: 1,
    borderColor: color.grey1,
    backgroundColor: color.white,
  },
  ring: {borderWidth: 2, borderColor: color.dark_orange, boxShadow: '0 0 10px rgba(239, 108, 0, 0.35)'},
  picture: {width: 42, height: 42},
  label: {...face('medium', 'nano', color.dark_grey), textAlign: 'center'},
  selectedLabel: face('bold', 'nano', color.orange_text),
  ribbon: {position: 'absolute', top: spacing.nano, paddingHorizontal: spacing.mini, paddingVertical: 1, borderRadius: 7},
  ribbonText: face('bold', 'femto', '#5C4300'),
  bar: {position: 'absolute', bottom: 0, start: 4, end: 4, height: 2, backgroundColor: color.dark_orange},
});
