/** Two demonstrations of a cart page. Their amounts are fixed, and their buttons do nothing. */
import {asList} from '#/corvana-core/templates/values';
import {t} from '#/corvana-screens/texts/translations';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../../corvana-ui/theme/tokens';
import {Button} from '../../buttons/button';
import {Stepper} from '../../buttons/stepper';
import {BlockCard} from '../../cards/block-card';
import {CartCard} from '../../cart-card/cart-card';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {WhiteBox} from '../../primitives/white-box';
import {TableCell} from '../../rows/table-cell';

/**
 * Both fields are optional, so a product without a title or a picture still gets its CartCard,
 * with undefined passed in that place.
 */
type Product = {title?: string; featureImg?: string};

/**
 * Only the list and the card's title follow the props. The three table rows are literals that
 * agree among themselves, 2000.00 less 200.00 being 1800.00, and a new totalAmount doesn't move
 * them.
 */
export function WooCommerceCart({
  attributes: {products, totalAmount = ''},
}: {
  /**
   * A totalAmount left out becomes an empty string, because the template string of the title would
   * otherwise print the word undefined after the translated label.
   */
  attributes: {products?: Product[]; totalAmount?: string};
}) {
  // Cards are keyed by position, as a Product carries no id. That suits a list whose order stays
  // put; after a reorder, React would match a card's state to the place and not to the product.
  return (
    <View style={styles.page}>
      <ScrollView>
        {asList<Product>(products).map(({title, featureImg}, place) => (
          <CartCard key={place} attributes={{title, featureImg}} />
        ))}
      </ScrollView>
      <WhiteBox style={styles.foot}>
        <BlockCard
          attributes={{title: `${t('Total:')} ${totalAmount}`, accessButton: 'Expand', expandable: true, expanded: false}}
        >
          <TableCell attributes={{title: 'Cart Total', value: 'Rs.2000.00'}} />
          <TableCell attributes={{title: 'Coupon Discount', value: 'Rs.200.00'}} />
          <TableCell attributes={{title: 'Amount Payable', value: 'Rs.1800.00', type: 'total'}} />
        </BlockCard>
        <View style={[arrange.row, arrange.padded]}>
          <Button wholeContainerStyle={arrange.fill}>Checkout</Button>
          <Button status="dark" wholeContainerStyle={arrange.fill}>
            Apple Pay
          </Button>
        </View>
      </WhiteBox>
    </View>
  );
}

/**
 * Takes no props: the array 1, 2, 3 serves only to repeat one and the same line three times and to
 * key it. Each Stepper starts from a count of 1 and has no callback, so the price beside it stays
 * as written.
 */
export function GroceryCart() {
  // The checkout box is a sibling of the ScrollView and not its child, so it keeps its place while
  // the items scroll.
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={arrange.padded}>
        <WhiteBox style={styles.card}>
          <View style={arrange.spread}>
            <CorvanaText category="highlighter1" status="demiDark">
              CART ITEMS
            </CorvanaText>
            <Button small status="white" accessibilityLabel={t('+Add More')}>
              <CorvanaText category="highlighter1" status="primary">
                +Add More
              </CorvanaText>
            </Button>
          </View>
          {[1, 2, 3].map((line) => (
            <View key={line} style={arrange.spread}>
              <View style={arrange.fill}>
                <CorvanaText status="demiDark">Lorem ipsum dolor sit amet</CorvanaText>
                <CorvanaText category="highlighter2" status="demiDark">
                  Consectetur adipiscing elit
                </CorvanaText>
                <CorvanaText category="bodyParagraphBold">$40.41</CorvanaText>
              </View>
              <Stepper count={1} />
            </View>
          ))}
        </WhiteBox>
      </ScrollView>
      <WhiteBox style={[arrange.padded, styles.foot]}>
        <Button block status="primary">
          Proceed to Checkout
        </Button>
      </WhiteBox>
    </View>
  );
}

/**
 * The page both grows and shrinks: shrinking holds it to the height available, which leaves the
 * ScrollView something to scroll within.
 */
const styles = StyleSheet.create({
  page: {flexGrow: 1, flexShrink: 1, backgroundColor: color.light},
  card: {gap: spacing.base, padding: spacing.base, borderRadius: spacing.small},
  foot: {borderTopWidth: 1, borderColor: color.light},
});
