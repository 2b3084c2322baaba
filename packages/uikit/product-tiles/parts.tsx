/** Pieces that more than one of the kit's tiles draws. */
import type {ComponentType} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {isLooselyTrue, wholeNumber} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import {ratingColor} from '#/corvana-ui/cards/rating';
import {StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {CorvanaText} from '../primitives/corvana-text';
import {Badge} from '../rows/badge';
import {useCvThemeState} from '../theme/theme-provider';
import type {ProductTileAttributes, TileSlots} from './attributes';
import {Heart} from './heart';

/**
 * The named attributes plus the shop's styles. A tile can spread its whole attributes object into
 * a part, while the part's type still says which of them it reads.
 */
type Some<Name extends keyof ProductTileAttributes> = Pick<ProductTileAttributes, Name | '__corvanaCustomStyles'>;

/** A badge's slot holds a record of its own two styles. */
export const badgeSlot = (slots: TileSlots | undefined, name: string) =>
  slots?.[name] as {containerStyle?: ViewStyle; textStyle?: TextStyle} | undefined;

/**
 * A reading of 0 becomes undefined, which sets no limit, so the title is drawn in full instead of
 * being cut to zero lines.
 */
export const lineLimit = (lines: unknown): number | undefined => wholeNumber(lines) || undefined;

/** Stars, and whatever a reviews plugin draws beside them. */
export function Reviews({rating, attributes}: {rating: unknown; attributes: ProductTileAttributes}) {
  // The filter is asked on each render and its answer is used as a component type. A plugin has to
  // return the same function each time, or React unmounts the old one and its state is lost.
  const OfPlugin = applyFilters<ComponentType<{attributes: unknown}>>('corvana-product-grid-reviews', Nothing);
  const customStyles = badgeSlot(attributes.__corvanaCustomStyles, 'rating_badge');
  return (
    <>
      {Number(rating) > 0 && (
        <Badge
          text={String(rating)}
          iconName="star"
          style={{backgroundColor: ratingColor(Number(rating))}}
          customStyles={customStyles}
        />
      )}
      <OfPlugin attributes={attributes} />
    </>
  );
}

/**
 * Kept at module level so that the default is one and the same component in each render. Made
 * inside `Reviews`, it would be a new type every time and React would mount it afresh.
 */
const Nothing = () => null;

export function AttributeBadges({attribute, __corvanaCustomStyles: slots}: Some<'attribute'>) {
  const entries = asList<{label?: string}>(attribute);
  // Without entries the wrapping row is left out too, so it takes up no gap among the texts around
  // it.
  if (entries.length === 0) return null;
  return (
    <View style={[tileStyles.wrapping, slots?.attributes_container]}>
      {entries.map(({label}, place) => (
        <Badge key={place} text={label} status="demiDark" customStyles={badgeSlot(slots, 'attributes_badge')} />
      ))}
    </View>
  );
}

/** A small line above the title, in the brand's colour. */
export function Label({text, color, style}: {text: string | undefined; color?: string; style?: TextStyle}) {
  // Undefined and empty text draw nothing, which lets callers pass optional attributes without
  // checking them first.
  return text ? (
    <CorvanaText category="highlighter2" fontColor={color} style={style}>
      {text}
    </CorvanaText>
  ) : null;
}

type StockProps = Some<'in_stock' | 'show_last_few_remaining' | 'last_few_remaining_text' | 'brandColor'>;

export function StockLabels({in_stock, show_last_few_remaining: fewLeft, brandColor, ...props}: StockProps) {
  const slots = props.__corvanaCustomStyles;
  const color = brandColor?.secondary;
  // The two lines are decided apart, so both can show at once. The few-left line accepts only true
  // or the string 'true', so a 1 draws nothing, while the stock value goes through the looser
  // reading.
  return (
    <>
      {(fewLeft === true || fewLeft === 'true') && (
        <Label text={props.last_few_remaining_text} color={color} style={slots?.last_few_remaining_text} />
      )}
      {!isLooselyTrue(in_stock) && <Label text="Out of Stock" color={color} style={slots?.out_of_stock_text} />}
    </>
  );
}

export function ProductData(props: StockProps & Some<'title' | 'titleNumberOfLines'> & {productTitle?: TextStyle}) {
  // The shop's slot comes last in the list, so it overrides the same properties in `productTitle`.
  const style = [props.productTitle, props.__corvanaCustomStyles?.product_title];
  return (
    <>
      <StockLabels {...props} />
      <CorvanaText category="bodySubText" numberOfLines={lineLimit(props.titleNumberOfLines)} style={style}>
        {props.title}
      </CorvanaText>
    </>
  );
}

type PriceProps = Some<'salePrice' | 'regularPrice' | 'onSale' | 'salePercentage' | 'priceSale' | 'brandColor'> & {
  category?: 'bodySubText' | 'bodyParagraphBold';
  /** Of the earlier price. */
  status?: 'demiDark' | 'success';
};

/**
 * The earlier price is struck through when the product is on sale or `priceSale` is truthy, and
 * only if `regularPrice` is more than blanks. With `onSale` false, `priceSale` '0' and
 * `regularPrice` '₹120', the string '0' is truthy, so ₹120 is drawn but no sale badge; with
 * `priceSale` '' only the sale price remains.
 */
export function PriceData({category = 'bodySubText', status = 'demiDark', __corvanaCustomStyles: slots, ...props}: PriceProps) {
  const {salePrice, regularPrice, onSale, salePercentage, priceSale, brandColor} = props;
  // Only the colour of the `offer_price` slot is read here; its other styles do not reach the
  // earlier price.
  const earlierColor = (slots?.offer_price?.color as string | undefined) ?? brandColor?.primary;
  return (
    <View style={[tileStyles.wrapping, slots?.price_data_container]}>
      <CorvanaText category={category} status="dark" style={slots?.sale_price}>
        {salePrice}
      </CorvanaText>
      {(onSale || priceSale) && regularPrice?.trim() ? (
        <CorvanaText category="highlighter2" status={status} fontColor={earlierColor} style={tileStyles.struck}>
          {regularPrice}
        </CorvanaText>
      ) : null}
      {onSale ? <Badge text={salePercentage} status="success" customStyles={badgeSlot(slots, 'sale_badge')} /> : null}
    </View>
  );
}

/**
 * The flag belongs to the tile that draws this part: `setAddwish` changes what is shown and
 * `onSaved` is told the new value.
 */
type BottomRightProps = Some<'wishList'> & {addwish: boolean; setAddwish(flag: boolean): void; onSaved(flag: boolean): unknown};

export function BottomRight({wishList, addwish, setAddwish, onSaved, __corvanaCustomStyles: slots}: BottomRightProps) {
  const {color, font} = useCvThemeState();
  // This return has to stay below the theme hook, since React needs the same hooks to run in each
  // render even if `wishList` changes.
  if (!isLooselyTrue(wishList)) return null;
  const toggle = () => {
    // Both calls take the opposite of the flag as this render saw it. Setting state does not
    // change `addwish` here, so the second call needs the negation again: from false, both receive
    // true.
    setAddwish(!addwish);
    onSaved(!addwish);
  };
  return (
    <View style={[tileStyles.bottomRight, slots?.overlay_container]}>
      <Heart
        isSaved={addwish}
        onPress={toggle}
        size={font.size.md}
        colors={{saved: color.dark, unsaved: color.demiDark}}
        style={[tileStyles.round, slots?.wish_list_icon_container]}
        iconStyle={slots?.wish_list_icon}
      />
    </View>
  );
}

export function ExtraContents({new_product, customisable}: Some<'new_product'> & {customisable?: unknown}) {
  return (
    <View style={tileStyles.wrapping}>
      <Label text={new_product?.value} color="#884A49" />
      <Label text={customisable ? 'Customisable' : undefined} color="#884A49" />
    </View>
  );
}

/**
 * Shared by the tiles and the row. The absolute places are measured from the picture's box, and
 * `topLeft` ends 32 short of the far edge, which keeps wrapping badges out of that corner. `round`
 * is a circle because its radius is half of its 30 by 30 box.
 */
export const tileStyles = StyleSheet.create({
  wrapping: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4},
  texts: {gap: 4, paddingVertical: 8},
  struck: {textDecorationLine: 'line-through'},
  fill: {width: '100%', height: '100%'},
  topLeft: {position: 'absolute', top: 4, start: 4, end: 32},
  bottomEdge: {position: 'absolute', bottom: 0, start: 0, end: 0},
  bottomRight: {position: 'absolute', bottom: 12, end: 12, flexDirection: 'row', gap: 8},
  round: {
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.25)',
  },
});
