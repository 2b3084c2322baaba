/*
 * Draws the page of one bundle: a scrolling row for each product, and below the rows a bar with
 * the sum and the cart button. Each row holds its own choice and reports it through setValue.
 * BundleForm keeps the reports by product id and derives the ticked rows from them on each render,
 * and from those the total. A press on the button has linesOf turn the ticked rows into cart
 * lines, or into a refusal that is told to the shopper instead.
 */
import {useCallback, useState} from 'react';
import {useCartActions} from '#/commerce/cart-page/cart-actions';
import {currencyHelper} from '#/commerce/money/price';
import {usePageState} from '#/corvana-core/state/page-state';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {ScrollView, Spinner, StyleSheet, View} from '#/platform/views';
import type {ProductBundleMetaobject} from '../bundle';
import {DarkButton, face, INK} from '../look';
import {ProductBundleDetailItem} from './item';
import {type BundleItemSelection, linesOf, totalOf} from './selection';
import {useBundledProducts} from './use-bundled-products';

const say = (text: string) => void tell(handleAction, text, {message: text});

interface BarProps {
  /** One for each row; absent until the row has been drawn. */
  items: (BundleItemSelection | undefined)[];
  /**
   * The entries of items that are selected, in the same order.
   */
  ticked: BundleItemSelection[];
  cartActionLoading: boolean;
  onPress(): void;
}

/**
 * The bracket counts rows and not pieces: two of three rows ticked, one of them with quantity 4,
 * reads (2/3), while the total does count the 4.
 */
function BundleAddCartButton({items, ticked, cartActionLoading, onPress}: BarProps) {
  const {bottom} = useSafeAreaInsets();
  return (
    <View style={[styles.bar, {paddingBottom: 12 + bottom}]}>
      <View style={styles.sum}>
        <View style={styles.count}>
          <ThemeText size="sm" style={face.regular}>
            Total
          </ThemeText>
          <ThemeText size="sm" style={[face.regular, styles.grey]}>{`(${ticked.length}/${items.length})`}</ThemeText>
        </View>
        <ThemeText size="lg" style={face.bold}>
          {currencyHelper(totalOf(ticked), items[0]?.selectedVariant?.node.price?.currencyCode)}
        </ThemeText>
      </View>
      {cartActionLoading ? (
        <View style={styles.button}>
          <Spinner size="small" color={INK} />
        </View>
      ) : (
        <DarkButton
          label={ticked.length > 0 ? 'Add items to cart' : 'Choose Items to add'}
          onPress={onPress}
          style={styles.button}
          labelStyle={face.semiBold}
        />
      )}
    </View>
  );
}

function BundleForm({bundle}: {bundle: ProductBundleMetaobject}) {
  const products = useBundledProducts(bundle);
  const {manageCart, cartActionLoading} = useCartActions({});
  // Empty on the first render, since the rows report from effects that run after they are drawn.
  const [byProduct, setByProduct] = useState<Record<string, BundleItemSelection>>({});
  // The updater form lets several rows report in one go without losing each other's entries. The
  // identity must stay fixed: the rows' effect depends on it, so a new function on each render
  // would make them report again, render again, and so on without end.
  const setValue = useCallback((id: string, item: BundleItemSelection) => setByProduct((all) => ({...all, [id]: item})), []);
  // In the order of the products, whatever the order of the reports.
  const items = products.map(({id}) => byProduct[id]);
  const ticked = items.flatMap((item) => (item?.selected ? item : []));

  function onAddToCart() {
    const wanted = linesOf(bundle, ticked);
    // A refusal ends here, before the cart is touched.
    if ('refusal' in wanted) return say(wanted.refusal);
    manageCart({lineItemsToAdd: wanted.lines, showMessage: true, openCartOnComplete: true}).catch((error) => {
      console.error('The bundle was not added to the cart:', error);
      say(SOMETHING_WENT_WRONG);
    });
  }

  return (
    <View style={styles.fill}>
      <ScrollView style={styles.fill}>
        {products.map((product) => (
          <ProductBundleDetailItem key={product.id} product={product} setValue={setValue} />
        ))}
      </ScrollView>
      <BundleAddCartButton items={items} ticked={ticked} cartActionLoading={cartActionLoading} onPress={onAddToCart} />
    </View>
  );
}

/** The bundle that the page was opened with: the shopper picks from it, and all goes to the cart in one change. */
export function ProductBundleDetail() {
  const bundle = usePageState((state) => state.blockData as ProductBundleMetaobject | undefined);
  // The key gives another bundle a fresh form, so no choices carry over from the one before.
  return bundle?.id ? <BundleForm key={bundle.id} bundle={bundle} /> : null;
}

const styles = StyleSheet.create({
  fill: {flex: 1},
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 12,
    borderTopWidth: 1,
    borderColor: '#E4E4E7',
    backgroundColor: '#FFFFFF',
  },
  sum: {flex: 2},
  count: {flexDirection: 'row', gap: 4},
  grey: {color: '#767676'},
  button: {flex: 3, justifyContent: 'center', minHeight: 48},
});
