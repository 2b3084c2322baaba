import {Image} from '#/platform/images';
import {StyleSheet} from '#/platform/views';
import {Images} from './images';

/** Lies over the chip of a value that cannot be bought. */
export const CrossedOut = () => (
  <Image source={Images.cross_line} fit="fill" pointerEvents="none" style={StyleSheet.absoluteFill} />
);
