/** The small parts of layouts two and three, which other themes build their tiles of as well. */
import {useProductWishList} from '#/commerce/wishlist/use-product-wishlist';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import type {OnAction} from '#/corvana-core/types';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Badge} from '#/corvana-ui/controls/badge';
import {StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {disc, Heart} from '../heart';
import {type GridAttributes, lineLimit, type TileStyles} from './attributes';
import {corners} from './frame';

/**
 * Where a style array below holds both sources, the custom styles stand after the calling
 * layout's, so they win for a property that both set. Both are optional, and a part without either
 * keeps its built-in look.
 */
interface Styled extends Pick<GridAttributes, 'brandColor'> {
  __corvanaCustomStyles?: TileStyles;
  /** The calling layout's own. */
  styles?: {overlay?: ViewStyle; wishlist?: ViewStyle; priceRow?: ViewStyle; struckPrice?: TextStyle; saleBadge?: ViewStyle};
}

type BottomRightProps = Styled & {onAction: OnAction; blockData?: unknown; wishList?: unknown; md: number};

/** The heart in the picture's lower corner. */
export function BottomRight({onAction, blockData, wishList, md, styles: given, __corvanaCustomStyles: own}: BottomRightProps) {
  // The hook runs before `wishList` is looked at, because hooks must be called in the same order
  // on each drawing. Moving it behind the condition would break that when the setting changes.
  const saving = useProductWishList({onAction, blockData});
  const style = [disc, given?.wishlist, own?.wish_list_icon_container];
  return (
    <View style={[corners.bottomEnd, given?.overlay, own?.overlay_container]}>
      {isLooselyTrue(wishList) ? (
        <Heart {...saving} size={md} color="#4F4F4F" savedColor="#1B1B1B" style={style} iconStyle={own?.wish_list_icon} />
      ) : null}
    </View>
  );
}

/**
 * A line of small text that vanishes when there is nothing to say. Since `text` may be `false`,
 * callers can write `condition && 'words'`; undefined and an empty string hide the line as well.
 * Without a colour, it takes the ink of the surface it stands on.
 */
export function Note({text, color, style}: {text?: string | false; color?: string; style?: TextStyle}) {
  const {ink} = useSurface();
  return (
    <ThemeText hideText={!text} size="10" color={color || ink()} style={style}>
      {text}
    </ThemeText>
  );
}

interface ProductDataProps extends Styled {
  title?: string;
  /**
   * Only a strict `true` counts as being in stock: a caller that leaves this out gets the "Out of
   * Stock" line.
   */
  in_stock?: boolean;
  show_last_few_remaining?: boolean | string;
  last_few_remaining_text?: string;
  titleNumberOfLines?: number | string;
  productTitle?: ViewStyle;
}

/** The title, under what there is to say about the stock. */
export function ProductData({title, brandColor, __corvanaCustomStyles: own, ...props}: ProductDataProps) {
  const {ink} = useSurface();
  // The setting may come as a boolean or as a string, so both `true` and 'true' count. Other
  // truthy values, such as '1', do not.
  const hasFewLeft = String(props.show_last_few_remaining) === 'true';
  return (
    <View style={props.productTitle}>
      <Note
        text={hasFewLeft && props.last_few_remaining_text}
        color={brandColor?.secondary}
        style={own?.last_few_remaining_text}
      />
      <Note text={props.in_stock !== true && 'Out of Stock'} color={brandColor?.secondary} style={own?.out_of_stock_text} />
      <ThemeText size="sm" color={ink()} numberOfLines={lineLimit(props.titleNumberOfLines)} style={own?.product_title}>
        {title}
      </ThemeText>
    </View>
  );
}

interface PriceDataProps extends Styled {
  salePrice?: string;
  regularPrice?: string;
  onSale?: boolean;
  priceSale?: string;
  salePercentage?: string | null;
  isBold?: boolean;
  badgeColor?: string;
}

/**
 * The struck price and the badge follow different conditions. Either `onSale` or a filled
 * `priceSale` brings out the regular price, but the badge needs `onSale`. With `onSale` false and
 * a `priceSale` of '₹300', the regular price is struck through and no badge appears.
 */
export function PriceData({onSale, styles: given, __corvanaCustomStyles: own, badgeColor = '#16A34A', ...props}: PriceDataProps) {
  const {ink} = useSurface();
  return (
    <View style={[styles.row, given?.priceRow, own?.price_data_container]}>
      <ThemeText size="sm" fontFamily={props.isBold ? 'bold' : 'regular'} color={ink()} style={own?.sale_price}>
        {props.salePrice}
      </ThemeText>
      <ThemeText
        hideText={!onSale && !props.priceSale}
        size="10"
        color={props.brandColor?.primary || ink('#4F4F4F')}
        style={[styles.struck, given?.struckPrice, own?.offer_price]}
      >
        {props.regularPrice}
      </ThemeText>
      {onSale ? (
        <Badge text={props.salePercentage} color={badgeColor} style={given?.saleBadge} customStyles={own?.sale_badge} />
      ) : null}
    </View>
  );
}

/**
 * `customisable` can be of any type, so it is made a boolean first: `Note` then gets either the
 * words or `false`, and not a stray value such as 0 or an object.
 */
export function ExtraContents(props: Styled & Pick<GridAttributes, 'new_product'> & {customisable?: unknown}) {
  const {new_product, customisable, __corvanaCustomStyles: own} = props;
  return (
    <View style={styles.row}>
      <Note text={new_product?.value} color="#884A49" style={own?.new_product_text} />
      <Note text={Boolean(customisable) && 'Customisable'} color="#884A49" style={own?.customisable_text} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6},
  struck: {textDecorationLine: 'line-through'},
});
