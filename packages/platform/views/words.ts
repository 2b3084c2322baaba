import {Children, isValidElement, type ReactNode} from 'react';

/** What a text says, with the texts inside it. */
export const wordsOf = (content: ReactNode): string =>
  Children.toArray(content)
    .map((part) => (isValidElement<{children?: ReactNode}>(part) ? wordsOf(part.props.children) : String(part)))
    .join('');
