/*
 * Draws one order line as a tile that opens its product. A press first goes through the gift
 * check, which reads the product's tags and calls the opener only if none marks a gift. The same
 * tile serves shipped and pending parcels, which differ in the prices shown.
 */
import {NavigationAction} from '#/commerce/navigation/navigation-action';
import type {OrderLine} from '#/commerce/orders/types';
import type {OnAction} from '#/corvana-core/types';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {StyleSheet, Text, Touchable} from '#/platform/views';
import {face} from '../../../design/face';
import {look} from '../../parts/look';
import {SizeLine} from '../../parts/size-line';
import {LinePicture} from '../parts';
import {openProductUnlessGift} from '../requests';

/**
 * Takes the action handler and variant first, so that what remains is a function of the product id
 * alone, the shape `openProductUnlessGift` expects.
 */
export const productOpener = (onAction: OnAction, variantId: string | undefined) => (productId: string) =>
  void onAction(NavigationAction.openProduct({productId, variantId}));

interface ItemTileProps {
  /** Absent for a SKU that the order does not hold. */
  line: Partial<OrderLine> | undefined;
  /** Shows what the whole line has cost, in place of the variant's prices. */
  isShipped?: boolean;
  note?: string;
  onAction: OnAction;
}

export function ItemTile({line, isShipped, note, onAction}: ItemTileProps) {
  const [, once] = useBusy();
  const variant = line?.variant;
  const id = variant?.product?.id;
  // Without a picture the tile is reduced to fallback image and title: it cannot be pressed and
  // shows neither size nor price.
  const hasPicture = Boolean(variant?.image?.url);
  // Two units at 500 each, without discount, show ₹1000 in a shipped parcel but ₹500 in a pending
  // one.
  const price = isShipped ? line?.discountedTotalPrice : variant?.price;
  const struck = isShipped ? line?.originalTotalPrice && `₹${line.originalTotalPrice.amount}` : variant?.compareAtPrice?.amount;
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={line?.title}
      disabled={!hasPicture}
      onPress={() => id && once(() => openProductUnlessGift({id}, productOpener(onAction, variant?.id)))}
      style={styles.tile}
    >
      <LinePicture line={line} size={104} note={note} />
      <Text numberOfLines={2} style={face('medium', 'mini')}>
        {line?.title}
      </Text>
      {hasPicture ? <SizeLine label="Qty: " size={variant?.title} /> : null}
      {hasPicture && price ? (
        <Text style={face('bold', 'mini')}>
          {`₹${price.amount} `}
          <Text style={[look.small, styles.struck]}>{struck}</Text>
        </Text>
      ) : null}
    </Touchable>
  );
}

const styles = StyleSheet.create({tile: {width: 124, gap: 3}, struck: {textDecorationLine: 'line-through'}});
