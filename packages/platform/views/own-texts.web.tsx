import {Fragment, type ReactNode} from 'react';
import {wordsOf} from './words';

const isText = (part: ReactNode) => typeof part === 'string' || typeof part === 'number';

/**
 * A browser that translates a page puts elements of its own in the place of the texts. React finds a text again only where it is
 * all that an element holds, so texts side by side become one, and each that stands beside other views has an element to itself.
 * A component that returns a bare text escapes this, and has to draw a `Text` instead.
 */
function apart(children: ReactNode): ReactNode {
  if (!Array.isArray(children)) return children;
  const parts: ReactNode[] = children.map((part) => apart(part));
  if (!parts.some((part) => part && typeof part === 'object')) return parts.filter(isText).join('');
  return parts.map((part, place) => (isText(part) ? <span key={`text ${place}`}>{part}</span> : part));
}

/**
 * A translated sentence has another order: words of one element come to lie in another, and would stay there, an old amount beside
 * the new one. So where one part changes, the whole sentence is drawn anew.
 */
export function ownTexts(children: ReactNode): ReactNode {
  const content = apart(children);
  return Array.isArray(content) ? <Fragment key={wordsOf(content)}>{content}</Fragment> : content;
}
