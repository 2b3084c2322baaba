/*
 * Draws a card that announces a free gift: a message on a green band, and under it the product
 * with its usual price struck out. The message comes from the block's attributes, while the
 * product comes from `next_free_gift_product` in the app storage, so the two can arrive at
 * different times. Without a message nothing is drawn; without a product title the band stands
 * alone.
 */
import {useShopifyProduct} from '#/commerce/product/prices/card-prices';
import type {EdgeOrNode, ProductNode} from '#/commerce/types';
import {textOr} from '#/corvana-core/settings/readings';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {StyleSheet, View} from '#/platform/views';
import {spacing} from '../../../corvana-ui/theme/tokens';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {AppImage} from '../../primitives/images';
import {WhiteBox} from '../../primitives/white-box';

type Gift = EdgeOrNode<ProductNode>;

const GREEN = '#3AB75B';

/** The gift that the shopper can reach next. */
export function CartFreeGift({attributes}: {attributes: {message?: unknown}}) {
  // The storage is read before the early return below, because React needs the same hooks to run
  // on every render.
  const product = useAppStorage((state) => (state.next_free_gift_product as {productData?: Gift} | undefined)?.productData);
  const message = textOr(attributes.message, undefined);
  if (!message) return null;
  return (
    <WhiteBox style={styles.card}>
      <CorvanaText category="bodySubText" status="white" style={styles.head}>
        {message}
      </CorvanaText>
      <FreeGiftProduct product={product} />
    </WhiteBox>
  );
}

/**
 * A component of its own, so that its product hook runs only once there is a message to show.
 */
function FreeGiftProduct({product}: {product?: Gift}) {
  const {title, imageUrl, regularPriceWithCurrency} = useShopifyProduct({product});
  // The title stands for the whole product: until it is known, no picture, "FREE" or price
  // appears.
  if (!title) return null;
  return (
    <View style={[arrange.row, arrange.padded]}>
      <AppImage uri={imageUrl} style={styles.picture} />
      <CorvanaText category="smallButtonText" style={arrange.fill}>
        {title}
      </CorvanaText>
      <CorvanaText category="bodyParagraphBold" fontColor={GREEN}>
        FREE
      </CorvanaText>
      <CorvanaText category="smallButtonText" fontColor="#595959" style={arrange.struck}>
        {regularPriceWithCurrency}
      </CorvanaText>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {margin: spacing.base, borderWidth: 1, borderColor: GREEN, borderRadius: spacing.small, overflow: 'hidden'},
  head: {paddingVertical: spacing.small, paddingHorizontal: spacing.base, backgroundColor: GREEN},
  picture: {width: 65, height: 65, borderWidth: 1, borderColor: '#E9EDF1', borderRadius: spacing.small},
});
