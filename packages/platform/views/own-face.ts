import {Platform, type StyleProp, StyleSheet, type TextStyle} from 'react-native';
import {boldFaceOf} from '../fonts/bold-face';
import {faces} from '../fonts/faces';
import {faceOf} from './fallback-face';

/** What a phone has of each of the app's faces. Asked for a bold one, an iPhone draws this form, and Android the system's face. */
export const ONLY_FORM: TextStyle = {fontWeight: 'normal', fontStyle: 'normal'};

export const hasOneForm = (face: string | undefined): face is string =>
  Platform.OS !== 'web' && face !== undefined && face in faces;

/** A bold text is drawn in the bold face of its family, and no text in another form of its face. */
export function withOwnFace(style: StyleProp<TextStyle>): StyleProp<TextStyle> {
  const face = faceOf(style);
  if (!hasOneForm(face)) return style;
  const {fontWeight} = StyleSheet.flatten(style);
  const isBold = fontWeight === 'bold' || Number(fontWeight) >= 700;
  return [style, ONLY_FORM, isBold && {fontFamily: boldFaceOf(face)}];
}
