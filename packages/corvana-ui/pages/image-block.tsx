/*
 * Shows a picture from an address, or an SVG drawing, inside a row that runs the block's press
 * action. Without a usable address nothing is drawn.
 */
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {lengthOf, numberOf, recordOf} from '#/corvana-screens/core-blocks/attributes';
import {SvgUrl} from '#/platform/icons';
import {View, type ViewStyle} from '#/platform/views';
import {AppImage, type ResizeMode} from '../atoms/app-image';
import type {PressableBlockProps} from '../atoms/presses';
import {PressRow} from '../rows/press-row';

interface Attributes {
  uri?: string;
  width?: number | string;
  height?: number | string;
  /** Takes the place of width and height, except for a drawing. */
  aspectRatio?: number | string;
  resizeMode?: ResizeMode;
  advancedStyle?: ViewStyle;
}

/** A picture or an SVG drawing. */
export function ImageBlock({attributes, onAction, clientId}: PressableBlockProps<Attributes>) {
  const {uri, width, height, resizeMode} = attributes;
  if (!uri || typeof uri !== 'string') return null;
  const own = recordOf<ViewStyle>(attributes.advancedStyle);
  // The ratio may come as a number or as text: "1.5" gives 1.5. A missing one gives NaN, which
  // fails the `> 0` below, so that width and height decide the size.
  const aspectRatio = Number.parseFloat(String(attributes.aspectRatio));
  const size = aspectRatio > 0 ? {aspectRatio} : {width: lengthOf(width, 100), height: lengthOf(height, 100)};
  // `.svg` may stand anywhere in the address, so one with a query behind it still counts as a
  // drawing. For pictures `own` comes after `size` and wins over it.
  return (
    <PressRow testID={clientId} onPress={actionOnPressHelper<undefined>({attributes, onAction})}>
      {uri.includes('.svg') ? (
        <View style={own}>
          <SvgUrl url={uri} width={numberOf(width) ?? 100} height={numberOf(height) ?? 100} />
        </View>
      ) : (
        <AppImage uri={uri} resizeMode={resizeMode} style={[size, own]} />
      )}
    </PressRow>
  );
}
