/*
 * Lays out inner blocks in two ways: as a page of their own through the shared block drawer, or
 * side by side in a row. The row wraps the first block of each column in the single-column view
 * and gives it no attributes, so every column there has flex 1.
 */
import type {ReactNode} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {numberOf} from '#/corvana-screens/core-blocks/attributes';
import {InnerBlocks, listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {StyleSheet, View} from '#/platform/views';

/** Its inner blocks as a page of their own, laid out by its attributes. */
export function BlocksView({attributes, innerBlocks, onAction, currentAction, handleScroll}: BlockViewProps) {
  return (
    <InnerBlocks
      blocks={innerBlocks}
      attributes={attributes}
      onAction={onAction}
      currentAction={currentAction}
      handleScroll={handleScroll}
    />
  );
}

/** Columns of equal width; each shows the first of its blocks. */
export function ColumContainer({innerBlocks, BlockItem, onAction}: BlockViewProps) {
  return (
    <View style={styles.row}>
      {listedBlocks(innerBlocks).map((column, index) => {
        // A column without blocks still draws its empty item. With three columns and nothing in
        // the middle one, the outer two stay at a third of the width each.
        const block = column.innerBlocks?.[0];
        return <ColumItem key={index}>{block ? <BlockItem block={block} onAction={onAction} /> : null}</ColumItem>;
      })}
    </View>
  );
}

export function ColumItem({attributes, children}: {attributes?: {flex?: number | string}; children?: ReactNode}) {
  return <View style={{flex: numberOf(attributes?.flex) ?? 1}}>{children}</View>;
}

const styles = StyleSheet.create({row: {flexGrow: 1, flexDirection: 'row'}});
