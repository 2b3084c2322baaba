import {isRtl} from '#/platform/device';
import type {FlexAlignType, ViewStyle} from '#/platform/views';

const OPPOSITE: Partial<Record<FlexAlignType, FlexAlignType>> = {'flex-start': 'flex-end', 'flex-end': 'flex-start'};

/**
 * Where words stand on a picture, from left to right. The picture is the same one in either direction of reading, so they keep
 * the side that it leaves free.
 */
export function placeOnPicture(side: FlexAlignType, left = 0, right = 0): ViewStyle {
  if (!isRtl()) return {alignSelf: side, marginStart: left, marginEnd: right};
  return {alignSelf: OPPOSITE[side] ?? side, marginStart: right, marginEnd: left};
}
