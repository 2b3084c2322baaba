import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {BlockCard} from '#/corvana-ui/cards/block-card';
import {Image} from '#/platform/images';
import {List} from '#/platform/lists';
import {StyleSheet, Touchable} from '#/platform/views';
import {type Colour, useColours} from './colours';

function ScrollBlocks({attributes: {products}, onAction}: {attributes: {products: Colour[]}; onAction: OnAction}) {
  return (
    <List
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
      data={products}
      keyExtractor={({id}) => id}
      renderItem={({item: {title, imageUrl, corvanaAction}}) => (
        <Touchable
          accessibilityRole="button"
          accessibilityLabel={title}
          style={styles.frame}
          onPress={() => onAction(corvanaAction)}
        >
          {imageUrl ? <Image source={imageUrl} fit="cover" style={styles.picture} /> : null}
        </Touchable>
      )}
    />
  );
}

/** A picture of each other colour of the product; a tap opens it. */
export function ImageVariation({
  attributes: {productIds, title = 'Color'},
  onAction,
}: BlockViewProps<{productIds?: string; title?: string}>) {
  const products = useColours(productIds);
  if (products.length === 0) return null;
  return (
    <BlockCard attributes={{title}}>
      <ScrollBlocks attributes={{products}} onAction={onAction} />
    </BlockCard>
  );
}

const SIDE = 75;

const styles = StyleSheet.create({
  row: {gap: 8, paddingHorizontal: 12, paddingBottom: 12},
  frame: {width: SIDE, height: SIDE, borderRadius: 6, overflow: 'hidden', backgroundColor: '#80808020'},
  picture: {width: SIDE, height: SIDE},
});
