/*
 * Shows the sort orders of the page's list as radio buttons in a sheet. Page state says whether it
 * is open, while the page's search data and the filter store's context go into finding the
 * options. A press hands the option's value and label straight to applySort, with no step to
 * confirm. The shop's styles stand last in the style arrays, so they win over the sheet's own.
 */
import {usePageState} from '#/corvana-core/state/page-state';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Radio} from '#/corvana-ui/controls/radio';
import {Icon} from '#/platform/icons';
import {Sheet} from '#/platform/overlays';
import {SafeAreaView} from '#/platform/safe-area';
import {ScrollView, View} from '#/platform/views';
import {useSortModal} from '../modals';
import {colorOf, shopStyles} from '../shop-styles';
import {useSortOptions, useSortValue} from '../sort';

/** A tap sorts the list at once. */
export function SortModal() {
  const {styles, theme} = useStyles(sheet);
  const {text} = theme.colors;
  const {t} = useTexts();
  // Visibility is just a prop of the sheet, so the hooks below run while it is hidden too.
  const {isSortModalShown, closeSortModal, context} = useSortModal();
  // Without a selected sort, undefined or an empty string, the radio starts on the first option,
  // but applySort is not called for it.
  const {applySort, selectedSort} = useSortValue();
  // Block data may be null or absent; search is then undefined.
  const search = usePageState((state) => (state.blockData as {search?: unknown} | null | undefined)?.search);
  // While there are no options, undefined or an empty list, the sheet shows its header alone, so
  // it can still be closed.
  const {sort: options} = useSortOptions({search, context});
  // A style the shop has not set is undefined, hence the fallbacks to the theme's text colour for
  // the icon and the radio.
  const shop = shopStyles('sortModalGroup');
  return (
    <Sheet visible={isSortModalShown} onClose={closeSortModal}>
      <SafeAreaView edges={['bottom']} style={[styles.sheet, shop.sortModal, shop.sortModalContainer]}>
        <View style={[styles.header, shop.sortModalHeaderContainer]}>
          <ThemeText fontFamily="bold" size="lg" color={text} style={shop.sortModalHeaderText}>
            Sort By
          </ThemeText>
          <AppTouchable
            clientId="sort-close"
            accessibilityLabel={t('Close')}
            onPress={closeSortModal}
            style={[styles.close, shop.sortModalCloseButton]}
          >
            <View style={shop.sortModalCloseIcon}>
              <Icon name="x" size={22} color={String(shop.sortModalCloseIcon?.color ?? text)} />
            </View>
          </AppTouchable>
        </View>
        {options?.length ? (
          <ScrollView contentContainerStyle={[styles.options, shop.sortModalListContainer]}>
            <Radio
              testId="sort-option"
              options={options}
              initialSelectedValue={selectedSort || options[0]?.value}
              color={colorOf(shop, 'sortModalRadioColor') ?? text}
              textStyles={[styles.option, shop.sortModalRadioText]}
              onPress={(value, label) => applySort(value, {label})}
            />
          </ScrollView>
        ) : null}
      </SafeAreaView>
    </Sheet>
  );
}

/**
 * flexShrink lets a long list scroll under a header that stays in place. The padding of the close
 * button adds to its touch area: 22 for the icon and 16 on either side make 54.
 */
const sheet = createStyleSheet(({colors}) => ({
  sheet: {flexShrink: 1, borderTopLeftRadius: 16, borderTopRightRadius: 16, backgroundColor: colors.background},
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingStart: 16,
    borderBottomWidth: 1,
    borderColor: colors.separator,
  },
  close: {padding: 16},
  options: {paddingHorizontal: 16, paddingVertical: 12},
  option: {paddingVertical: 9},
}));
