import {useMemo} from 'react';
import {FittedHtml} from '#/corvana-screens/primitives/fitted-html';
import {useShownContent} from '#/corvana-ui/atoms/shown-text';
import {Text, type TextProps, testProps} from '#/platform/views';
import {statusColor, type TextPreset} from '../../corvana-ui/theme/tokens';
import {useCvThemeState} from '../theme/theme-provider';

export interface CorvanaTextProps extends TextProps {
  /** A preset of size and typeface. */
  category?: TextPreset;
  /** A colour of the theme; `fontColor` wins. */
  status?: string;
  fontColor?: string;
  hideText?: boolean;
  /** Draws the content with its markup, for which only `clientId` counts. Its links open outside the app. */
  html?: boolean;
  /** Marks the text, unless `testId` does. */
  clientId?: string;
  testId?: string;
  /** false shows markup as it is written. */
  striptags?: boolean;
}

/** Every text of the kit: decoded, translated and without markup, in a preset of the theme. */
export function CorvanaText({hideText, html, ...props}: CorvanaTextProps) {
  if (hideText) return null;
  return html ? <MarkedUpText {...props} /> : <PlainText {...props} />;
}

function MarkedUpText({clientId, children}: CorvanaTextProps) {
  const fontFamily = useCvThemeState().font.family.regular;
  const baseStyle = useMemo(() => ({fontFamily}), [fontFamily]);
  return (
    <FittedHtml baseStyle={baseStyle} testID={clientId}>
      {children}
    </FittedHtml>
  );
}

function PlainText({
  category,
  status,
  fontColor,
  style,
  clientId,
  testId,
  striptags = true,
  children,
  ...props
}: CorvanaTextProps) {
  const {color, fonts} = useCvThemeState();
  const content = useShownContent(children, striptags);
  const preset = category && Object.hasOwn(fonts, category) ? fonts[category] : fonts.bodyParagraph;
  const id = testId || clientId;
  return (
    <Text
      allowFontScaling={false}
      {...(id ? testProps(id) : undefined)}
      {...props}
      style={[{...preset, color: fontColor || statusColor(status, color) || color.dark}, style]}
    >
      {content}
    </Text>
  );
}
