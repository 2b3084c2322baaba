import type {ViewStyle} from '#/platform/views';
import {lengthOf, textOf} from './attributes';

const lengths = [
  'paddingLeft',
  'paddingRight',
  'paddingTop',
  'paddingBottom',
  'marginLeft',
  'marginRight',
  'marginTop',
  'marginBottom',
  'borderWidth',
  'borderTopLeftRadius',
  'borderTopRightRadius',
  'borderBottomLeftRadius',
  'borderBottomRightRadius',
] as const;

export type BoxAttributes = Partial<Record<(typeof lengths)[number], number | string>> & {
  bgColor?: string;
  borderColor?: string;
  advancedStyle?: ViewStyle;
};

/** Ground, spacing and border, as the page editor offers them for texts and rows. */
export function boxStyle(attributes: BoxAttributes): ViewStyle {
  const style: Record<string, unknown> = {
    backgroundColor: textOf(attributes.bgColor) ?? '#fff',
    borderColor: textOf(attributes.borderColor) ?? '#000',
    overflow: 'hidden',
  };
  for (const name of lengths) style[name] = lengthOf(attributes[name]);
  return style;
}
