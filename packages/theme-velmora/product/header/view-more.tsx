/*
 * Draws a card of links that search for terms stored on the product. The terms come from two
 * metafields of the page's product, and a press reports its term to analytics before the search is
 * opened.
 */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {StyleSheet, View} from '#/platform/views';
import {customMetafield} from '../../analytics/product-categories';
import {trackBoth} from '../../analytics/track';
import {TargetButton, TargetText, TargetView} from '../../design/campaign-target';
import {face} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import {listProductsFor} from '../../search/search-action';
import {productIdOf, usePageProduct} from '../page-state';
import {UntilSettled} from '../until-settled';

/** Two searches that the shop suggests from this product. */
export function MultipleViewMoreOptions() {
  const product = usePageProduct();
  // A missing field becomes an empty string, so the list keeps two places and `some(Boolean)` can
  // tell whether there is a term at all.
  const terms = ['view_more_1', 'view_more_2'].map((key) => customMetafield(product?.node, key) ?? '');
  // The hook above has run by now, so this early return does not change the order of hooks between
  // renders.
  if (!terms.some(Boolean)) return null;

  // The event gets the term with a hash, the search gets it bare: 'Cat Toys' is reported as '#Cat
  // Toys'.
  function open(term: string) {
    trackBoth('view_more_click', {product_id: shopifyIdHelper(productIdOf(product), true), hashtag_name: `#${term}`});
    handleAction(listProductsFor(term));
  }

  // Keys are places and not terms, so two equal terms do not clash. The labels count from 1.
  return (
    <TargetView label="multiple-view-more-options-container" style={styles.section}>
      <View style={styles.card}>
        {terms.map((term, place) => (
          <TargetButton
            key={place}
            label={`multiple-view-more-option-${place + 1}`}
            accessibilityRole="link"
            activeOpacity={0.6}
            onPress={() => open(term)}
            style={[styles.row, place > 0 && styles.underLine]}
          >
            <TargetText label={`multiple-view-more-option-${place + 1}-text`} style={styles.text}>
              {`More from ${term}`}
            </TargetText>
            <Chevron size={18} color={color.orange_text} />
          </TargetButton>
        ))}
      </View>
      <UntilSettled />
    </TargetView>
  );
}

const styles = StyleSheet.create({
  section: {marginBottom: spacing.nano, padding: spacing.md, backgroundColor: color.white},
  card: {paddingHorizontal: spacing.base, borderRadius: 12, borderWidth: 1, borderColor: color.grey1},
  row: {flexDirection: 'row', alignItems: 'center', paddingVertical: spacing.base},
  underLine: {borderTopWidth: 1, borderColor: color.gray150},
  text: {...face('medium', 'base'), flex: 1},
});
