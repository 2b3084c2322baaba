/*
 * Draws the full-screen sheet in which the shopper ticks filters: a header, the tabs and a button
 * to apply. The ticks live in the filter store, which the header reads directly, while
 * `useCollectionFilter` supplies the filters on offer and passes the selection on to the list.
 * Whether the sheet is open, and on which tab it starts, comes from `useFilterModal`, so it can be
 * opened from elsewhere on the page.
 */
import type {AnyRecord} from '#/corvana-core/types';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Icon} from '#/platform/icons';
import {Modal} from '#/platform/overlays';
import {SafeAreaView} from '#/platform/safe-area';
import {Spinner, View} from '#/platform/views';
import {useFilterModal} from '../modals';
import {type ShopStyles, shopStyles} from '../shop-styles';
import {useIsAnyFilterSelected, useShopifyFilterStore} from '../store';
import {useCollectionFilter} from '../use-collection-filter';
import {FilterTabs} from './filter-tabs';

/** Its hooks also run while it is closed: they keep the selection in step with the page's chips. */
export function FilterModal({productParams}: {productParams?: AnyRecord}) {
  const {styles, theme} = useStyles(sheet);
  const {isFilterModalShown, filterModalInitialTabName, closeFilterModal} = useFilterModal();
  // While `isNextFiltersLoading` is on, the filters on offer stay as they were, so the tabs do not
  // vanish at each tick; only the header shows that new counts are on their way.
  const {availableFilters, applyFilters, isNextFiltersLoading} = useCollectionFilter(productParams);
  const shop = shopStyles('filterModalGroup');

  // The list follows the ticks from here on and not before. Closing with the cross goes straight
  // to `closeFilterModal`, without `applyFilters`.
  function apply() {
    applyFilters();
    closeFilterModal();
  }

  // Tabs and foot need at least one filter. Until then the header stands alone, so the sheet can
  // still be closed. In each list of styles the shop's come last and win over the sheet's own.
  return (
    <Modal visible={isFilterModalShown} onClose={closeFilterModal} place="full" motion="slide">
      <SafeAreaView style={[styles.page, shop.filterModalWrapperContainer, shop.filterModal]}>
        <View style={[styles.fill, shop.filterModalContainer]}>
          <Header isLoading={isNextFiltersLoading} onClose={closeFilterModal} shop={shop} />
          {availableFilters.length ? (
            <>
              <FilterTabs filters={availableFilters} initialTabName={filterModalInitialTabName} shop={shop} />
              <View style={[styles.foot, shop.filterModalApplyButtonWrapperContainer]}>
                <AppTouchable
                  clientId="filter-apply"
                  onPress={apply}
                  style={[styles.apply, shop.filterModalApplyButtonContainer]}
                >
                  <ThemeText
                    fontFamily="bold"
                    maxFontSizeMultiplier={1.8}
                    color={theme.colors.primaryButtonText}
                    style={[styles.applyText, shop.filterModalApplyButtonText]}
                  >
                    Apply Filters
                  </ThemeText>
                </AppTouchable>
              </View>
            </>
          ) : null}
        </View>
      </SafeAreaView>
    </Modal>
  );
}

/**
 * Reads the selection from the store itself, so it has to stand under the filter provider, as it
 * does in blocks.tsx. The loading state is handed down, because it belongs to the hook that the
 * modal calls.
 */
function Header({isLoading, onClose, shop}: {isLoading: boolean; onClose(): void; shop: ShopStyles}) {
  const {styles, theme} = useStyles(sheet);
  const {text, error} = theme.colors;
  const {t} = useTexts();
  const isAnySelected = useIsAnyFilterSelected();
  // Works on the selection in the store and leaves the sheet open; `applyFilters` is not called
  // with it. A hidden filter with a default stays selected, as filters.test.tsx checks.
  const clear = useShopifyFilterStore((state) => state.clearSelectedFilters);
  // The icon takes its colour as a prop and not from a style, so the shop's colour is read out of
  // its icon style, with the theme's text colour in reserve.
  return (
    <View style={[styles.header, shop.filterModalHeaderContainer]}>
      <AppTouchable
        clientId="filter-close"
        accessibilityLabel={t('Close')}
        onPress={onClose}
        style={[styles.control, shop.filterModalCloseButton]}
      >
        <View style={shop.filterModalCloseButtonIcon}>
          <Icon name="x" size={22} color={String(shop.filterModalCloseButtonIcon?.color ?? text)} />
        </View>
      </AppTouchable>
      <View style={[styles.title, shop.filterModalHeaderTextContainer]}>
        <ThemeText fontFamily="bold" size="lg" color={text} style={shop.filterModalHeaderText}>
          Filters
        </ThemeText>
        {isLoading ? <Spinner size="small" color={text} /> : null}
      </View>
      {isAnySelected ? (
        <AppTouchable
          clientId="filter-clear-all"
          onPress={clear}
          style={[styles.control, shop.filterModalHeaderClearButtonContainer]}
        >
          <ThemeText fontFamily="medium" color={error} style={shop.filterModalHeaderClearButtonText}>
            Clear All
          </ThemeText>
        </AppTouchable>
      ) : null}
    </View>
  );
}

/**
 * The header has no height of its own: the 56 of a control sets it, also when "Clear All" is not
 * shown, since the closing control is there in both cases.
 */
const sheet = createStyleSheet(({colors}) => ({
  page: {flex: 1, backgroundColor: colors.background},
  fill: {flex: 1},
  header: {flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: colors.separator},
  control: {height: 56, justifyContent: 'center', paddingHorizontal: 16},
  title: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10},
  foot: {padding: 12, borderTopWidth: 1, borderColor: colors.separator},
  apply: {
    height: 48,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primaryButtonBackground,
  },
  // White words on a bright ground can be read by everyone when they are large and bold.
  applyText: {fontSize: 19},
}));
