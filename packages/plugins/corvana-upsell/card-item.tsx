/*
 * Draws one offered product as a small card: a tap on the picture or the words opens it, and a
 * button adds it to the cart. Prices and actions arrive ready-made in the attributes, so nothing
 * is fetched or calculated here. Adding goes through add, which sends the shopper to the product
 * when a variant has to be chosen and otherwise reports what went wrong.
 */
import type {CartActionResult} from '#/commerce/types';
import type {Action, BlockViewProps, OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {ThemeText} from '#/corvana-screens/primitives/theme-text';
import {useBlockColors} from '#/corvana-screens/styles/block-colors';
import {useUiTheme} from '#/corvana-screens/styles/theme';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Button} from '#/corvana-ui/controls/button';
import {Image} from '#/platform/images';
import {StyleSheet, Touchable, View} from '#/platform/views';

interface Attributes {
  title?: string;
  uri?: string;
  productType?: string;
  salePrice?: string;
  regularPrice?: string;
  salePercentage?: string;
  /** Opens the product. */
  corvanaAction?: Action;
  cartAction?: Action;
}

async function add({productType, corvanaAction, cartAction}: Attributes, onAction: OnAction): Promise<void> {
  try {
    // With several variants the card cannot know which one is wanted, so cartAction is not sent at
    // all.
    if (productType === 'variable') {
      await tell(onAction, 'Please select a product variant');
      await onAction(corvanaAction);
      return;
    }
    const answer = (await onAction(cartAction)) as CartActionResult | undefined;
    // A refusal is an ordinary answer, not an exception, so it needs its own message. One without
    // a message stays silent.
    if (answer?.status === 'fail' && answer.message) await tell(onAction, answer.message);
  } catch (error) {
    // Reached when an action throws, be it the adding or the opening of the product.
    console.error('The offered product was not added:', error);
    await tell(onAction, SOMETHING_WENT_WRONG);
  }
}

/**
 * An earlier price that is empty or just spaces is left out, or a struck-through blank would take
 * up room. The percentage comes with its sign: "18 %" is shown as "18 % Off".
 */
function Prices({salePrice, regularPrice, salePercentage}: Attributes) {
  const {text} = useBlockColors();
  const {colors} = useUiTheme();
  return (
    <View style={styles.prices}>
      <ThemeText fontFamily="medium" color={text}>
        {salePrice}
      </ThemeText>
      {regularPrice?.trim() ? (
        <ThemeText size="sm" color={text} style={styles.earlier}>
          {regularPrice.trim()}
        </ThemeText>
      ) : null}
      {salePercentage ? <ThemeText size="sm" color={colors.success}>{`${salePercentage} Off`}</ThemeText> : null}
    </View>
  );
}

/** One offer of the list in the cart. */
export function CardItem({attributes, onAction}: BlockViewProps<Attributes>) {
  const {title, uri, corvanaAction} = attributes;
  // Each card has a busy state of its own, so adding one product shows no loading on the others.
  const [isAdding, addAlone] = useBusy();
  const {text} = useBlockColors();
  const {colors} = useUiTheme();
  // The button stands beside the touchable, not inside it, so that adding does not open the
  // product as well.
  return (
    <View style={styles.card}>
      <Touchable accessibilityRole="button" style={styles.product} onPress={() => onAction(corvanaAction)}>
        <View style={styles.frame}>{uri ? <Image source={uri} fit="cover" style={styles.picture} /> : null}</View>
        <View style={styles.words}>
          <ThemeText numberOfLines={2} color={text}>
            {title}
          </ThemeText>
          <Prices {...attributes} />
        </View>
      </Touchable>
      <Button
        title="Add to cart"
        size="sm"
        isOutline
        color={colors.primaryButtonBackground}
        isLoading={isAdding}
        onPress={() => addAlone(() => add(attributes, onAction))}
      />
    </View>
  );
}

/**
 * Shared by frame and picture so that the picture fills the frame. The frame keeps this size
 * without a picture, which keeps the titles of all cards in line.
 */
const SIDE = 80;

const styles = StyleSheet.create({
  card: {flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingBottom: 12},
  product: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12},
  frame: {width: SIDE, height: SIDE, borderRadius: 6, overflow: 'hidden', backgroundColor: '#80808020'},
  picture: {width: SIDE, height: SIDE},
  words: {flex: 1, gap: 4},
  prices: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 6},
  earlier: {textDecorationLine: 'line-through', opacity: 0.6},
});
