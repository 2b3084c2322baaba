import type {FocusEvent} from 'react';
import type {KeyVisitsProps} from './types';

/** For what moves on by itself: tells when the Tab key comes to a control inside, which would go with it, and when it leaves. */
export function KeyVisits({onChange, children}: KeyVisitsProps) {
  const follow = ({type, target}: FocusEvent<HTMLElement>) => {
    if (type === 'focus') onChange(target.matches(':focus-visible'));
    // Who looks into another window comes back to the same control.
    else if (document.activeElement !== target) onChange(false);
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only follows the focus of what it holds
    <div style={{display: 'contents'}} onFocus={follow} onBlur={follow}>
      {children}
    </div>
  );
}
