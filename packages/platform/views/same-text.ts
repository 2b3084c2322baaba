import type {TextProps} from './types';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !('$$typeof' in value);

/** Styles are written anew at each draw, and so are texts in several pieces. */
function isSameValue(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (!isRecord(one) || !isRecord(other) || Array.isArray(one) !== Array.isArray(other)) return false;
  const names = Object.keys(one);
  return (
    names.length === Object.keys(other).length && names.every((name) => name in other && isSameValue(one[name], other[name]))
  );
}

/**
 * Whether a text has nothing new to show. Texts are the most frequent of all views, and most are drawn again because something
 * beside them has changed.
 */
export function isSameText(
  {style, children, ...one}: TextProps,
  {style: otherStyle, children: otherChildren, ...other}: TextProps,
) {
  const names = Object.keys(one) as (keyof typeof one)[];
  return (
    names.length === Object.keys(other).length &&
    names.every((name) => name in other && Object.is(one[name], other[name])) &&
    isSameValue(children, otherChildren) &&
    isSameValue(style, otherStyle)
  );
}
