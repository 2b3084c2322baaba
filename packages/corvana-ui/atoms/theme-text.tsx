import {type Family, type Size, typeface} from '#/corvana-screens/primitives/theme-text';
import type {HtmlProps} from '#/platform/html';
import {Text, type TextProps, testProps} from '#/platform/views';
import {HtmlText} from './html-text';
import {useShownContent} from './shown-text';

export type FontFamily = Family;
/** "default" leaves the size to the platform. */
export type TextSize = Size | 'default';

export interface ThemeTextProps extends TextProps {
  fontFamily?: FontFamily;
  size?: TextSize;
  /** Black unless told, on a dark screen too. */
  color?: string;
  striptags?: boolean;
  hideText?: boolean;
  testId?: string;
  /** Draws the content as HTML, for which only the three properties below count. */
  html?: boolean;
  clientId?: string;
  customHtmlTagsStyles?: HtmlProps['tagStyles'];
  /** For HTML that stands on a dark ground. */
  htmlColor?: string;
}

/** How the kit, which draws the library's controls too, sets one of their texts. Laid over the control's own properties. */
export type TextLook = Pick<ThemeTextProps, 'color' | 'style' | 'striptags' | 'allowFontScaling'>;

/** Every text of the library: decoded, translated, and in the shop's typefaces. */
export function ThemeText({hideText, html, clientId, customHtmlTagsStyles, htmlColor, ...props}: ThemeTextProps) {
  if (hideText) return null;
  if (!html) return <PlainText {...props} />;
  return (
    <HtmlText testID={clientId || undefined} tagStyles={customHtmlTagsStyles} color={htmlColor}>
      {props.children}
    </HtmlText>
  );
}

function PlainText({
  fontFamily = 'regular',
  size = 'base',
  color = '#000000',
  striptags,
  testId,
  style,
  children,
  ...props
}: ThemeTextProps) {
  const content = useShownContent(children, striptags);
  return (
    <Text {...(testId ? testProps(testId) : undefined)} {...props} style={[typeface(fontFamily, size as Size, color), style]}>
      {content}
    </Text>
  );
}
