/*
 * Draws the text attribute inside a row whose press handler is built from the same props. The html
 * flag and the tag styles are handed on to ThemeText, so plain text and markup take the same path.
 */
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';
import type {TextStyle, ViewStyle} from '#/platform/views';
import type {PressableBlockProps} from '../atoms/presses';
import {useSurface} from '../atoms/surface';
import {type FontFamily, ThemeText, type ThemeTextProps} from '../atoms/theme-text';
import {PressRow} from '../rows/press-row';

interface Attributes {
  text?: string;
  html?: boolean;
  tagStyles?: ThemeTextProps['customHtmlTagsStyles'];
  themeFontFamily?: FontFamily;
  textStyles?: TextStyle;
  containerStyles?: ViewStyle;
}

/** A paragraph, plain or with markup. */
export function RichText(props: PressableBlockProps<Attributes>) {
  const {text, html, tagStyles, themeFontFamily, textStyles, containerStyles} = props.attributes;
  // The hook runs before the early return, because hooks must run in the same order on each
  // render. The colour is passed on both as color and as htmlColor.
  const color = useSurface().ink();
  if (!text) return null;
  return (
    <PressRow onPress={actionOnPressHelper(props)} style={recordOf<ViewStyle>(containerStyles)}>
      <ThemeText
        html={html}
        customHtmlTagsStyles={recordOf(tagStyles)}
        htmlColor={color}
        color={color}
        fontFamily={themeFontFamily || undefined}
        style={recordOf<TextStyle>(textStyles)}
      >
        {text}
      </ThemeText>
    </PressRow>
  );
}
