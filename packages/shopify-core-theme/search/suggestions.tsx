/*
 * Draws the store's suggestions as rows and joins them to the search field, which is another
 * block. The wrapper takes the lists from the shared result and the setter from the shared query.
 * A tap on a suggested text opens its results at once, while the arrow beside it only writes the
 * text into the field, where it can be typed on and brings new suggestions. A tap on a product
 * opens its page.
 */
import {ShopifyNavigation} from '#/commerce/navigation/shopify-navigation';
import {type PredictiveSearchResult, useSearchQuery, useSearchResult} from '#/commerce/search/suggestions';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {Text, View} from '#/platform/views';
import {piecesOf} from './marked-text';
import {openResults} from './open-results';

/**
 * The icons and the faint letters share this colour.
 */
const GREY = '#A1A1AA';

export function SearchSuggestionWrapper() {
  // Before there is a result both lists are undefined, and no row is drawn.
  const {queries, products} = useSearchResult().predictiveSearchResult ?? {};
  // The hook stands inside the JSX but runs on every render, as hooks must.
  return <SearchSuggestions queries={queries} products={products} setValue={useSearchQuery().setSearchQuery} />;
}

type SuggestionsProps = Pick<PredictiveSearchResult, 'queries' | 'products'> & {setValue(text: string): void};

/** Texts to search for, then products. */
export function SearchSuggestions({queries, products, setValue}: SuggestionsProps) {
  const {styles} = useStyles(sheet);
  // One element for each icon is enough, since React lets the same element stand in many rows.
  const lens = <Icon name="search" size={16} color={GREY} />;
  const arrow = <Icon name="arrow-up-left" size={16} color={GREY} />;
  // The text is the row's key, so queries must not repeat one. For "<mark>do</mark><span>g
  // food</span>" the row shows "do" in the normal colour and "g food" faint; without styledText it
  // shows the plain text.
  return (
    <View>
      {queries?.map(({text, styledText}) => (
        <View key={text} style={styles.row}>
          <AppTouchable style={styles.suggestion} onPress={() => openResults(text)}>
            <View style={styles.mark}>{lens}</View>
            <Text numberOfLines={1} style={styles.text}>
              {styledText
                ? piecesOf(styledText).map((piece, place) => (
                    <Text key={place} style={piece.isFaint && styles.faint}>
                      {piece.text}
                    </Text>
                  ))
                : text}
            </Text>
          </AppTouchable>
          <AppTouchable accessibilityLabel={`Type ${text}`} style={styles.arrow} onPress={() => setValue(text)}>
            {arrow}
          </AppTouchable>
        </View>
      ))}
      {products?.map(({id, title, handle, images}) => {
        // Only the first picture counts. Without one the row looks like a suggested text, with the
        // lens in front and an arrow at its end.
        const uri = images?.edges[0]?.node.url;
        return (
          <View key={id ?? handle} style={styles.row}>
            <AppTouchable style={styles.suggestion} onPress={() => ShopifyNavigation.openProduct({handle})}>
              <View style={styles.mark}>{uri ? <Image source={{uri}} style={styles.picture} /> : lens}</View>
              <Text numberOfLines={1} style={styles.text}>
                {title}
              </Text>
            </AppTouchable>
            {uri ? null : <View style={styles.arrow}>{arrow}</View>}
          </View>
        );
      })}
    </View>
  );
}

/**
 * The suggestion takes the width that is left and the arrow keeps its 48, so a long text is cut
 * and never pushes the arrow out.
 */
const sheet = createStyleSheet(({colors, fontFamily}) => ({
  row: {flexDirection: 'row', backgroundColor: colors.background},
  suggestion: {flex: 1, height: 46, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12},
  mark: {width: 24, alignItems: 'center'},
  picture: {width: 24, height: 24, borderRadius: 4, overflow: 'hidden'},
  text: {flex: 1, fontSize: 16, fontFamily: fontFamily.regular, color: colors.text},
  faint: {color: GREY},
  arrow: {width: 48, alignItems: 'center', justifyContent: 'center'},
}));
