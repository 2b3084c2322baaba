/*
 * Draws the product page's buying bar, or one of the two sheets that replace it. State and
 * handlers come from useBuying in one object: AddCartButtonV2 uses it to choose what is on screen
 * and passes the rest to Bar. Inside the bar the count in the cart decides between the
 * first-purchase buttons and the counter.
 */
import {percentageOff} from '#/commerce/money/amounts';
import type {BlockViewProps} from '#/corvana-core/types';
import {SwapCover} from '#/platform/overlays/cover';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {KeepsFocus, View} from '#/platform/views';
import {getCompareAtPrice, getPrice} from '../../recommendations/variant-cards';
import {NotedSheet} from './noted-sheet';
import {PharmacyNote} from './pharmacy-note';
import {ProductVariantsModal} from './product-variants-modal';
import {Counter, NoCounter, PriceSection} from './sections';
import {styles} from './styles';
import {useBuying} from './use-buying';

type Buying = ReturnType<typeof useBuying>;

/** The bar at the foot of the product page. Either of its two sheets takes its place, and the keyboard comes back to it. */
export function AddCartButtonV2(props: BlockViewProps) {
  const buying = useBuying(props);
  const {detail, variant, isSizeSheetOpen, setSizeSheetOpen, isRecommending} = buying;
  // Called as a plain function and not used as a component: a component defined in here would be a
  // new type at each drawing, and React would mount its content afresh. The size sheet wins if
  // both sheets are wanted.
  function content() {
    if (isSizeSheetOpen) return <ProductVariantsModal {...props} detail={detail} setOpenSizeChartModal={setSizeSheetOpen} />;
    if (isRecommending) return <NotedSheet />;
    // Without a variant the bar would offer something sold out for ₹0.
    return variant ? <Bar {...buying} variant={variant} /> : null;
  }
  return <KeepsFocus>{content()}</KeepsFocus>;
}

/**
 * The type demands a variant, so the prices and the title below need no check for a missing one.
 */
function Bar({detail, variant, ...buying}: Buying & {variant: NonNullable<Buying['variant']>}) {
  const {bottom} = useSafeAreaInsets();
  // A count of 0 shows the buttons for a first purchase; from 1 on the counter stands there, with
  // the pharmacy note above it for a prescription diet.
  const {count, tags, addtoCartLoading, buyNowLoading} = detail;
  const [price, compareAtPrice] = [getPrice(variant), getCompareAtPrice(variant)];
  return (
    <View testID="add-to-cart-bar" style={[styles.frame, {paddingBottom: bottom}]}>
      {buying.isPrescriptionDiet && count > 0 ? <PharmacyNote /> : null}
      <View style={styles.row}>
        <PriceSection
          title={variant.title}
          price={price}
          compareAtPrice={compareAtPrice}
          discount={percentageOff(price, compareAtPrice)}
        />
        <View style={styles.control}>
          {count > 0 ? (
            <Counter
              count={count}
              tags={tags}
              plusCount={buying.plusCount}
              minusCount={buying.minusCount}
              addToCartLoading={addtoCartLoading}
            />
          ) : (
            <NoCounter
              cartButtonText={buying.cartButtonText}
              addToCartFn={buying.addToCartFn}
              addToCartLoading={addtoCartLoading || buying.isBusy}
              buyNowLoading={buyNowLoading}
              tags={tags}
            />
          )}
          {/* Another size brings its own control, and was not chosen here. */}
          <SwapCover key={variant.id} control={count > 0} />
        </View>
      </View>
    </View>
  );
}
