/** The rows at the foot of the earlier product page. */
import {useMemo} from 'react';
import {useProductDetail} from '#/commerce/product/purchase/use-product-detail';
import {InnerBlock} from '#/commerce/product-wrappers/inner-block';
import {onShopSite} from '#/commerce/web-view/shop-origins';
import {isLooselyTrue, textOr} from '#/corvana-core/settings/readings';
import {literalBlock} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {CorvanaText} from '#/uikit/primitives/corvana-text';
import {Accordion} from '#/uikit/widgets/accordion';
import {face} from '../../../design/face';
import {color, spacing} from '../../../design/tokens';
import {getSettings} from '../../../settings/settings';
import {openReviews} from '../../reviews-page';
import {manufacturerParts} from '../manufacturer';

/**
 * Builds a literal accordion block and hands it to `InnerBlock` together with this block's own
 * props. A theme setting decides whether it starts open.
 */
export function ProuctDescription(props: BlockViewProps<{data?: unknown}>) {
  const block = literalBlock('corvana/accordion', {
    title: 'Description',
    type: 'html',
    data: textOr(props.attributes.data, '').replace(/srcset/g, 'src'),
    initiallyExpanded: isLooselyTrue(getSettings().isDescriptionInitiallyExpanded),
  });
  return <InnerBlock of={props} block={block} />;
}

/**
 * Calls `useProductDetail` without props, so unlike the description it takes nothing from the
 * block's attributes.
 */
export function ProductInfo() {
  const {product, productVariant} = useProductDetail();
  // The parts are joined into one HTML text, which is kept until the product or the variant
  // changes; the variant matters because it supplies the SKU.
  const data = useMemo(() => manufacturerParts(product?.node, productVariant?.sku).join('\n'), [product, productVariant]);
  return (
    <View style={styles.frame}>
      <Accordion attributes={{title: 'Manufacturer Information', type: 'html', data}} />
    </View>
  );
}

/**
 * Serves as the heading of the accordion and as the title of the web view.
 */
const POLICY_TITLE = 'Return & Exchange Policy';
/**
 * The underlined words are only styled: the press belongs to the `Touchable` around the whole
 * text.
 */
const POLICY =
  'While we do entertain return and exchange requests till upto 10 days after delivery for most products, there are certain ' +
  'exceptions. Please refer to our <b style="color: black; text-decoration-line: underline">return and exchange policy</b> ' +
  'for further details';

export function ReturnExchangePolicy({onAction}: BlockViewProps) {
  const open = () =>
    onAction({action: 'OPEN_WEBVIEW', params: {title: POLICY_TITLE, url: onShopSite('/pages/return-policy?isMobileApp=true')}});
  // Here the accordion gets an element instead of an HTML string, because the text must react to a
  // press; hence no `type` is passed.
  const data = (
    <Touchable accessibilityRole="link" activeOpacity={0.8} onPress={open}>
      <CorvanaText html>{POLICY}</CorvanaText>
    </Touchable>
  );
  return (
    <View style={styles.frame}>
      <Accordion attributes={{title: POLICY_TITLE, data}} />
    </View>
  );
}

/**
 * Hands the `url` attribute to `openReviews` as it is, even if undefined.
 */
export function ReviewTile({attributes: {url}, onAction}: BlockViewProps<{url?: string}>) {
  return (
    <Touchable accessibilityRole="link" activeOpacity={0.8} onPress={() => onAction(openReviews(url))} style={styles.tile}>
      <Text style={styles.tileText}>Reviews</Text>
      <Icon name="plus" size={12} color={color.black} />
    </Touchable>
  );
}

/**
 * `frame` has no bottom border, so rows stacked on each other show one line between them and not
 * two.
 */
const styles = StyleSheet.create({
  frame: {borderWidth: StyleSheet.hairlineWidth, borderBottomWidth: 0, borderColor: color.grey1},
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: spacing.md,
    backgroundColor: color.white,
  },
  tileText: face('medium', 'md'),
});
