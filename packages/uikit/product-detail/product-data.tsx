/*
 * Draws the head of a product page on a white box: stock, rating, name, prices, tax note and
 * seller. ProductData gathers the attributes, the client id and the style slots into one bundle
 * and spreads it into StockAndRating and Prices, which therefore need no defaults for the last
 * two. Amounts and percentages arrive as finished texts and are only placed, not calculated. The
 * one piece of state is whether the price sheet is open.
 */
import {type ComponentType, useState} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {AnyRecord, CoreDispatch} from '#/corvana-core/types';
import {t} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';
import {color, spacing} from '../../corvana-ui/theme/tokens';
import {AppTouchable} from '../primitives/app-touchable';
import {arrange} from '../primitives/arrange';
import {CorvanaText} from '../primitives/corvana-text';
import {WhiteBox} from '../primitives/white-box';
import type {BadgeProps} from '../rows/badge';
import {TableCell} from '../rows/table-cell';
import {TitledSheet} from '../widgets/titled-sheet';
import {RatingBadge} from './reviews/rating-badge';

type OwnStyles = Partial<Record<'out_of_stock' | 'strike_price' | 'offer_percent', {color?: string}>> & {
  rating_badge?: BadgeProps['customStyles'];
  more_info_icon?: ViewStyle & {color?: string; fontSize?: number};
};

type Texts =
  'title' | 'salePrice' | 'regularPrice' | 'salePercentage' | 'saved_amount' | 'stockPhrase' | 'brandName' | 'vendorName';

interface Attributes extends Partial<Record<Texts, string>> {
  onSale?: unknown;
  /** Shows the earlier price; the text "0" does too. */
  priceSale?: unknown;
  /** "false" is out of stock; "hide" says nothing of stock and brand. */
  in_stock?: unknown;
  average_rating?: string | number;
  /**
   * False, an empty text and a missing value all hide the note.
   */
  tax_included_text?: string | false;
  priceDetailModal?: unknown;
  customStyles?: {brandColor?: {primary?: string; secondary?: string}; reviewBadgeStyle?: BadgeProps['customStyles']};
  __corvanaCustomStyles?: {product_data?: OwnStyles};
}

type Props = {attributes: Attributes; clientId?: string; pageDispatch?: CoreDispatch};
/**
 * What the inner parts receive: own is required here, so they can read a slot without first
 * checking that there are any.
 */
type PartProps = Props & {own: OwnStyles};

/** The head of a product page, from texts that the page has formatted. */
export function ProductData({clientId = '', ...props}: Props) {
  const {title, tax_included_text: taxNote, vendorName, __corvanaCustomStyles} = props.attributes;
  // The client id is a prefix for test ids: 'a' gives 'a-stock-text'. Its default of an empty text
  // keeps the word 'undefined' out of them.
  const part = {...props, clientId, own: __corvanaCustomStyles?.product_data ?? {}};
  return (
    <WhiteBox style={[arrange.padded, arrange.lines]}>
      <StockAndRating {...part} />
      <CorvanaText category="pageSubHeading" accessibilityRole="header" testId={`${clientId}-product-name`}>
        {title}
      </CorvanaText>
      <Prices {...part} />
      <CorvanaText category="highlighter1" status="grey" hideText={!taxNote}>
        {taxNote}
      </CorvanaText>
      <CorvanaText category="bodySubText" hideText={!vendorName}>
        Sold By:
        <CorvanaText category="bodySubText" status="primary">
          {vendorName}
        </CorvanaText>
      </CorvanaText>
    </WhiteBox>
  );
}

/**
 * The value that the reviews filter starts from, so there is a component to render even when no
 * filter replaces it.
 */
const Nothing = () => null;

function StockAndRating({attributes, clientId, pageDispatch, own}: PartProps) {
  const {in_stock, brandName, stockPhrase, customStyles} = attributes;
  const isSoldOut = in_stock === 'false';
  // Looked up again in every render. A filter should return the same component each time, because
  // React remounts an element whose type has changed and its state is lost.
  const Reviews = applyFilters<ComponentType<AnyRecord>>('corvana-product-data-reviews', Nothing);
  // The value 'hide' removes only the brand and the stock text; the stock phrase, the reviews and
  // the rating remain. The phrase is hidden by testing stockPhrase itself, as the brackets around
  // it would be drawn even without one.
  return (
    <View style={arrange.spread}>
      {in_stock === 'hide' ? null : (
        <View style={arrange.row}>
          <CorvanaText category="highlighter1" status="demiDark" hideText={!brandName} style={styles.brand}>
            {brandName}
          </CorvanaText>
          <CorvanaText
            category="highlighter1"
            status={isSoldOut ? 'danger' : 'success'}
            fontColor={customStyles?.brandColor?.primary || own.out_of_stock?.color}
            testId={`${clientId}-stock-text`}
          >
            {isSoldOut ? 'Out of Stock' : 'In-Stock'}
          </CorvanaText>
        </View>
      )}
      <CorvanaText category="highlighter1" status="danger" hideText={!stockPhrase} style={arrange.shrink}>
        {`(${stockPhrase})`}
      </CorvanaText>
      <Reviews from="product-data" pageDispatch={pageDispatch} attributes={attributes} />
      <RatingBadge rating={attributes.average_rating} customStyles={customStyles?.reviewBadgeStyle ?? own.rating_badge} />
    </View>
  );
}

function Prices({attributes, clientId, own}: PartProps) {
  // The default for priceSale is the text '0', which is truthy, so a sale that says nothing about
  // it still shows the struck price. The number 0, false or an empty text hides it.
  const {onSale, salePrice, regularPrice, salePercentage = '', priceSale = '0', priceDetailModal = true} = attributes;
  const [isOpen, setOpen] = useState(false);
  // The sheet is offered only on a sale. With priceDetailModal missing the default true allows it;
  // the text 'false' passes the Boolean test, being a non-empty string, and is therefore ruled out
  // separately.
  const hasDetails = Boolean(onSale && priceDetailModal) && priceDetailModal !== 'false';
  // Colour and size are taken out of the slot because they belong to the icon, while the rest
  // styles the view around it. Renaming the colour keeps the imported palette reachable for the
  // default.
  const {color: infoColor = color.demiDark, fontSize = 14, ...infoStyle} = own.more_info_icon ?? {};
  // Without details the row has no press handler and no button role, so it is not announced as
  // something to press. The sheet also checks hasDetails, so it closes when the sale ends while it
  // is open. Inside it, a missing regularPrice drops both the first row and the savings line;
  // otherwise a saved amount of '$5' and a percentage of '20%' end that line with '$5 (20%)'.
  return (
    <>
      <AppTouchable
        accessibilityRole={hasDetails ? 'button' : 'none'}
        onPress={hasDetails ? () => setOpen(!isOpen) : undefined}
        style={arrange.wrapping}
      >
        <CorvanaText category="h1Heading" testId={`${clientId}-sale-price`}>
          {salePrice}
        </CorvanaText>
        <CorvanaText
          status="grey"
          fontColor={own.strike_price?.color}
          hideText={!onSale || !priceSale}
          testId={`${clientId}-regular-price`}
          style={arrange.struck}
        >
          {regularPrice}
        </CorvanaText>
        <CorvanaText
          status="success"
          fontColor={attributes.customStyles?.brandColor?.secondary || own.offer_percent?.color}
          hideText={!onSale}
          testId={`${clientId}-sale-percentage`}
        >
          {salePercentage}
        </CorvanaText>
        {hasDetails ? (
          <View style={infoStyle}>
            <Icon name="info" size={fontSize} color={infoColor} />
          </View>
        ) : null}
      </AppTouchable>
      <TitledSheet title="Price details" visible={isOpen && hasDetails} onClose={() => setOpen(false)}>
        {regularPrice ? (
          <TableCell attributes={{title: 'Maximum Retail Price', subTitle: 'Including all Taxes', value: regularPrice}} />
        ) : null}
        <TableCell attributes={{title: 'Selling Price', value: salePrice}} />
        <CorvanaText status="success" fontColor={own.offer_percent?.color} hideText={!regularPrice} style={styles.saving}>
          {`${t('Total savings for this product is')} ${attributes.saved_amount ?? ''} (${salePercentage})`}
        </CorvanaText>
      </TitledSheet>
    </>
  );
}

/**
 * The brand's end border is the line between it and the stock text; 'end' instead of 'right' lets
 * it change sides in right-to-left layouts.
 */
const styles = StyleSheet.create({
  brand: {paddingEnd: spacing.small, borderEndWidth: 1, borderColor: color.light},
  saving: {marginTop: spacing.base, textAlign: 'center'},
});
