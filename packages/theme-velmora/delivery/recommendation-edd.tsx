import {isExactlyOne} from '#/corvana-core/settings/readings';
import {StyleSheet, Text, View} from '#/platform/views';
import {DeliveryRow, deliveryText} from './delivery-row';
import type {EddPromise} from './edd-promise';
import {deliveryLabel} from './speed';

/** The line of a card that holds its promise already. Without one it keeps the room, so that all cards of a row are alike. */
export function RecommendationEdd({eddResponse, isNewPostAtcUi}: {eddResponse?: EddPromise; isNewPostAtcUi?: string | number}) {
  if (!eddResponse?.deliveryDate) return <View style={styles.line} />;
  const label = deliveryLabel(eddResponse);
  return (
    <DeliveryRow label={label} size={12} style={[styles.line, !label && isExactlyOne(isNewPostAtcUi) && styles.rounded]}>
      <Text style={[deliveryText.regular, styles.text]} numberOfLines={1}>
        <Text style={deliveryText.bold}>{`${label ?? 'Delivery'} `}</Text>
        {`${label === 'Superfast' ? 'in' : 'by'} ${eddResponse.appMessage ?? ''}`}
      </Text>
    </DeliveryRow>
  );
}

const styles = StyleSheet.create({
  line: {minHeight: 23},
  rounded: {borderBottomLeftRadius: 10, borderBottomRightRadius: 10},
  text: {fontSize: 10},
});
