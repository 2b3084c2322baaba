import {Platform, type StyleProp, type TextStyle} from 'react-native';
import {faces} from '../fonts/faces';
import {faceOf} from './fallback-face';

const AS_NAMED: TextStyle = {fontWeight: 'normal', fontStyle: 'normal'};

/**
 * The app's faces tell weight and slant by their names, and have one file each. Asked for a bold or slanted form of one,
 * Android draws the system's own face.
 */
export function withOwnFace(style: StyleProp<TextStyle>): StyleProp<TextStyle> {
  if (Platform.OS !== 'android') return style;
  const face = faceOf(style);
  return face && face in faces ? [style, AS_NAMED] : style;
}
