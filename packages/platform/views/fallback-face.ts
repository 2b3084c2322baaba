import {type StyleProp, StyleSheet, type TextStyle} from 'react-native';

type Style = StyleProp<TextStyle>;

/** The last named face of a style wins, as in the style itself. */
export function faceOf(style: Style): string | undefined {
  if (!style) return undefined;
  if (!Array.isArray(style)) return (style as TextStyle).fontFamily;
  for (let index = style.length - 1; index >= 0; index -= 1) {
    const face = faceOf(style[index] as Style);
    if (face) return face;
  }
  return undefined;
}

const fallbacks = new Map<string, {face: TextStyle}>();

/** Browsers draw a face that is missing or still loading with serifs; this puts the system's own face behind it. */
export function withFallbackFace(style: Style): Style {
  const face = faceOf(style);
  if (!face || face.includes('System')) return style;
  let fallback = fallbacks.get(face);
  if (!fallback) {
    fallback = StyleSheet.create({face: {fontFamily: `${face}, System`}});
    fallbacks.set(face, fallback);
  }
  return [style, fallback.face];
}
