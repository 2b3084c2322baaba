/*
 * Draws HTML at the window's width and adapts its videos and wide pictures. The children become
 * one string for Html, and fitInto, handed over as `adjust`, changes the attributes of elements in
 * place. A new window width makes a new callback.
 */
import {useMemo} from 'react';
import {useWindowSize} from '#/platform/device';
import {Html, type HtmlElement, type HtmlProps} from '#/platform/html';

/**
 * Parts are joined without a separator; empty or missing content becomes one space.
 */
const textOfChildren = (children: unknown): string => (Array.isArray(children) ? children : [children]).join('') || ' ';

const ignoredStyles = ['fontFamily', 'letterSpacing', 'position', 'margin', 'textTransform'];

/** Videos take the width they get, and wide pictures shrink to the window. */
function fitInto(mostWidth: number, {name, attribs, parent}: HtmlElement) {
  if (name === 'iframe' && /youtube\.com/i.test(attribs.src ?? '')) {
    delete attribs.width;
    delete attribs.height;
    if (parent?.name === 'div') delete parent.attribs.style;
    return;
  }
  const width = Number.parseFloat(attribs.width ?? '');
  // Written as a negation so that a missing width, which parses to NaN, leaves the element alone
  // too.
  if (!(width > mostWidth)) return;
  const height = Number.parseFloat(attribs.height ?? '');
  attribs.width = String(mostWidth);
  // Keeps the proportions: at a mostWidth of 350, 700 by 400 becomes 350 by 200.
  if (height) attribs.height = String((mostWidth * height) / width);
}

type FittedHtmlProps = Pick<HtmlProps, 'baseStyle' | 'tagStyles' | 'onLink' | 'maxLines' | 'onLines' | 'testID'> & {
  children?: unknown;
};

/** HTML that was written for a wide page, made to fit a phone. */
export function FittedHtml({children, ...props}: FittedHtmlProps) {
  const {width} = useWindowSize();
  const mostWidth = width - 25;
  const adjust = useMemo(() => (element: HtmlElement) => fitInto(mostWidth, element), [mostWidth]);
  return (
    <Html
      {...props}
      html={textOfChildren(children)}
      width={width}
      maxImageWidth={mostWidth}
      ignoredStyles={ignoredStyles}
      adjust={adjust}
    />
  );
}
