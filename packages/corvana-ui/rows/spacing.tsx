/*
 * Draws the empty space and the separating line between blocks. Both take their lengths as numbers
 * or strings and pass them through wholeNumber before they reach a style.
 */
import {wholeNumber} from '#/corvana-core/settings/readings';
import {View} from '#/platform/views';
import {useSurface} from '../atoms/surface';

type Length = number | string;

/**
 * Without attributes this is a see-through box 10 high.
 */
export function Spacer({attributes = {}}: {attributes?: {height?: Length; backgroundColor?: string}}) {
  const {height = 10, backgroundColor} = attributes;
  return <View style={{height: wholeNumber(height, 0), backgroundColor: backgroundColor || 'transparent'}} />;
}

/**
 * The line is a filled box, not a border: borderWidth becomes its height.
 */
export function Divider({attributes = {}}: {attributes?: {borderWidth?: Length; borderColor?: string; gap?: Length}}) {
  const {borderWidth = 1, borderColor, gap} = attributes;
  const {line} = useSurface();
  return (
    <View
      role="separator"
      style={{height: wholeNumber(borderWidth, 0), marginVertical: wholeNumber(gap, 0), backgroundColor: borderColor || line()}}
    />
  );
}
