/*
 * Draws the delivery promise of one cart line, though the question carries the skus and quantities
 * of the whole cart. The label taken from the promise opens the sentence and also decides whether
 * `DeliveryRow` is highlighted.
 */
import {StyleSheet, Text} from '#/platform/views';
import {DeliveryRow, deliveryText, EmptyDeliveryRow} from './delivery-row';
import {useCartEdd} from './promise';
import {deliveryLabel, takesDays} from './speed';

interface CartEddProps {
  skuData?: string | null;
  /** Of all the cart's lines, each joined by ",". */
  skuList?: string;
  /**
   * In the order of `skuList`: "1,2" means one piece of the first sku and two of the second.
   */
  qtyList?: string;
}

/** When one line of the cart arrives. */
export function EddWidget({skuData, skuList, qtyList}: CartEddProps) {
  const {data: promise, isValid} = useCartEdd({mainSku: skuData, sku: skuList, quantity: qtyList});
  if (!isValid) return null;
  if (!promise?.deliveryDate) return <EmptyDeliveryRow />;
  const label = deliveryLabel(promise);
  return (
    <DeliveryRow label={label} style={styles.row}>
      <Text style={deliveryText.regular}>
        <Text style={deliveryText.bold}>{`${label ?? ''} `}</Text>
        {`Delivery ${promise.appMessageAdverb ?? ''} `}
        <Text style={takesDays(promise) && deliveryText.bold}>{promise.appMessage ?? ''}</Text>
      </Text>
    </DeliveryRow>
  );
}

const styles = StyleSheet.create({row: {borderRadius: 6}});
