/*
 * Takes the next gifts from useFreeGift, looks up the product of the first one, and draws a dashed
 * box with the gift's message, picture, title and struck-through price. One colour, from the
 * shop's settings or a green that suits the surface, tints border, message and the word FREE.
 * Without a gift, or before a title is known, it draws nothing.
 */
import {useFreeGift} from '#/commerce/cart-page/free-gift';
import {useShopifyProduct} from '#/commerce/product/prices/card-prices';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {asList} from '#/corvana-core/templates/values';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {View} from '#/platform/views';
import {AppImage} from '../../../corvana-ui/atoms/app-image';
import {useSurface} from '../../../corvana-ui/atoms/surface';
import {ThemeText} from '../../../corvana-ui/atoms/theme-text';

/**
 * Follows the parameter of useShopifyProduct, so a change to the product shape that hook accepts
 * shows up here as a type error.
 */
type NextGift = Parameters<typeof useShopifyProduct>[0] & {message?: string};

/** The gift that a little more in the cart would earn. */
export function CartFreeGiftNotice() {
  // Further gifts in the list are ignored. With an empty list gift is undefined, hence the
  // optional access on the next line.
  const [gift] = asList<NextGift>(useFreeGift().nextFreeGifts);
  const {title, imageUrl, regularPriceWithCurrency} = useShopifyProduct({product: gift?.product});
  const green = useSurface().isDark ? '#4ADE80' : '#15803D';
  // Two hex digits of opacity are appended to this colour below, so it has to be written as
  // #RRGGBB. For example #15803D becomes #15803D26, about 15% opaque, and #15803D33, 20%.
  const color = usePluginStore((state) => textOf(state.plugins.shopify?.settings?.themeAccentColor)) ?? green;
  const {styles, theme} = useStyles(sheet);
  // Has to stay below the hooks, since React needs them to run in the same order on each render,
  // with or without a gift.
  if (!gift || !title) return null;
  return (
    <View testID="free-gift-notice" style={styles.strip}>
      <View style={[styles.box, {borderColor: color}]}>
        <AppImage testID="free-gift-image" uri={imageUrl} resizeMode="contain" style={styles.picture} />
        <View style={styles.texts}>
          <View style={[styles.message, {backgroundColor: `${color}26`, borderColor: `${color}33`}]}>
            <ThemeText testID="free-gift-message" fontFamily="medium" color={color}>
              {gift.message}
            </ThemeText>
          </View>
          <View style={styles.row}>
            <ThemeText
              testID="free-gift-title"
              fontFamily="medium"
              color={theme.colors.text}
              numberOfLines={3}
              style={styles.title}
            >
              {title}
            </ThemeText>
            <View style={styles.prices}>
              <ThemeText testID="free-gift-regular-price" color="#858585" style={styles.struck}>
                {regularPriceWithCurrency}
              </ThemeText>
              <ThemeText size="md" fontFamily="bold" color={color}>
                FREE
              </ThemeText>
            </View>
          </View>
        </View>
      </View>
    </View>
  );
}

const sheet = createStyleSheet(({colors}) => ({
  strip: {padding: 12, backgroundColor: colors.background},
  box: {flexDirection: 'row', gap: 12, padding: 12, borderWidth: 2, borderStyle: 'dashed', borderRadius: 12},
  picture: {width: 75, minHeight: 75, maxHeight: 100},
  texts: {flex: 1, gap: 8},
  message: {paddingVertical: 6, paddingHorizontal: 8, borderWidth: 1, borderRadius: 6},
  row: {flexDirection: 'row', justifyContent: 'space-between', gap: 12},
  title: {flexShrink: 1},
  prices: {alignItems: 'flex-end'},
  struck: {textDecorationLine: 'line-through'},
}));
