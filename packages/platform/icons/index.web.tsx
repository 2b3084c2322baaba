/*
 * Draws the same components with the browser's own elements. Icons and paths become inline `svg`
 * elements, which take their colour directly; SVG texts and addresses go into an `img`.
 */
import {memo, type ReactNode} from 'react';
import {useNextTry} from '../images/next-try';
import {drawingOf} from './drawings';
import type {IconProps, SvgPathProps, SvgTextProps, SvgUrlProps} from './types';

export type {IconProps, SvgPathProps, SvgTextProps, SvgUrlProps} from './types';

export const Icon = memo(function Icon({name, size = 24, color = '#000', solid, testID}: IconProps): ReactNode {
  // Solid outlines get both fill and stroke, the shapes of `drawings.ts` a fill only.
  const drawing = drawingOf(name, solid);
  if (!drawing) return null;
  return (
    <svg
      aria-hidden
      data-testid={testID}
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill={drawing.filled ? color : 'none'}
      stroke={drawing.outlined ? color : 'none'}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
      style={{flexShrink: 0}}
      // biome-ignore lint/security/noDangerouslySetInnerHtml: only drawings that come with the app
      dangerouslySetInnerHTML={{__html: drawing.elements}}
    />
  );
});

/** Drawn as a picture, in which browsers run no script and load nothing else. */
export function SvgText({xml, width, height, onError}: SvgTextProps): ReactNode {
  // Without the encoding, the `#` of a colour such as `#fff` would begin the fragment and cut the
  // picture off there.
  const url = `data:image/svg+xml,${encodeURIComponent(xml)}`;
  return <img alt="" src={url} width={width} height={height} onError={onError} />;
}

export function SvgUrl({url, width, height}: SvgUrlProps): ReactNode {
  // The count is the element's key, so another try is a new `img` that asks for the address again.
  const {tries, tellFailure} = useNextTry(url);
  return <img key={tries} alt="" src={url} width={width} height={height} onError={tellFailure} />;
}

/**
 * The view box does the scaling: with a `box` of 48 and a `size` of 24, each unit of `d` is half a
 * pixel.
 */
export function SvgPath({d, box, size, color}: SvgPathProps): ReactNode {
  return (
    <svg aria-hidden width={size} height={size} viewBox={`0 0 ${box} ${box}`} style={{flexShrink: 0}}>
      <path d={d} fill={color} />
    </svg>
  );
}
