import type {ReactNode} from 'react';
import {useWindowSize} from '#/platform/device';
import {Html} from '#/platform/html';
import {Text, type TextStyle} from '#/platform/views';

/** The shop's own wording where it has one; else the built-in one, which the children give. */
export function PageText({html, style, children}: {html?: string; style: TextStyle; children: ReactNode}) {
  const {width} = useWindowSize();
  return html ? <Html html={html} width={width} baseStyle={style} /> : <Text style={style}>{children}</Text>;
}
