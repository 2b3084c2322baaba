import type {TextStyle, ViewStyle} from 'react-native';

export interface HtmlElement {
  name: string;
  attribs: Record<string, string>;
  parent: HtmlElement | null;
}

export interface HtmlProps {
  html: string;
  width: number;
  maxImageWidth?: number;
  baseStyle?: TextStyle;
  tagStyles?: Record<string, TextStyle & ViewStyle>;
  /** Inline styles that the text may not set, in camel case. */
  ignoredStyles?: string[];
  ignoredTags?: string[];
  /** Without it links open in the system's browser. */
  onLink?(address: string): void;
  /**
   * Sees each element before layout and may change its attributes and its parent's. Pass the same function each time, or
   * the text is parsed again whenever it is drawn.
   */
  adjust?(element: HtmlElement): void;
  /** Needs `lineHeight` in `baseStyle`, like `onLines`. */
  maxLines?: number;
  onLines?(lines: number): void;
  testID?: string;
}
