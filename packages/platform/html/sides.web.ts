import {isRtl} from '../device';
import type {HtmlProps} from './types';

type Given = Pick<HtmlProps, 'baseStyle' | 'adjust'>;

/**
 * Browsers go by the language of each text: here its lines begin at the right all the same. Editors write "left" for the usual side,
 * and "right" only where they mean it.
 */
export function withSides(given: Given): Given {
  if (!isRtl()) return given;
  return {
    baseStyle: {textAlign: 'right', ...given.baseStyle},
    adjust(element) {
      given.adjust?.(element);
      const {style} = element.attribs;
      if (style) element.attribs.style = style.replace(/(text-align\s*:\s*)left/gi, '$1right');
    },
  };
}
