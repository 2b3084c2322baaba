import {windowSize} from '#/platform/device';
import {Html, type HtmlElement, stripTags} from '#/platform/html';
import {Text, type TextProps, type TextStyle, testProps} from '#/platform/views';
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
  if (html) return <MarkedUpText text={textOfChildren(children)} clientId={clientId} />;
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

const textOfChildren = (children: unknown): string => (Array.isArray(children) ? children : [children]).join('') || ' ';

const mostWidth = windowSize().width - 25;
const htmlLook = {fontFamily: 'NotoSans'};
const ignoredStyles = ['fontFamily', 'letterSpacing', 'position', 'margin', 'textTransform'];

/** Videos take the width they get, and wide pictures shrink to the window. */
function fitToWindow({name, attribs, parent}: HtmlElement) {
  if (name === 'iframe' && /youtube\.com/i.test(attribs.src ?? '')) {
    delete attribs.width;
    delete attribs.height;
    if (parent?.name === 'div') delete parent.attribs.style;
    return;
  }
  const width = Number.parseFloat(attribs.width ?? '');
  if (!(width > mostWidth)) return;
  const height = Number.parseFloat(attribs.height ?? '');
  attribs.width = String(mostWidth);
  if (height) attribs.height = String((mostWidth * height) / width);
}

function MarkedUpText({text, clientId}: {text: string; clientId?: string}) {
  return (
    <Html
      html={text}
      width={windowSize().width}
      maxImageWidth={mostWidth}
      baseStyle={htmlLook}
      ignoredStyles={ignoredStyles}
      adjust={fitToWindow}
      testID={clientId}
    />
  );
}
