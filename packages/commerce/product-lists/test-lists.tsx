/** For the tests, in place of the platform's lists: those measure themselves on a screen. Here a press tells a list that its end is near. */
import type {ReactNode} from 'react';
import type {ListProps} from '#/platform/lists';
import {View} from '#/platform/views';

export function List({data, renderItem, keyExtractor, onEndReached, numColumns = 1, ...props}: ListProps<unknown>) {
  return (
    <section aria-label={props.horizontal ? 'row' : `${numColumns} columns`}>
      {props.ListHeaderComponent as ReactNode}
      <View style={props.contentContainerStyle}>
        {Array.from(data ?? []).map((item, index) => (
          <div key={keyExtractor?.(item, index) ?? index}>{renderItem?.({item, index} as never)}</div>
        ))}
      </View>
      {onEndReached ? <button type="button" aria-label="End" onClick={() => onEndReached({distanceFromEnd: 0})} /> : null}
      {props.ListFooterComponent as ReactNode}
    </section>
  );
}

export {List as RecyclingList, List as TrackedList};
