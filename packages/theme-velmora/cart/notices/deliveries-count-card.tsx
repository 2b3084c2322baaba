/*
 * Heads the cart's page and says in how many deliveries the cart will come. One request for the
 * cart and the pincode gives both the sentence shown here and the warehouse of each promise, which
 * is put into a shared store for other views. While the first answer is awaited, a placeholder
 * holds the sentence's room.
 */
import {useEffect, useState} from 'react';
import {useCart} from '#/commerce/cart-page/use-cart';
import type {LegacyCart} from '#/commerce/types';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {Icon} from '#/platform/icons';
import {Skeleton, StyleSheet, Text, View} from '#/platform/views';
import {cartQuestion} from '../../delivery/cart-question';
import type {EddPromise} from '../../delivery/edd-promise';
import {getCartEdd, useEddPinCode} from '../../delivery/promise';
import {useEddWarehouseStore} from '../../delivery/warehouse-store';
import {TargetButton, TargetView} from '../../design/campaign-target';
import {color, spacing} from '../../design/tokens';
import {ink, look, RADIUS} from '../look';
import {BoldText} from './bold-text';
import {WhySeparateDeliveries} from './why-separate-deliveries';

/**
 * The store is emptied first, so a product that has left the cart does not keep its old warehouse.
 */
function keepWarehouses(promises: EddPromise[]): void {
  const {clearEddWarehouseData, setEddWarehouseData} = useEddWarehouseStore.getState();
  clearEddWarehouseData();
  for (const {skuId = '', EDD, warehouse} of promises) setEddWarehouseData(skuId, EDD, warehouse);
}

/**
 * The cart and the pincode together are the question, so a change of either one asks again.
 */
function useDeliveriesCount(cart: LegacyCart) {
  const ask = () => getCartEdd(cartQuestion(cart));
  const [pincode] = useEddPinCode();
  const {answer: promises, lastAnswer, isAwaited} = useAnswer([cart, pincode], ask, 'The deliveries are not known:');
  // An answer that is missing, whether still awaited or failed, leaves the stored warehouses as
  // they are.
  useEffect(() => {
    if (promises) keepWarehouses(promises);
  }, [promises]);
  // Where the last answer had none, a place held for the next one would push the cart's lines down and up again.
  const hasPlace = !lastAnswer || Boolean(lastAnswer[0]?.deliveryCountText);
  // The sentence is read from the first promise only. It comes from `promises` and not from
  // `lastAnswer`, which serves only to decide whether a placeholder is worth its room.
  return {isAwaited: isAwaited && hasPlace, text: promises?.[0]?.deliveryCountText};
}

/** The cart's heading, and in how many parcels it will arrive. */
export function DeliveriesCountCard() {
  const {isAwaited, text} = useDeliveriesCount(useCart().cart);
  const [isExplaining, setIsExplaining] = useState(false);
  // The heading is drawn in every case. Below it comes the sentence, a placeholder or nothing, and
  // the explanation stays mounted and is only shown or hidden.
  return (
    <View style={styles.head}>
      <Text accessibilityRole="header" style={[look.title, styles.heading]}>
        Review cart
      </Text>
      {text ? (
        <TargetView page="cart" label="deliveries-count-card" style={[look.row, styles.size, styles.card]}>
          <Icon name="package" size={16} color={color.dark_blue} />
          <BoldText text={text} ending="." style={[look.text, styles.count]} />
          <TargetButton page="cart" label="why" hitSlop={spacing.base} onPress={() => setIsExplaining(true)}>
            <Text style={look.link}>Why?</Text>
          </TargetButton>
        </TargetView>
      ) : (
        isAwaited && <Skeleton style={styles.size} />
      )}
      <WhySeparateDeliveries visible={isExplaining} onClose={() => setIsExplaining(false)} />
    </View>
  );
}

/**
 * The sentence and its placeholder share `size`, so a one-line answer takes the placeholder's room
 * without moving the lines below.
 */
const styles = StyleSheet.create({
  head: {gap: spacing.base, paddingTop: spacing.md, paddingBottom: spacing.base},
  heading: {fontSize: 18},
  size: {minHeight: 39, borderRadius: RADIUS},
  card: {paddingHorizontal: spacing.base, paddingVertical: spacing.mini, backgroundColor: color.light_blue},
  count: {flex: 1, fontSize: 13, color: ink.text},
});
