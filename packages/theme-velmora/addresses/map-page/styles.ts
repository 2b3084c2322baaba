import {osName} from '#/platform/device';
import {StyleSheet} from '#/platform/views';
import {color} from '../../design/tokens';

const isIos = osName() === 'ios';

/**
 * How far down the page the pin's foot stands, in per cent. The map is twice as high, so that its middle lies exactly there. On
 * iPhones it must not reach beyond the page: they leave out what the system's bars cover, and would tell a middle above the pin.
 */
const PIN_TOP = isIos ? 50 : 49;

/** Of the screen, while the details sheet is open. */
export const SMALL_MAP_SHARE = isIos ? 0.4 : 0.45;

const across = {position: 'absolute', left: 0, right: 0} as const;

export const styles = StyleSheet.create({
  page: {flex: 1, overflow: 'hidden', backgroundColor: color.light_grey},
  map: {...across, top: 0, height: `${2 * PIN_TOP}%`},
  markerFixed: {...across, top: `${PIN_TOP}%`, height: 0, alignItems: 'center', justifyContent: 'center'},
  headerContainer: {...across, top: 0, boxShadow: '0 1px 4px #0000001F'},
  searchBarContainer: {...across, top: isIos ? '16%' : '8%'},
  footer: {...across, bottom: 0},
});
