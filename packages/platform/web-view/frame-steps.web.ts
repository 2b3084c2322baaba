import {useEffect, useRef} from 'react';
import {passFrameSteps} from '../app/back-button';

/** Frames that are still there and have led on: a step back in the tab's history would take them along. */
const ledOn = new Set<object>();

/** To be told each load of a frame. When the frame goes, "back" no longer leads through its pages. */
export function useFrameSteps(): () => void {
  const loads = useRef(0);
  useEffect(
    () => () => {
      if (ledOn.delete(loads) && ledOn.size === 0) passFrameSteps();
    },
    [],
  );
  return () => {
    loads.current++;
    if (loads.current > 1) ledOn.add(loads);
  };
}
