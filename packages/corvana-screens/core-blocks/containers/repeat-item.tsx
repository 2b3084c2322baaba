/*
 * Draws the same inner blocks once for each entry of a list. An entry travels as blockData into
 * the BlockItemRender that arrives with the props, and BlocksView is handed on so that nested
 * blocks can be drawn too. Data that is no list goes through asList first.
 */
import {useCallback} from 'react';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {List} from '#/platform/lists';
import {View, type ViewStyle} from '#/platform/views';
import {recordOf} from '../attributes';
import {listedBlocks} from '../inner-blocks';

interface Attributes {
  data?: unknown[];
  /** Of a vertical list. */
  numColumns?: number | string;
  horizontal?: boolean;
  itemStyle?: ViewStyle;
  contentContainerStyle?: ViewStyle;
}

/** The inner blocks once for each entry of a list; their templates read the entry as their data. */
export function CorvanaRepeatItem(props: BlockViewProps<Attributes>) {
  const {attributes, innerBlocks, onAction, BlockItemRender, BlocksView} = props;
  const horizontal = Boolean(attributes.horizontal);
  // A horizontal list has a single line, so its column count is set to 1. For a vertical one, 0 or
  // a negative number is raised to 1.
  const columns = horizontal ? 1 : Math.max(1, wholeNumber(attributes.numColumns, 1));
  const itemStyle = recordOf<ViewStyle>(attributes.itemStyle);
  const ownStyle = recordOf<ViewStyle>(attributes.contentContainerStyle);

  // Stays the same function until a dependency changes. Whatever the entry's view reads must be
  // listed below, or rows would be drawn from old values.
  const drawEntry = useCallback(
    ({item}: {item: unknown}) => (
      <View style={itemStyle}>
        {listedBlocks(innerBlocks).map((block, index) => (
          <BlockItemRender
            key={block.clientId ?? index}
            block={block}
            blockData={item}
            onAction={onAction}
            BlocksView={BlocksView}
          />
        ))}
      </View>
    ),
    [itemStyle, innerBlocks, onAction, BlockItemRender, BlocksView],
  );

  // The key joins direction and columns, so going from "false 2" to "false 3" mounts a new list
  // rather than altering the old one. Entries are keyed by position, so state inside a row stays
  // with its place when the data is reordered.
  return (
    <List
      key={`${horizontal} ${columns}`}
      data={asList(attributes.data)}
      renderItem={drawEntry}
      keyExtractor={(_, index) => String(index)}
      horizontal={horizontal}
      numColumns={columns}
      showsHorizontalScrollIndicator={false}
      style={horizontal ? undefined : ownStyle}
      contentContainerStyle={horizontal ? ownStyle : undefined}
    />
  );
}
