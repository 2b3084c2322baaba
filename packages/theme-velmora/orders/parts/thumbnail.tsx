/*
 * Draws the framed picture of an order line, with a parcel drawing where `pictureOf` finds none.
 * From two pieces up, a badge with the quantity sits in the lower end corner. `children` are drawn
 * last and so lie over the picture and the badge alike.
 */
import type {ReactNode} from 'react';
import {Image} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../design/face';
import parcelPicture from '../../design/pictures/orders/parcel.svg';
import {color} from '../../design/tokens';
import {pictureOf} from '../model/lines';
import type {OrderDetailsLineItem} from '../model/records';
import {ink} from './look';

interface ThumbnailProps {
  line: OrderDetailsLineItem;
  width: number;
  /**
   * Falls back to `width`: a width of 52 alone gives a picture of 52 by 52.
   */
  height?: number;
  /** Lies over the picture. */
  children?: ReactNode;
}

export const CountBadge = ({count}: {count: number}) => (
  <View style={styles.badge}>
    <Text style={styles.count}>{`x${count}`}</Text>
  </View>
);

/** A line's picture in a frame, with its quantity when that is more than one. */
export const Thumbnail = ({line, width, height = width, children}: ThumbnailProps) => (
  <View style={styles.frame}>
    <Image source={pictureOf(line) ?? parcelPicture} fit="cover" style={{width, height}} />
    {line.quantity > 1 ? (
      <View style={styles.corner}>
        <CountBadge count={line.quantity} />
      </View>
    ) : null}
    {children}
  </View>
);

/**
 * The frame clips, so the picture and the badge follow its rounded corners. `end` and
 * `borderTopStartRadius` swap sides together in right-to-left layouts.
 */
const styles = StyleSheet.create({
  frame: {overflow: 'hidden', borderWidth: 1, borderColor: ink.line, borderRadius: 8},
  corner: {position: 'absolute', end: 0, bottom: 0},
  badge: {paddingHorizontal: 4, borderTopStartRadius: 6, backgroundColor: color.white},
  count: face('bold', 'pico'),
});
