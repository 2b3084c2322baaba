/*
 * Shows a product's stock, rating, title, prices, tax note and vendor. ProductData calls
 * useProductDetail once and passes the model, the block's props and the shop's styles as one
 * bundle to StockAndRating and Prices, so all parts speak of the same variant. Prices also owns
 * the open state of the PriceDetails sheet. Other code can add to the block through the reviews
 * filter and the slot below the price.
 */
import {type ComponentType, useState} from 'react';
import {type LegacyProductDetailModel, useProductDetail} from '#/commerce/product/purchase/use-product-detail';
import type {Rating} from '#/commerce/product/rating';
import {SlotBlock} from '#/commerce/product/slot-block';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Badge, type BadgeProps} from '#/corvana-ui/controls/badge';
import {Icon} from '#/platform/icons';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';
import {PriceDetails} from './price-details';

interface Attributes extends Rating {
  /** Shows the earlier price; the text "0" does too. */
  priceSale?: unknown;
  /**
   * On when left out; a falsy value or the text "false" turns the sheet off.
   */
  priceDetailModal?: unknown;
  brandName?: string;
  stockPhrase?: string;
  vendorName?: string;
  customStyles?: {brandColor?: {primary?: string; secondary?: string}; reviewBadgeStyle?: BadgeProps['customStyles']};
}

/**
 * The shop's styles by element. They give way to the block's customStyles where both set the same
 * colour or badge.
 */
type OwnStyles = Partial<Record<'in_stock' | 'out_of_stock' | 'strike_price' | 'offer_percent', {color?: string}>> & {
  rating_badge?: BadgeProps['customStyles'];
  more_info_icon?: ViewStyle & {color?: string; fontSize?: number};
};

type Props = BlockViewProps<Attributes>;
/**
 * What the two inner parts share, so that neither has to call the product hook again.
 */
type Part = {of: Props; model: LegacyProductDetailModel; own: OwnStyles};

/** Stock, title and prices of the page's product and its chosen variant. */
export function ProductData(props: Props) {
  const {vendorName, __corvanaCustomStyles} = props.attributes;
  const {t} = useTexts();
  const {ground, ink} = useSurface();
  const model = useProductDetail(props);
  const part = {of: props, model, own: (__corvanaCustomStyles?.product_data ?? {}) as OwnStyles};
  // Draws nothing until there is a product. The check stands after the hooks, which must run on
  // every render.
  if (!model.product?.node) return null;
  // The texts in templates are built even when their value is missing, so hideText is what keeps
  // "Sold By: undefined" off the page. Keep the two together when changing either.
  return (
    <View style={[styles.block, {backgroundColor: ground}]}>
      <StockAndRating {...part} />
      <ThemeText testId="product-title" accessibilityRole="header" size="lg" fontFamily="medium" color={ink()}>
        {model.title}
      </ThemeText>
      <Prices {...part} />
      <SlotBlock {...props} slotId="pdp-below-price" />
      <ThemeText hideText={!model.tax_included_text} testId="tax-included" size="sm" color={ink('#6B7280')}>
        {model.tax_included_text}
      </ThemeText>
      <ThemeText hideText={!vendorName} size="sm" color={ink('#4F4F4F')}>
        {`${t('Sold By:')} ${vendorName}`}
      </ThemeText>
    </View>
  );
}

/**
 * Stands in for the reviews when no filter supplies a component. As a constant outside the render
 * it stays the same component each time, so React does not mount it anew.
 */
const Nothing = () => null;

function StockAndRating({of: {attributes, pageDispatch}, model, own}: Part) {
  const {brandName, stockPhrase, customStyles} = attributes;
  const {ink, line} = useSurface();
  // Only an explicit false counts as out of stock; an unknown state reads as in stock.
  const inStock = model.currentVariantInStock !== false;
  // The shop's colour for the state comes before the default, but a primary brand colour in
  // customStyles replaces both, whatever the stock.
  const stockColor = inStock ? own.in_stock?.color || '#059669' : own.out_of_stock?.color || '#DC2626';
  const Reviews = applyFilters<ComponentType<AnyRecord>>('corvana-product-data-reviews', Nothing);
  // The stock text is hidden while pre-order is on. The rating badge needs a number above zero:
  // "4.5" shows it, while "0" or a missing rating does not.
  return (
    <View style={styles.spread}>
      <View style={styles.row}>
        {brandName ? (
          <View style={[styles.brand, {borderColor: line('#D0D4DB')}]}>
            <ThemeText size="sm" fontFamily="bold" color={ink()}>
              {brandName}
            </ThemeText>
          </View>
        ) : null}
        <ThemeText
          hideText={model.preOrderEnabled}
          testId="stock-status"
          size="sm"
          color={customStyles?.brandColor?.primary || stockColor}
        >
          {inStock ? 'In-Stock' : 'Out of Stock'}
        </ThemeText>
        <ThemeText hideText={!stockPhrase} testId="stock-phrase" size="sm" color="#DC2626">
          {`(${stockPhrase})`}
        </ThemeText>
      </View>
      <Reviews from="product-data" pageDispatch={pageDispatch} attributes={attributes} />
      {Number(model.average_rating) > 0 ? (
        <Badge
          testId="average_rating"
          text={model.average_rating}
          iconName="star"
          customStyles={customStyles?.reviewBadgeStyle ?? own.rating_badge}
        />
      ) : null}
    </View>
  );
}

function Prices({of: {attributes}, model, own}: Part) {
  // The default is the text "0", which is truthy, so the earlier price shows unless the block
  // passes a falsy value such as false or the number 0.
  const {priceSale = '0', priceDetailModal = true, customStyles} = attributes;
  const {onSale} = model;
  const {ink} = useSurface();
  const [isOpen, setOpen] = useState(false);
  // Decides three things at once: whether the price row can be pressed, whether it has the info
  // icon and whether the sheet exists. A variant that is not on sale gets none of them.
  const hasDetails = onSale && Boolean(priceDetailModal) && priceDetailModal !== 'false';
  // Colours the saving in the sheet, and the percentage in the row unless a secondary brand colour
  // is set.
  const savingColor = own.offer_percent?.color || '#16A34A';
  // Colour and size are taken out because Icon wants them as props; what remains of the style goes
  // on the View around it.
  const {color: infoColor = ink('#6B7280'), fontSize = 14, ...infoStyle} = own.more_info_icon ?? {};
  return (
    <>
      <AppTouchable
        testID="price-detail-button"
        accessibilityRole={hasDetails ? 'button' : 'none'}
        onPress={hasDetails ? () => setOpen(!isOpen) : undefined}
        style={styles.row}
      >
        <ThemeText testId="sale-price" size="xl" fontFamily="bold" color={ink()}>
          {model.salePrice}
        </ThemeText>
        <ThemeText
          hideText={!onSale || !priceSale}
          testId="regular-price"
          color={own.strike_price?.color || ink('#6B7280')}
          style={styles.struck}
        >
          {model.regularPrice}
        </ThemeText>
        <ThemeText
          hideText={!onSale}
          testId="sale-percentage"
          fontFamily="medium"
          color={customStyles?.brandColor?.secondary || savingColor}
        >
          {model.salePercentage}
        </ThemeText>
        {hasDetails ? (
          <View style={infoStyle}>
            <Icon name="info" size={fontSize} color={infoColor} />
          </View>
        ) : null}
      </AppTouchable>
      {hasDetails ? (
        <PriceDetails visible={isOpen} onClose={() => setOpen(false)} prices={model} savingColor={savingColor} />
      ) : null}
    </>
  );
}

/**
 * Rows may shrink and wrap, so a long stock phrase or price breaks onto a new line and leaves the
 * rating its place.
 */
const styles = StyleSheet.create({
  block: {gap: 6, padding: 12},
  spread: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8},
  row: {flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8},
  brand: {paddingEnd: 8, borderEndWidth: 1},
  struck: {textDecorationLine: 'line-through'},
});
