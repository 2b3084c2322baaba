/** The sections of the product page that fold out. */
import {useMemo, useState} from 'react';
import {useProductDetail} from '#/commerce/product/purchase/use-product-detail';
import {useWindowSize} from '#/platform/device';
import {Html} from '#/platform/html';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../../design/face';
import {color, font, spacing} from '../../design/tokens';
import {productIdOf, usePageProduct, usePdpState} from '../page-state';
import {reviewsAddress} from '../reviews-page';
import {descriptionWithSources} from './description-html';
import {ProductDetailsTable} from './details-table';
import {ProductSection, SectionIcon} from './expandable-section';
import {firstRows, highlightRowsOf, metafieldToKVPair} from './highlight-rows';
import {manufacturerHtml} from './manufacturer';

/**
 * The limit given to firstRows as long as the table is folded.
 */
const ROWS_AT_FIRST = 3;

const prose = {...face('book', 'base', color.dark_grey), lineHeight: 24};
/**
 * Bold comes from the font family here, so the weight goes back to normal. The object serves both
 * strong and b.
 */
const strong = {fontFamily: font.family.gotham_bold, fontWeight: 'normal'} as const;
const tagStyles = {p: {marginVertical: 0}, h1: {marginTop: spacing.lg}, strong, b: strong};
/**
 * Just the description leaves these tags out. The manufacturer's section must keep them, as its
 * pieces are parted by nothing else.
 */
const LINE_BREAKS = ['br'];

/**
 * Html needs its width as a number. This one takes off the side margins of styles.prose, so the
 * two have to change together: a window of 400 with margins of 16 would leave 368.
 */
const useProseWidth = () => useWindowSize().width - 2 * spacing.md;

/**
 * The metafields become a map of rows, and viewMore decides whether the table gets the whole map
 * or what firstRows makes of it. Without rows the section, heading included, is left out.
 */
export function ProductDetailsV2() {
  const metafields = usePdpState('metafields');
  const [viewMore, setViewMore] = useState(false);
  // Folding and unfolding redraws the section but leaves metafields as they are, so the rows are
  // not worked out again.
  const rows = useMemo(() => metafieldToKVPair(highlightRowsOf(metafields), false), [metafields]);
  if (rows.size === 0) return null;
  return (
    <ProductSection title="Product Details" Icon={<SectionIcon name="list" />} defaultState>
      <ProductDetailsTable
        filteredTableData={viewMore ? rows : firstRows(rows, ROWS_AT_FIRST)}
        viewMore={viewMore}
        toggleViewMore={() => setViewMore(!viewMore)}
      />
    </ProductSection>
  );
}

/**
 * The full HTML is drawn in both states. Folded, a style cuts it off at a height of 400, so the
 * button changes the style and a word, not the content. The hooks stand above the return for an
 * empty description, to keep their order.
 */
export function ProductDescriptionV2() {
  const descriptionHtml = usePageProduct()?.node?.descriptionHtml;
  const html = useMemo(() => descriptionWithSources(descriptionHtml), [descriptionHtml]);
  const [isExpanded, setExpanded] = useState(false);
  const width = useProseWidth();
  if (!html) return null;
  return (
    <ProductSection title="Product Description" Icon={<SectionIcon name="file-text" />}>
      <View style={[styles.prose, !isExpanded && styles.clipped]}>
        <Html html={html} width={width} baseStyle={prose} tagStyles={tagStyles} ignoredTags={LINE_BREAKS} />
      </View>
      <Touchable accessibilityRole="button" onPress={() => setExpanded(!isExpanded)} style={styles.toggle}>
        <Text style={styles.toggleText}>{`See ${isExpanded ? 'less' : 'more'}`}</Text>
      </Touchable>
    </ProductSection>
  );
}

/**
 * There is no return for an empty product here, because the HTML is not empty even then: an empty
 * piece at each end and six between make eight, joined by seven line breaks. The SKU belongs to
 * the variant, so the text is built anew when another variant is chosen.
 */
export function ProductManufacturerDetailsV2() {
  const {product, productVariant} = useProductDetail();
  const html = useMemo(() => manufacturerHtml(product?.node, productVariant?.sku), [product, productVariant]);
  const width = useProseWidth();
  return (
    <ProductSection title="Manufacturer Details" Icon={<SectionIcon name="package" />}>
      <View style={styles.prose}>
        <Html html={html} width={width} baseStyle={prose} tagStyles={tagStyles} />
      </View>
    </ProductSection>
  );
}

/**
 * Unlike its neighbours this section holds no content and leads to an address. Without an address
 * it is left out.
 */
export function ProductReviewsV2() {
  const {product, title} = useProductDetail();
  const url = reviewsAddress(productIdOf(product), title);
  if (!url) return null;
  return <ProductSection title="Product Reviews" Icon={<SectionIcon name="star" />} isLink url={url} />;
}

const styles = StyleSheet.create({
  prose: {marginHorizontal: spacing.md},
  clipped: {maxHeight: 400, overflow: 'hidden'},
  toggle: {alignSelf: 'flex-end', paddingHorizontal: spacing.md, paddingVertical: spacing.base},
  toggleText: face('bold', 'small', color.orange_text),
});
