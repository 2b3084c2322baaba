import {VirtualizedList} from 'react-native';
import {isRtl} from '../device';

type Place = {offset: number; animated?: boolean};
type Item = {index: number; animated?: boolean};

const {scrollToIndex, scrollToOffset} = VirtualizedList.prototype;

Object.assign(VirtualizedList.prototype, {
  /**
   * It would look for its scroller every 50 ms until it has found one, also long after it was closed: each grid that was ever
   * opened would keep its products in memory. It wants to turn the wheel round in upside-down lists, which no page has.
   */
  setupWebWheelHandler() {},
  /** Browsers count below zero where a row begins at its right end. */
  scrollToOffset(this: VirtualizedList<unknown>, {offset, animated}: Place) {
    scrollToOffset.call(this, {offset: this.props.horizontal && isRtl() ? -offset : offset, animated});
  },
  /** By itself it would not go through the rule above. Only what `getItemLayout` tells is counted from where the row begins. */
  scrollToIndex(this: VirtualizedList<unknown>, item: Item) {
    const {horizontal, getItemLayout, data} = this.props;
    const place = horizontal && isRtl() ? getItemLayout?.(data, item.index) : undefined;
    if (place) this.scrollToOffset({offset: place.offset, animated: item.animated});
    else scrollToIndex.call(this, item);
  },
});
