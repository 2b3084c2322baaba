/*
 * Draws a text with a face and a size looked up by key in the theme's tokens. The caller's `style`
 * comes after them, so it can override the face, the size and `color`.
 */
import {stripTags} from '#/platform/html/text';
import {Text, type TextProps} from '#/platform/views';
import {styles} from './tokens';

export interface ThemeTextProps extends TextProps {
  fontFamily?: keyof typeof styles.fontFamily;
  size?: keyof typeof styles.size;
  color?: string;
  /**
   * Works on a single string only: children such as "Hi {name}" arrive as an array and keep their
   * tags.
   */
  striptags?: boolean;
}

/** Unlike the framework's texts, it neither translates nor decodes. */
export function ThemeText({fontFamily = 'regular', size = 'base', color, striptags, style, children, ...props}: ThemeTextProps) {
  return (
    <Text {...props} style={[{fontFamily: styles.fontFamily[fontFamily], fontSize: styles.size[size], color}, style]}>
      {striptags && typeof children === 'string' ? stripTags(children) : children}
    </Text>
  );
}
