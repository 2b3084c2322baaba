import type {ReactNode} from 'react';
import {useWindowSize} from '#/platform/device';
import {stripTags} from '#/platform/html';
import {StyleSheet, Text, type TextProps, type TextStyle} from '#/platform/views';
import {CoreStyleTokens} from '../styles/tokens';
import {useTexts} from '../texts/translations';

type Family = keyof typeof CoreStyleTokens.fontFamily;
type Size = keyof typeof CoreStyleTokens.size;

export interface ThemeTextProps extends TextProps {
  fontFamily?: Family;
  size?: Size;
  color?: string;
  /** Shows a text without its markup. */
  striptags?: boolean;
  /** Cuts the text at the window's width divided by this number, in characters. */
  charactersPerScreenWidth?: number;
}

const typefaces = new Map<string, TextStyle>();

/** One record for each combination, since a page draws hundreds of texts in a few of them. */
function typeface(family: Family, size: Size, color?: string): TextStyle {
  const key = `${family} ${size} ${color}`;
  let style = typefaces.get(key);
  if (!style) {
    const {fontFamily, size: sizes, lineHeightRatio} = CoreStyleTokens;
    const fontSize = sizes[size];
    const lineHeight = lineHeightRatio && fontSize ? fontSize * lineHeightRatio : undefined;
    style = StyleSheet.create({text: {fontFamily: fontFamily[family], fontSize, color, lineHeight}}).text;
    typefaces.set(key, style);
  }
  return style;
}

/** A text of the app, translated. */
export function ThemeText({charactersPerScreenWidth, striptags, children, ...props}: ThemeTextProps) {
  const shown = striptags && typeof children === 'string' ? stripTags(children) : children;
  return charactersPerScreenWidth && typeof shown === 'string' ? (
    <ShortenedText {...props} text={shown} charactersPerScreenWidth={charactersPerScreenWidth} />
  ) : (
    <TranslatedText {...props}>{shown}</TranslatedText>
  );
}

function ShortenedText({
  text,
  charactersPerScreenWidth,
  ...props
}: ThemeTextProps & {text: string; charactersPerScreenWidth: number}) {
  const length = Math.floor(useWindowSize().width / charactersPerScreenWidth);
  return <TranslatedText {...props}>{text.length > length ? `${text.slice(0, length)}...` : text}</TranslatedText>;
}

function TranslatedText({
  fontFamily = 'regular',
  size = 'base',
  color,
  style,
  children,
  ...props
}: ThemeTextProps & {children?: ReactNode}) {
  const {t} = useTexts();
  return (
    <Text {...props} style={[typeface(fontFamily, size, color), style]}>
      {typeof children === 'string' ? t(children) : children}
    </Text>
  );
}
