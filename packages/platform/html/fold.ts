import {PixelRatio, type ViewStyle} from 'react-native';
import type {HtmlProps} from './types';

/** Lines grow with the phone's texts. */
export const lineHeightOf = ({baseStyle}: Pick<HtmlProps, 'baseStyle'>) =>
  (baseStyle?.lineHeight ?? 0) * PixelRatio.getFontScale();

/** Leaves `maxLines` in sight. */
export function foldOf({maxLines = 0, baseStyle}: Pick<HtmlProps, 'maxLines' | 'baseStyle'>): ViewStyle | undefined {
  const maxHeight = maxLines * lineHeightOf({baseStyle});
  return maxHeight ? {maxHeight, overflow: 'hidden'} : undefined;
}
