import {stripTags} from '#/platform/html';
import {Text, type TextProps, type TextStyle, testProps} from '#/platform/views';
import {FittedHtml} from '../../primitives/fitted-html';
import {CoreStyleTokens} from '../../styles/tokens';

export interface CorvanaTextProps extends TextProps {
  /** A preset of size and typeface. */
  category?: keyof typeof CoreStyleTokens.fonts;
  /** A colour of the app's own views. */
  status?: string;
  fontColor?: string;
  hideText?: boolean;
  /** Draws the text with its markup. */
  html?: boolean;
  clientId?: string;
  /** false shows markup as it is written. */
  striptags?: boolean;
}

/** A text in one of the app's presets. */
export function CorvanaText({
  category = 'bodyParagraph',
  status,
  fontColor,
  style,
  hideText,
  html,
  clientId,
  allowFontScaling = false,
  striptags,
  children,
  ...props
}: CorvanaTextProps) {
  if (hideText) return null;
  if (html)
    return (
      <FittedHtml baseStyle={htmlLook} testID={clientId}>
        {children}
      </FittedHtml>
    );
  const preset: TextStyle = {...CoreStyleTokens.fonts[category], color: fontColor || colorOf(status)};
  return (
    <Text
      {...(clientId ? testProps(clientId) : undefined)}
      {...props}
      allowFontScaling={allowFontScaling}
      style={[preset, style]}
    >
      {typeof children === 'string' && striptags !== false ? stripTags(children) : children}
    </Text>
  );
}

function colorOf(status = ''): string {
  const colors: Record<string, string> = CoreStyleTokens.color;
  return (Object.hasOwn(colors, status) && colors[status]) || CoreStyleTokens.color.dark;
}

const htmlLook = {fontFamily: 'NotoSans'};
