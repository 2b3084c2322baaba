import {memo, useMemo} from 'react';
import {FittedHtml} from '#/corvana-screens/primitives/fitted-html';
import {useUiTheme} from '#/corvana-screens/styles/theme';
import {fontFamily} from '#/corvana-screens/styles/tokens';
import {osName} from '#/platform/device';
import type {HtmlProps} from '#/platform/html';
import type {TextStyle} from '#/platform/views';
import {openLink} from './open-link';
import {useSurface} from './surface';

interface HtmlTextProps extends Pick<HtmlProps, 'tagStyles' | 'maxLines' | 'onLines' | 'testID'> {
  children?: unknown;
  color?: string;
  /** Laid over the regular typeface; keep it the same between two drawings. */
  baseStyle?: TextStyle;
}

/** The shop's HTML in the app's typefaces, with links that lead into the app. */
export const HtmlText = memo(function HtmlText({tagStyles, color, baseStyle, ...props}: HtmlTextProps) {
  const base = useMemo(() => ({fontFamily: fontFamily.regular, ...(color ? {color} : null), ...baseStyle}), [color, baseStyle]);
  // The usual blue of links is lost on a dark ground.
  const {link, text} = useUiTheme().colors;
  const linkColor = useSurface().isDark && color === text ? link : undefined;
  const tags = useMemo(() => {
    // Android looks for a bold cut of the bold typeface, and falls back to the system's font.
    const bold = {fontFamily: fontFamily.bold, fontWeight: osName() === 'android' ? 'normal' : undefined} as const;
    // A web view that is fully opaque can crash Android while its screen moves.
    return {
      iframe: {opacity: 0.99},
      b: bold,
      strong: bold,
      ...(linkColor ? {a: {color: linkColor, textDecorationColor: linkColor}} : null),
      ...tagStyles,
    };
  }, [tagStyles, linkColor]);
  return <FittedHtml {...props} baseStyle={base} tagStyles={tags} onLink={openLink} />;
});
