/*
 * Shows a product beside the ones recommended for it, and opens a sheet in which the shopper picks
 * what to buy. FrequentlyBoughtTogether gathers the data and decides whether there is anything to
 * offer; Bundle then draws the pictures, the button with the total price, and the sheet. The block
 * and the sheet get the same products, but each keeps its own choices through useChoices, so ticks
 * made in the sheet leave the total on the block's button alone.
 */
import {Fragment, useCallback, useMemo, useState} from 'react';
import {heightRatio} from '#/commerce/product/product';
import {picksNameNoVariant} from '#/commerce/product/purchase/checks';
import {useProductDetail} from '#/commerce/product/purchase/use-product-detail';
import {useProducts} from '#/commerce/product-lists/use-products';
import type {ProductNode} from '#/commerce/types';
import {usePageState} from '#/corvana-core/state/page-state';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {useIsFocused} from '#/platform/navigation';
import {useTimer} from '#/platform/time';
import {Spinner, StyleSheet, Touchable, View} from '#/platform/views';
import {titleWithTotal} from './button-title';
import {calculateTotalPrice, isInStock} from './choices';
import {ProductImage, pictureOf} from './product-image';
import {ProductModal} from './product-modal';
import {getSettings} from './settings';
import {useChoices} from './use-bundle';

/** The button spins first: on a slow phone the sheet takes a moment to draw. */
function useSheet() {
  const after = useTimer();
  // A press goes from closed to opening, and a zero timer moves on to shown, so that the spinner
  // can be drawn in between. The button is disabled while opening, which keeps a second press from
  // starting another timer.
  const [stage, setStage] = useState<'closed' | 'opening' | 'shown'>('closed');
  // Keeps its identity between renders because useAddBundle has it as an effect dependency: a new
  // function on each render would restart the wait before the sheet closes.
  const close = useCallback(() => setStage('closed'), []);
  function toggle() {
    if (stage === 'shown') return close();
    setStage('opening');
    after(0, () => setStage('shown'));
  }
  return {opening: stage === 'opening', isVisible: stage === 'shown', toggle, close};
}

interface BundleProps {
  own: ProductNode;
  recommended: ProductNode[];
  /** The variant that is chosen on the page. */
  chosenId: string | undefined;
  onAction: OnAction;
}

function Bundle({own, recommended, chosenId, onAction}: BundleProps) {
  const settings = getSettings();
  // Memoized since useChoices works out its defaults anew for each new array. The page's own
  // product stands last, and the sheet receives the list in this order too.
  const bundle = useMemo(() => [...recommended, own], [recommended, own]);
  const {choices} = useChoices(bundle, chosenId);
  // Products are matched by identity, not by id. The result is undefined when the choice has no
  // variant.
  const sizeOf = (product: ProductNode) => choices.find((choice) => choice.product === product)?.variant?.node;
  const {opening, isVisible, toggle, close} = useSheet();
  // The add may open the page of a product that needs more than a size.
  const isFocused = useIsFocused();
  // On a window 380 wide each tile gets (380 - 80) / 3 = 100.
  const width = (useWindowSize().width - 80) / 3;
  const picture = own.images?.edges[0]?.node;
  // Each tile takes the proportions of the own product's first picture, so the strip stays level;
  // without a usable ratio the tiles are square.
  const size = {width, height: width * (heightRatio(picture) || 1)};
  const tile = {size, ProductImageStyles: settings.ProductImageStyle};
  const currencyCode = own.priceRange?.maxVariantPrice.currencyCode;
  const plus = <Icon name="plus" size={16} color={settings.plusIconColor || 'black'} />;
  const iconColor = settings.buttonIconColor || 'white';
  return (
    <View style={[styles.block, settings.contentContainerStyle]}>
      {settings.hideBlockTitle ? null : (
        <ThemeText accessibilityRole="header" size="lg" fontFamily="bold" style={settings.blockTitleTextStyle}>
          {settings.blockTitle || 'Frequently bought together'}
        </ThemeText>
      )}
      <View style={[styles.strip, recommended.length < 2 && styles.shortStrip]}>
        <ProductImage {...tile} title={own.title} source={sizeOf(own)?.image?.url ?? picture?.url} />
        {plus}
        {recommended.map((other, place) => (
          <Fragment key={other.id}>
            {place > 0 ? plus : null}
            <ProductImage
              {...tile}
              title={other.title}
              source={pictureOf(other, sizeOf(other))}
              onPress={() => void onAction({action: 'OPEN_PRODUCT', productId: other.id, variantId: sizeOf(other)?.id})}
            />
          </Fragment>
        ))}
      </View>
      <Touchable accessibilityRole="button" disabled={opening} onPress={toggle} style={[styles.button, settings.buttonStyle]}>
        <ThemeText fontFamily="bold" color="#FFFFFF" style={settings.buttonTitleStyle}>
          {titleWithTotal(settings.buttonTitle, 'Buy all for', calculateTotalPrice(choices), currencyCode)}
        </ThemeText>
        {opening ? <Spinner size={16} color={iconColor} /> : <Chevron size={16} color={iconColor} />}
      </Touchable>
      <ProductModal
        isVisible={isVisible && isFocused}
        onRequestClose={close}
        products={bundle}
        chosenId={chosenId}
        imageSize={size}
        currencyCode={currencyCode}
        onAction={onAction}
      />
    </View>
  );
}

/** What cannot be bought is offered in no bundle; for a combination that does not exist the page holds another size. */
export function FrequentlyBoughtTogether({onAction}: BlockViewProps) {
  const {product, productId, productVariant} = useProductDetail({onAction});
  const {productList} = useProducts({query: {productRecommendationId: productId}, limit: 2});
  // Drops edges without a node, and keeps one array until the list changes, on which the memo in
  // Bundle depends.
  const recommended = useMemo(() => productList?.flatMap(({node}) => node ?? []) ?? [], [productList]);
  const own = product?.node;
  const isMissing = usePageState((page) => picksNameNoVariant(own, page));
  // This check has to follow the hooks, which React needs in the same order on every render. As
  // Bundle is a component of its own, its hooks run only when there is something to show.
  if (!own || recommended.length === 0 || !isInStock(productVariant) || isMissing) return null;
  return <Bundle own={own} recommended={recommended} chosenId={productVariant?.id} onAction={onAction} />;
}

const styles = StyleSheet.create({
  block: {gap: 14, paddingHorizontal: 12, paddingVertical: 16, backgroundColor: '#FFFFFF'},
  strip: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  shortStrip: {justifyContent: 'space-evenly'},
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: '#212121',
  },
});
