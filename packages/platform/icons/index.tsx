/*
 * Draws the app's icons and other SVG pictures with react-native-svg. A named icon is looked up by
 * `drawingOf` and wrapped in SVG markup, while the other components pass on a text, an address or
 * a single path.
 */
import {memo, type ReactNode, useMemo} from 'react';
import Svg, {Path, SvgUri, SvgXml} from 'react-native-svg';
import {useNextTry} from '../images/next-try';
import {drawingOf} from './drawings';
import type {IconProps, SvgPathProps, SvgTextProps, SvgUrlProps} from './types';

export type {IconProps, SvgPathProps, SvgTextProps, SvgUrlProps} from './types';

export const Icon = memo(function Icon({name, size = 24, color = '#000', solid, testID}: IconProps): ReactNode {
  // Size and colour stay out of the markup: `currentColor` takes the `color` given to `SvgXml`, so
  // a change of either does not build the text again. An unknown name gives null, and nothing is
  // drawn.
  const xml = useMemo(() => {
    const drawing = drawingOf(name, solid);
    if (!drawing) return null;
    const fill = drawing.filled ? 'currentColor' : 'none';
    const stroke = drawing.outlined ? 'currentColor' : 'none';
    return `<svg viewBox="0 0 24 24" fill="${fill}" stroke="${stroke}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round">${drawing.elements}</svg>`;
  }, [name, solid]);
  return xml && <SvgXml xml={xml} width={size} height={size} color={color} testID={testID} />;
});

export function SvgText({xml, width, height, onError}: SvgTextProps): ReactNode {
  return <SvgXml xml={xml} width={width} height={height} onError={onError} />;
}

export function SvgUrl({url, width, height}: SvgUrlProps): ReactNode {
  // After a failure `tries` goes up, and the new key mounts a fresh view that loads the address
  // again.
  const {tries, tellFailure} = useNextTry(url);
  return <SvgUri key={tries} uri={url} width={width} height={height} onError={tellFailure} />;
}

export function SvgPath({d, box, size, color}: SvgPathProps): ReactNode {
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${box} ${box}`}>
      <Path d={d} fill={color} />
    </Svg>
  );
}
