import type {ViewStyle} from '#/platform/views';
import {lengthOf, textOf} from './attributes';

/** The editor's left and right are the beginning and the end of a line: phones mirror them by themselves, browsers don't. */
const lengths = {
  paddingLeft: 'paddingStart',
  paddingRight: 'paddingEnd',
  paddingTop: 'paddingTop',
  paddingBottom: 'paddingBottom',
  marginLeft: 'marginStart',
  marginRight: 'marginEnd',
  marginTop: 'marginTop',
  marginBottom: 'marginBottom',
  borderWidth: 'borderWidth',
  borderTopLeftRadius: 'borderTopStartRadius',
  borderTopRightRadius: 'borderTopEndRadius',
  borderBottomLeftRadius: 'borderBottomStartRadius',
  borderBottomRightRadius: 'borderBottomEndRadius',
} as const;

type LengthName = keyof typeof lengths;

export type BoxAttributes = Partial<Record<LengthName, number | string>> & {
  bgColor?: string;
  borderColor?: string;
  advancedStyle?: ViewStyle;
};

/** Ground, spacing and border, as the page editor offers them for texts and rows. */
export function boxStyle(attributes: BoxAttributes, ground = '#fff'): ViewStyle {
  const style: Record<string, unknown> = {
    backgroundColor: textOf(attributes.bgColor) ?? ground,
    borderColor: textOf(attributes.borderColor) ?? '#000',
    overflow: 'hidden',
  };
  for (const name of Object.keys(lengths) as LengthName[]) style[lengths[name]] = lengthOf(attributes[name]);
  return style;
}
