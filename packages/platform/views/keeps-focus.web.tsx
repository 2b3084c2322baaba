import {type FocusEvent, type ReactNode, useLayoutEffect, useRef} from 'react';

const CONTROLS = ':is(button, [role=button]):not([disabled])';

/**
 * For controls that take each other's place, such as a button and the stepper after it, or that rest while they work. The
 * browser takes the focus from what is gone or disabled, and the Tab key would begin at the top of the page. Here the control
 * that rested has it back, or else the last one of those that are there now: of a stepper the plus.
 */
export function KeepsFocus({children}: {children: ReactNode}): ReactNode {
  const place = useRef<HTMLDivElement>(null);
  const focused = useRef<HTMLElement>(undefined);
  // Nobody is told that a control has lost the focus in this way, so whatever has gone by such a message has gone for good.
  useLayoutEffect(() => {
    const last = focused.current;
    if (!last || document.activeElement !== document.body) return;
    const heir = last.isConnected ? last : [...place.current!.querySelectorAll<HTMLElement>(CONTROLS)].at(-1);
    heir?.focus({preventScroll: true});
  });
  const follow = ({type, target}: FocusEvent<HTMLElement>) => {
    // After a click the space bar scrolls: it must not press what has come.
    focused.current = type === 'focus' && target.matches(':focus-visible') ? target : undefined;
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only follows the focus of what it holds
    <div ref={place} style={{display: 'contents'}} onFocus={follow} onBlur={follow}>
      {children}
    </div>
  );
}
