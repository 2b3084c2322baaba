/*
 * Draws order lines as rows of picture, title with size, and price. `ItemTiles` turns a list into
 * such rows, and `ScrollingItems` puts them into a scroll view that adds the space between and
 * around them.
 */
import {ScrollView, type StyleProp, StyleSheet, Text, View, type ViewStyle} from '#/platform/views';
import {CurrencyFormatter} from '../../design/currency';
import {face} from '../../design/face';
import {spacing} from '../../design/tokens';
import {lineKey, readPrice} from '../model/lines';
import type {OrderDetailsLineItem} from '../model/records';
import {ink, look} from './look';
import {SizeLine} from './size-line';
import {Thumbnail} from './thumbnail';

export function ItemTile({item}: {item: OrderDetailsLineItem}) {
  // Drawn struck through below the selling price, and only above zero, so a line without a price
  // to compare with shows no MRP. The selling price is the line's own; the variant's steps in just
  // when that is null or undefined.
  const mrp = readPrice(item.compareAtPrice);
  return (
    <View style={[look.row, styles.tile]}>
      <Thumbnail line={item} width={52} />
      <View style={[look.fill, styles.texts]}>
        <Text numberOfLines={2} style={look.text}>
          {item.title}
        </Text>
        <SizeLine size={item.variantTitle} />
      </View>
      <View style={[styles.texts, styles.prices]}>
        <Text style={look.strong}>{CurrencyFormatter(item.price ?? item.variant?.price)}</Text>
        {mrp > 0 ? <Text style={styles.mrp}>{`MRP ${CurrencyFormatter(mrp)}`}</Text> : null}
      </View>
    </View>
  );
}

/**
 * Returns a bare array without a box of its own, so the gaps between the rows must come from the
 * parent.
 */
export const ItemTiles = ({items}: {items: OrderDetailsLineItem[]}) =>
  items.map((item, position) => <ItemTile key={lineKey(item, position)} item={item} />);

/** For drawers. */
export const ScrollingItems = ({items, style}: {items: OrderDetailsLineItem[]; style?: StyleProp<ViewStyle>}) => (
  <ScrollView showsVerticalScrollIndicator={false} style={style} contentContainerStyle={look.inside}>
    <ItemTiles items={items} />
  </ScrollView>
);

const styles = StyleSheet.create({
  tile: {gap: spacing.base},
  texts: {gap: 2},
  prices: {alignItems: 'flex-end'},
  mrp: {...face('book', 'nano', ink.faint), textDecorationLine: 'line-through'},
});
