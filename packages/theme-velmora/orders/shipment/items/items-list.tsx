/*
 * Draws the card of a shipment's items: a strip of pictures that scrolls sideways, with the row of
 * action buttons below. Each picture opens its product. Under the older kind of returns, a picture
 * also carries a mark for the pieces that were sent back.
 */
import {NavigationAction} from '#/commerce/navigation/navigation-action';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../../../design/face';
import {color, spacing} from '../../../design/tokens';
import {send} from '../../../shell/ways';
import {lineKey} from '../../model/lines';
import type {ShipmentLineItem} from '../../model/records';
import {factsOf, SHIPMENT_STATUS, statusOf} from '../../model/status';
import {hasNewReturns} from '../../model/version';
import {Card, Divider} from '../../parts/card';
import {look} from '../../parts/look';
import {CountBadge, Thumbnail} from '../../parts/thumbnail';
import {ItemListButtons, type ItemsListProps} from './buttons';

/**
 * Covers the whole picture, with the returned count above a banner that names the state of the
 * return. If `factsOf` knows no such status, the banner has no words.
 */
const Returned = ({count, status}: {count: number; status?: string}) => (
  <View style={[StyleSheet.absoluteFill, styles.returned]}>
    <CountBadge count={count} />
    <Text style={[styles.banner, look.centred]}>{factsOf(status)?.text}</Text>
  </View>
);

function Item({line, status}: {line: ShipmentLineItem; status: string}) {
  const {returnedQuantity = 0, returnStatus, variant} = line;
  // Without a product id there is no page to open, and the picture cannot be pressed.
  const productId = variant?.product?.id;
  // `status` is the shipment's and the same for all its lines, while the banner shows the line's
  // own `returnStatus`. A line of 3 with 1 piece returned is marked x1; a rejected return leaves
  // the picture unmarked.
  const marksReturn = !hasNewReturns() && returnedQuantity > 0 && status !== SHIPMENT_STATUS.RETURN_REJECTED;
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={line.quantity > 1 ? `${line.title} x${line.quantity}` : line.title}
      activeOpacity={0.7}
      disabled={!productId}
      onPress={() => send(NavigationAction.openProduct({productId, variantId: variant?.id}))}
    >
      <Thumbnail line={line} width={hasNewReturns() ? 70 : 75}>
        {marksReturn ? <Returned count={returnedQuantity} status={returnStatus} /> : null}
      </Thumbnail>
    </Touchable>
  );
}

export function ItemsList(props: ItemsListProps) {
  // Until there are details the card stands with an empty strip, and the buttons work from an
  // empty list of lines.
  const shipment = props.shipmentDetails?.shipment;
  return (
    <Card title="Items">
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {shipment?.line_items?.map((line, position) => (
          <Item key={lineKey(line, position)} line={line} status={statusOf(shipment)} />
        ))}
      </ScrollView>
      <Divider />
      <ItemListButtons {...props} />
    </Card>
  );
}

/**
 * The ground of `returned` is see-through, so the picture remains visible beneath it.
 */
const styles = StyleSheet.create({
  strip: {gap: spacing.base},
  returned: {alignItems: 'flex-end', justifyContent: 'flex-end', backgroundColor: '#00000059'},
  banner: {
    ...face('bold', 'femto', color.orange_text),
    alignSelf: 'stretch',
    paddingVertical: 2,
    backgroundColor: color.light_orange,
  },
});
