/*
 * Draws the price of the chosen variant in one of two layouts, the usual one or the framed
 * lightning deal. `ProductPrice` gathers the figures from the product hook, turns them into ready
 * texts in one `Prices` record and hands that to the layout, so the layouts only decide what to
 * show. An empty text or a null saving means that the part is left out.
 */
import {useMemo} from 'react';
import {useProductDetailV2} from '#/commerce/product/purchase/use-product-detail-v2';
import {weightInGrams} from '#/commerce/product/weight';
import {StyleSheet, Text, View} from '#/platform/views';
import {color, font, spacing} from '../../design/tokens';
import {pricePer100g} from '../../tile/prices';
import {useBestOffer} from './best-offer';
import {LightningDealBadge, LightningDealTimer} from './lightning-deal';
import {isLightningDealNow} from './midnight';

interface Prices {
  price: string;
  /** Empty unless it lies above the price. */
  mrp: string;
  saving: string | null;
  /**
   * With its brackets and unit, such as "(₹42/100g)"; empty where the weight gives no figure.
   */
  per100g: string;
  /**
   * Keeps the deal layout from striking out the MRP when the price is zero.
   */
  isFree: boolean;
}

/**
 * The leading spaces are part of the text and set it off from the MRP before it.
 */
const Saving = ({saving}: Prices) => (saving ? <Text style={styles.saving}>{`   SAVE ${saving}`}</Text> : null);

const TaxNote = () => <Text style={[styles.grey, styles.italic]}>(Incl. of all taxes)</Text>;

/**
 * Without a saving the word MRP stands before the price itself, as in "MRP₹850". With one, the
 * price comes first and the struck MRP follows: "₹850MRP ₹1000   SAVE 15 %".
 */
function UsualPrices({isInSheet, ...prices}: Prices & {isInSheet: boolean}) {
  const {price, mrp, saving, per100g} = prices;
  return (
    <View style={[styles.usual, isInSheet && styles.inSheet]}>
      <View style={styles.row}>
        {saving ? null : <Text style={styles.mrpWord}>MRP</Text>}
        {price ? <Text style={styles.price}>{price}</Text> : null}
        {mrp ? (
          <Text style={styles.grey}>
            MRP <Text style={styles.struck}>{mrp}</Text>
          </Text>
        ) : null}
        <Saving {...prices} />
      </View>
      <View style={isInSheet ? styles.notesInRow : styles.notes}>
        {per100g ? <Text style={[styles.grey, styles.medium]}>{per100g}</Text> : null}
        <TaxNote />
      </View>
    </View>
  );
}

/**
 * Unlike the usual layout, this one has an MRP line in every case. Where no higher price exists it
 * repeats the price there, not struck out.
 */
function DealPrices(prices: Prices) {
  const {price, mrp, per100g, isFree} = prices;
  return (
    <View style={styles.dealFrame}>
      <View style={styles.deal}>
        <View style={styles.dealHeader}>
          <LightningDealBadge />
          <View style={styles.row}>
            <Text style={[styles.grey, styles.medium, styles.endsIn]}>Ends in</Text>
            <LightningDealTimer isLightningDeal />
          </View>
        </View>
        <View style={styles.dealPrices}>
          <View style={styles.row}>
            <Text style={styles.price}>{price}</Text>
            {per100g ? <Text style={[styles.grey, styles.medium]}>{per100g}</Text> : null}
          </View>
          <View style={styles.row}>
            <Text style={styles.grey}>
              MRP <Text style={Boolean(mrp) && !isFree && styles.struck}>{mrp || price}</Text>
            </Text>
            <Saving {...prices} />
          </View>
          <TaxNote />
        </View>
      </View>
    </View>
  );
}

type ProductPriceProps = Parameters<typeof useProductDetailV2>[0] & {isSizeChartModal?: boolean};

/** The chosen variant's prices in the sheets of sizes. Those of the product page stand on its cards (`../variants/`). */
export function ProductPrice({isSizeChartModal = false, ...block}: ProductPriceProps) {
  const {selectedVariant, tags, salePrice, onSale, ...texts} = useProductDetailV2(block);
  // Asked before the check for a variant below, since hooks must run in the same order on each
  // drawing; without a variant the id is undefined.
  const praise = useBestOffer(selectedVariant?.node?.id);
  // Worked out again only when the tags change, not as time passes. A block first drawn at 11:59
  // keeps its usual prices past noon, and one drawn as a deal keeps its frame past midnight.
  const isDeal = useMemo(() => isLightningDealNow(tags), [tags]);
  if (!selectedVariant) return null;
  // 850 for 2 kg gives 42. A weight that cannot be used gives 0, which becomes an empty text below
  // and hides the note.
  const per100g = pricePer100g(weightInGrams(selectedVariant.node), salePrice);
  const prices: Prices = {
    price: texts.salePriceWithCurrency,
    mrp: onSale ? texts.regularPriceWithCurrency : '',
    saving: texts.salePercentage,
    per100g: per100g ? `(₹${per100g}/100g)` : '',
    isFree: salePrice === 0,
  };
  // The backend's praise is not drawn; it reaches screen readers as a hint, and an empty answer
  // sets no hint at all.
  return (
    <View accessibilityHint={praise || undefined}>
      {isDeal ? <DealPrices {...prices} /> : <UsualPrices {...prices} isInSheet={isSizeChartModal} />}
    </View>
  );
}

const styles = StyleSheet.create({
  usual: {
    gap: 2,
    paddingHorizontal: spacing.base,
    paddingVertical: spacing.md,
    marginVertical: spacing.nano,
    backgroundColor: color.white,
  },
  inSheet: {paddingVertical: spacing.small, marginVertical: 0},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline'},
  mrpWord: {marginEnd: spacing.mini, fontFamily: font.family.lato_bold, fontSize: 20, color: color.black},
  price: {marginEnd: spacing.small, fontFamily: font.family.lato_extra_bold, fontSize: 22, color: color.black},
  grey: {fontFamily: font.family.lato_regular, fontSize: font.size.mini, color: '#686868'},
  medium: {fontFamily: font.family.lato_medium},
  italic: {fontFamily: font.family.lato_italic},
  struck: {textDecorationLine: 'line-through'},
  saving: {fontFamily: font.family.lato_bold, fontSize: font.size.base, color: '#147611'},
  notes: {alignItems: 'flex-start', gap: spacing.mini},
  notesInRow: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing.mini},
  dealFrame: {paddingBottom: 5, backgroundColor: color.white},
  deal: {marginHorizontal: 10, borderRadius: 10, backgroundColor: '#F2FFC9'},
  dealHeader: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between'},
  endsIn: {color: '#7A7A7A'},
  dealPrices: {gap: 2, marginHorizontal: 16, marginBottom: 12},
});
