/*
 * Shows the collections that the search has found as one row that scrolls sideways, each with a
 * round picture and its name. The wrapper reads them from the search result that the blocks of the
 * page share, and CollectionSuggestions draws whatever list it is given. A tap opens the
 * collection by its handle, with its title as the title of the page.
 */
import {ShopifyNavigation} from '#/commerce/navigation/shopify-navigation';
import {type PredictiveSearchResult, useSearchResult} from '#/commerce/search/suggestions';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Image} from '#/platform/images';
import {List} from '#/platform/lists';
import {View} from '#/platform/views';
import {Images} from '../images';

export function CollectionSuggestionWrapper() {
  // Before there is a result this is undefined, which the default in CollectionSuggestions turns
  // into an empty list.
  const collections = useSearchResult().predictiveSearchResult?.collections;
  return <CollectionSuggestions attributes={{title: 'Collections', collections}} />;
}

type Attributes = Pick<PredictiveSearchResult, 'collections'> & {title?: string};

export function CollectionSuggestions({attributes: {title, collections = []}}: {attributes: Attributes}) {
  const {styles, theme} = useStyles(sheet);
  // Without collections the heading goes too. The return stands after useStyles because hooks have
  // to run on every render.
  if (!collections.length) return null;
  // With "handled", a tap opens a collection while the keyboard is up, instead of only closing the
  // keyboard.
  return (
    <View style={styles.block}>
      <ThemeText fontFamily="bold" color={theme.colors.text} style={styles.title}>
        {title}
      </ThemeText>
      <List
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        data={collections}
        keyExtractor={({handle}) => handle}
        contentContainerStyle={styles.row}
        renderItem={({item: {handle, title: pageTitle, image}}) => (
          <AppTouchable style={styles.collection} onPress={() => ShopifyNavigation.openCollection({handle, pageTitle})}>
            <Image source={image?.url ? {uri: image.url} : Images.box} style={styles.picture} />
            <ThemeText size="sm" color="#898989" numberOfLines={1}>
              {pageTitle}
            </ThemeText>
          </AppTouchable>
        )}
      />
    </View>
  );
}

/**
 * The radius of 30 is half of the 60 wide picture, which makes it a circle.
 */
const sheet = createStyleSheet(({colors}) => ({
  block: {paddingVertical: 12, gap: 10, backgroundColor: colors.background},
  title: {paddingHorizontal: 12},
  row: {paddingHorizontal: 12, gap: 12},
  collection: {maxWidth: 80, alignItems: 'center', gap: 4},
  picture: {width: 60, height: 60, borderRadius: 30, overflow: 'hidden'},
}));
