/*
 * Draws a text, or a list of text pieces, in one look. Where the layout runs from right to left
 * and a separator is given, a string is cut into nested texts; otherwise a string is drawn whole,
 * and of a list only the strings are kept.
 */
import {isEmpty} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import {numberOf, recordOf} from '#/corvana-screens/core-blocks/attributes';
import {isRtl} from '#/platform/device';
import type {TextStyle} from '#/platform/views';
import {useSurface} from '../atoms/surface';
import {type TextSize, ThemeText} from '../atoms/theme-text';

interface Attributes {
  content?: unknown;
  style?: TextStyle;
  size?: TextSize;
  numberOfLines?: number | string;
  fontColor?: string;
  /** From right to left the text is cut here, so that each piece is translated and laid out by itself. */
  splitOnRtlString?: string;
}

export function UiText({
  attributes: {content, style, size, numberOfLines, fontColor, splitOnRtlString},
}: {
  attributes: Attributes;
}) {
  const {ink} = useSurface();
  const look = {
    style: recordOf<TextStyle>(style),
    size: size || undefined,
    numberOfLines: numberOf(numberOfLines),
    color: fontColor || ink(),
  };
  if (isRtl() && splitOnRtlString) {
    // With "|" as the separator, "Size|M" gives "Size" and "M", and the separator itself is
    // dropped. Content that is not a string gives no pieces, which leaves the outer text empty.
    const pieces = typeof content === 'string' ? content.split(splitOnRtlString) : [];
    return (
      <ThemeText {...look}>
        {pieces.map((piece, index) => (
          <ThemeText {...look} key={index}>
            {[piece]}
          </ThemeText>
        ))}
      </ThemeText>
    );
  }
  if (isEmpty(content)) return null;
  return (
    <ThemeText {...look}>
      {typeof content === 'string' ? content : asList(content).filter((item) => typeof item === 'string')}
    </ThemeText>
  );
}
