import type {ReactNode} from 'react';

/** Phones without a keyboard have no focus to keep, and their readers go on from where they were. */
export function KeepsFocus({children}: {children: ReactNode}): ReactNode {
  return children;
}
