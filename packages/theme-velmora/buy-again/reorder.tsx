/*
 * Draws a horizontal strip of products that the customer ordered before, and handles the taps on
 * its cards. `useReorder` supplies the list, and placeholders hold the room while it is awaited.
 * Opening a product is tracked and happens at once, while an add waits a second before it goes to
 * the cart. The last tap is the only state kept here, and it decides which card shows a spinner.
 */
import {useState} from 'react';
import {ADDED} from '#/commerce/product/purchase/messages';
import {productGid, variantGid} from '#/commerce/shop/ids';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {List} from '#/platform/lists';
import {Skeleton, type StyleProp, StyleSheet, Text, View, type ViewStyle} from '#/platform/views';
import {trackBoth} from '../analytics/track';
import {face} from '../design/face';
import {PlainBlocks} from '../design/plain-blocks';
import {color, spacing} from '../design/tokens';
import {changeAndConfirm} from '../tile/adding/confirmed-change';
import {cardSize, ReorderCard} from './card';
import {type ReorderProduct, SOURCE, useReorder} from './use-reorder';

const ADD_AFTER_MS = 1000;
const ADDED_FROM = 'Buy again';
/**
 * Stands in for a heading that the answer lacks. It differs from `ADDED_FROM` in its capital
 * letter, so the two are not interchangeable in reports.
 */
const UNNAMED_WIDGET = 'Buy Again';

/**
 * Both callers do this before their action or timer starts, so whatever follows finds the origin
 * already stored.
 */
const noteOrigin = (widget: string) => appStorageApi().setState({source: SOURCE, widget});

/**
 * The list has plain ids such as 1011, while the cart action is given gids inside `node` wrappers.
 * The attribute stays on the cart line and marks where it came from.
 */
function addOne({productId, variantId}: ReorderProduct, onAction: OnAction): Promise<void> {
  const params = {
    product: {node: {id: productGid(productId)}},
    variant: {node: {id: variantGid(variantId)}},
    quantity: 1,
    customAttributes: [{key: 'ATCSource', value: ADDED_FROM}],
  };
  // The message is passed as a callback and not told here, so a refused add is never announced as
  // done.
  return changeAndConfirm(onAction, {action: 'ADD_TO_CART_V2', params}, () => tell(onAction, ADDED));
}

const CardsToCome = () => (
  <View role="progressbar" aria-label="Loading" style={[styles.strip, styles.toCome]}>
    {['first', 'second', 'third'].map((place) => (
      <Skeleton key={place} shimmer style={[cardSize, styles.card]} />
    ))}
  </View>
);

/** What the customer has ordered before, under the block's inner blocks or its `title`. Guests see nothing. */
export function Reorder({
  attributes: {title},
  innerBlocks,
  onAction,
  style,
}: BlockViewProps<{title?: string}> & {style?: StyleProp<ViewStyle>}) {
  const {isAwaited, response} = useReorder();
  // An object and not the bare id: two taps on one card make two different objects, so the end of
  // the first add does not end the second's spinner.
  const [lastTap, setLastTap] = useState<{variantId: ReorderProduct['variantId']}>();
  // Guests, a failed first request and an answer without a response all end here. An answer with
  // an empty product list does not: its title and inner blocks are still drawn.
  if (!isAwaited && !response) return null;
  const {headerText, products = []} = response ?? {};

  function open({productId = '', handle = '', variantId}: ReorderProduct) {
    trackBoth('select_item', {source: SOURCE, widget: headerText || UNNAMED_WIDGET, item_id: productId});
    noteOrigin(headerText ?? UNNAMED_WIDGET);
    onAction({action: 'OPEN_PRODUCT', params: {productHandle: handle, variantId}});
  }

  function add(product: ReorderProduct) {
    const tap = {variantId: product.variantId};
    setLastTap(tap);
    noteOrigin(ADDED_FROM);
    // This timer outlives the block: a shopper who scrolls on or leaves still wants the product.
    setTimeout(async () => {
      await addOne(product, onAction);
      // After a tap on A and then on B, the end of A's add finds B's tap and leaves the spinner on
      // B.
      setLastTap((last) => (last === tap ? undefined : last));
    }, ADD_AFTER_MS);
  }

  return (
    <View style={[styles.column, style]}>
      {title ? <Text style={styles.title}>{title}</Text> : null}
      {innerBlocks?.length ? <PlainBlocks blocks={innerBlocks} /> : null}
      {isAwaited ? (
        <CardsToCome />
      ) : (
        <List
          horizontal
          showsHorizontalScrollIndicator={false}
          data={products}
          extraData={lastTap}
          initialNumToRender={4}
          keyExtractor={({productId, variantId}) => `${productId}/${variantId}`}
          contentContainerStyle={styles.strip}
          renderItem={({item}) => (
            <ReorderCard
              product={item}
              isAdding={Boolean(lastTap) && lastTap?.variantId === item.variantId}
              onOpen={() => open(item)}
              onAdd={() => add(item)}
            />
          )}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: {backgroundColor: color.white},
  title: {...face('bold', 'md'), paddingHorizontal: spacing.md, paddingTop: spacing.md, paddingBottom: spacing.nano},
  toCome: {flexDirection: 'row', overflow: 'hidden'},
  card: {borderRadius: 10},
  strip: {gap: spacing.base, paddingHorizontal: spacing.md, paddingVertical: spacing.small},
});
