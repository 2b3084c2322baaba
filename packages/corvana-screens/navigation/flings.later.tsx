import type {ReactElement} from 'react';
import {GestureDetector, useFling} from '#/platform/motion';

/** Tells of quick swipes to the sides over its one child. */
export default function Flings({left, right, children}: {left?(): void; right?(): void; children: ReactElement}) {
  return (
    <GestureDetector gesture={useFling({left, right})} touchAction="pan-y">
      {children}
    </GestureDetector>
  );
}
