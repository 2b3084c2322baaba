import {VirtualizedList} from 'react-native';
import {isRtl} from '../device';

type Place = {offset: number; animated?: boolean};

const {scrollToOffset} = VirtualizedList.prototype;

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
});
