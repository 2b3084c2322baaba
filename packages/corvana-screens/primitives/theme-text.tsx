import {useWindowSize} from '#/platform/device';
import {stripTags} from '#/platform/html';
import {StyleSheet, Text, type TextProps, type TextStyle} from '#/platform/views';
import {CoreStyleTokens} from '../styles/tokens';
import {useTexts} from '../texts/translations';

export type Family = keyof typeof CoreStyleTokens.fontFamily;
export type Size = keyof typeof CoreStyleTokens.size;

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
export function typeface(family: Family, size: Size, color?: string): TextStyle {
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
export function ThemeText({
  fontFamily = 'regular',
  size = 'base',
  color,
  striptags,
  charactersPerScreenWidth,
  style,
  children,
  ...props
}: ThemeTextProps) {
  const {t} = useTexts();
  const look = {...props, style: [typeface(fontFamily, size, color), style]};
  if (typeof children !== 'string') return <Text {...look}>{children}</Text>;
  const text = striptags ? stripTags(children) : children;
  return charactersPerScreenWidth ? (
    <Shortened {...look} text={text} charactersPerScreenWidth={charactersPerScreenWidth} />
  ) : (
    <Text {...look}>{t(text)}</Text>
  );
}

/** Apart, so that only shortened texts are drawn again when the window changes. */
function Shortened({text, charactersPerScreenWidth, ...props}: TextProps & {text: string; charactersPerScreenWidth: number}) {
  const {t} = useTexts();
  const length = Math.floor(useWindowSize().width / charactersPerScreenWidth);
  return <Text {...props}>{t(text.length > length ? `${text.slice(0, length)}...` : text)}</Text>;
}
