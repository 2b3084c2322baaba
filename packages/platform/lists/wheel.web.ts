/**
 * The browser's list looks for its scroller every 50 ms until it has found one, also long after it was closed: each grid
 * that was ever opened would keep its products in memory. It wants to turn the wheel round in upside-down lists, which no
 * page has.
 */
import {VirtualizedList} from 'react-native';

Object.assign(VirtualizedList.prototype, {setupWebWheelHandler() {}});
